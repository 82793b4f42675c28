using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Drawing;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>
/// Animates how models look: a flash when hit, a dissolve, a glow. Several effects may run at once;
/// where two want the same property of a model, the later one has it.
/// </summary>
public sealed partial class LES_MaterialProperty : LESListenerBase<ModelMatEventContainer>
{
    /// <summary>Runs are counted from 0 up to here, then from 0 again.</summary>
    public const int MaxCoroutineIDs = int.MaxValue - 100;

    private readonly Dictionary<ModelView, CustomRenderer> _renderers = [];
    private readonly List<CustomRenderer[]> _groups = [];
    private readonly List<DoEffectContainer> _activeEffects = new(8);
    private int _nextCoroutineID;

    public enum PlayType
    {
        /// <summary>From the curve's start to its end, in its own time.</summary>
        Play01 = 0,

        /// <summary>To the end at once.</summary>
        Set1 = 1,

        /// <summary>To the start at once.</summary>
        Set0 = 2,
    }

    public MaterialPropertyEffect[] EffectsList { get; set; } = [];

    /// <summary>Group 0.</summary>
    public ModelView[] RenderersList { get; set; } = [];

    /// <summary>Groups 1, 2 and so on.</summary>
    public RenderersPack[] RendererGroups { get; set; } = [];

    /// <summary>Models that an effect runs on together. The name only tells an author what they are.</summary>
    public readonly record struct RenderersPack(string GroupName, ModelView[] RenderersList);

    /// <summary>Once; happens by itself when the component comes to life.</summary>
    public void Init()
    {
        if (_groups.Count == 0)
            InitRendererGroups();
    }

    /// <summary>Finds the models of every group afresh.</summary>
    public void InitRendererGroups()
    {
        _groups.Clear();
        _renderers.Clear();
        _groups.Add(GetCRenderersList(RenderersList));
        foreach (RenderersPack group in RendererGroups)
            _groups.Add(GetCRenderersList(group.RenderersList));
    }

    public CustomRenderer[] GetCRenderersList(ModelView[] renderers) => Array.ConvertAll(renderers, GetCustomRenderer);

    public CustomRenderer GetCustomRenderer(ModelView renderer)
    {
        if (!_renderers.TryGetValue(renderer, out CustomRenderer? known))
            _renderers[renderer] = known = new CustomRenderer(renderer);
        return known;
    }

    public bool TryGetCustomRenderer(ModelView renderer, [NotNullWhen(true)] out CustomRenderer? known) =>
        _renderers.TryGetValue(renderer, out known);

    public bool TryGetEffectByName(string name, [NotNullWhen(true)] out MaterialPropertyEffect? effect) =>
        (effect = Array.Find(EffectsList, each => each.EffectName == name)) is not null;

    public void RunEffect(CustomRenderer[] renderers, int effectId, bool updateWriteAllow = true, EventOnEnd eventOnEnd = default)
    {
        if (Find(effectId) is not { } effect)
            return;
        var run = new DoEffectContainer(GetNextCoroutineID(), renderers, effect, eventOnEnd);
        foreach (CustomRenderer renderer in renderers)
        {
            if (updateWriteAllow)
                renderer.UpdateWriteAllowByTag();
            renderer.SetOwner(effect.PropertyHashID, run.GenId);
        }
        _activeEffects.Add(run);
    }

    /// <summary>Sets the value at a share of the effect's time. An effect under way writes over it in the next frame.</summary>
    public void ForceSetStateByTime(CustomRenderer[] renderers, int effectId, float t)
    {
        if (Find(effectId) is not { } effect)
            return;
        foreach (CustomRenderer renderer in renderers)
            renderer.SetFloat(effect.PropertyHashID, effect.FloatCurve.At(effect.Duration * t));
    }

    /// <summary>Everything stays as it looks now, and no end is told.</summary>
    public void StopAllEffects() => _activeEffects.Clear();

    public void ResetCustomRenderers()
    {
        foreach (CustomRenderer renderer in _renderers.Values)
            renderer.Reset();
    }

    /// <summary>Says whether effects may write to a model, from their next run on or at once.</summary>
    public void SerRendererWriteAllow(ModelView renderer, bool isAllow, bool instantSet)
    {
        CustomRenderer known = GetCustomRenderer(renderer);
        known.SetAllowWriteTag(isAllow);
        if (instantSet)
            known.UpdateWriteAllowByTag();
    }

    public int GetNextCoroutineID()
    {
        int id = _nextCoroutineID;
        _nextCoroutineID = (id + 1) % MaxCoroutineIDs;
        return id;
    }

    protected override void WhenCreated() => Init();

    protected override void OnLocalEventRecieved(ModelMatEventContainer container)
    {
        foreach (ModelMatEventContainer.IdToEffectData effect in container.EffectsList)
        foreach ((int groupId, PlayType playType) in effect.RenderersListIds)
        {
            var eventOnEnd = new EventOnEnd(effect.DoEventOnEnd, CurrEventService);
            if ((uint)groupId >= (uint)_groups.Count)
                Log.Warning("Something went wrong. While execute event in ModelMaterialComponent");
            else if (playType == PlayType.Play01)
                RunEffect(_groups[groupId], effect.EffectId, updateWriteAllow: true, eventOnEnd);
            else
            {
                ForceSetStateByTime(_groups[groupId], effect.EffectId, playType == PlayType.Set1 ? 1 : 0);
                eventOnEnd.Invoke();
            }
        }
    }

    protected override void EveryFrame()
    {
        for (int i = _activeEffects.Count - 1; i >= 0; i--)
        {
            // The end of one effect may have stopped the others.
            if (i >= _activeEffects.Count)
                continue;
            DoEffectContainer run = _activeEffects[i];
            if (run.IsDisplaced)
                _activeEffects.RemoveAt(i);
            else if (run.DoUpdate(Clock.Delta))
            {
                _activeEffects.RemoveAt(i);
                run.EventOnEnd.Invoke();
            }
            else
                _activeEffects[i] = run;
        }
    }

    /// <summary>A model that goes in the middle of a flash must not come back half white.</summary>
    protected override void WhenDisabled()
    {
        foreach (DoEffectContainer run in _activeEffects)
            run.Write(1);
        StopAllEffects();
    }

    private MaterialPropertyEffect? Find(int effectId)
    {
        if ((uint)effectId < (uint)EffectsList.Length)
            return EffectsList[effectId];
        Log.Warning($"Can't start effect with {effectId}");
        return null;
    }
}
