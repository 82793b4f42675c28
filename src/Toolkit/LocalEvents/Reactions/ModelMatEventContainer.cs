namespace Toolkit.LocalEvents.Reactions;

/// <summary>The effects that an event starts.</summary>
public sealed class ModelMatEventContainer : LESContainerBase
{
    public IdToEffectData[] EffectsList { get; set; } = [];

    /// <summary>An effect by its place in the component's list, and the groups of models it runs on.</summary>
    public sealed class IdToEffectData
    {
        public int EffectId { get; set; }
        public LESDoEventSelector? DoEventOnEnd { get; set; }
        public IdToListData[] RenderersListIds { get; set; } = [new(0, LES_MaterialProperty.PlayType.Play01)];
    }

    public readonly record struct IdToListData(int GroupId, LES_MaterialProperty.PlayType PlayType);
}
