using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>
/// Animates how models look: a flash when hit, a dissolve, a glow. Several effects may run at once;
/// where two want the same property of a model, the later one has it.
/// </summary>
public sealed class LES_MaterialProperty : LESListenerBase<ModelMatEventContainer>
{
    private readonly Dictionary<ModelView, CustomRenderer> _renderers = [];
    private readonly List<CustomRenderer[]> _groups = [];
    private readonly List<Run> _activeEffects = new(8);
    private int _lastRun;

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
    public ModelView[][] RendererGroups { get; set; } = [];

    /// <summary>A curve that one property follows.</summary>
    public sealed record MaterialPropertyEffect(string EffectName, string MatPropertyName, Curve FloatCurve)
    {
        public float Duration => FloatCurve.LastTime;
        public int PropertyHashID { get; } =
            ModelProperties.Find(MatPropertyName) is >= 0 and var id
                ? id
                : throw new ArgumentException($"The effect '{EffectName}' names no property of a model: '{MatPropertyName}'.");
    }

    private record struct Run(int Id, CustomRenderer[] Renderers, MaterialPropertyEffect Effect, LESDoEventSelector? AtEnd)
    {
        public float Time;
    }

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

    public void RunEffect(CustomRenderer[] renderers, int effectId, LESDoEventSelector? eventOnEnd = null)
    {
        if (Find(effectId) is not { } effect)
            return;
        var run = new Run(++_lastRun, renderers, effect, eventOnEnd);
        foreach (CustomRenderer renderer in renderers)
            renderer.SetOwner(effect.PropertyHashID, run.Id);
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

    protected override void OnLocalEventRecieved(ModelMatEventContainer container)
    {
        if (_groups.Count == 0)
            InitRendererGroups();
        foreach (ModelMatEventContainer.IdToEffectData effect in container.EffectsList)
        foreach ((int groupId, PlayType playType) in effect.RenderersListIds)
        {
            if ((uint)groupId >= (uint)_groups.Count)
                Log.Warning("Something went wrong. While execute event in ModelMaterialComponent");
            else if (playType == PlayType.Play01)
                RunEffect(_groups[groupId], effect.EffectId, effect.DoEventOnEnd);
            else
            {
                ForceSetStateByTime(_groups[groupId], effect.EffectId, playType == PlayType.Set1 ? 1 : 0);
                effect.DoEventOnEnd?.DoEvent(CurrEventService, oneCallPerFrame: true);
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
            Run run = _activeEffects[i];
            bool isOver = run.Time >= 1 || run.Effect.Duration <= 0;
            if (!Write(run, isOver ? 1 : run.Time))
            {
                _activeEffects.RemoveAt(i);
                continue;
            }
            if (!isOver)
            {
                run.Time += Clock.Delta / run.Effect.Duration;
                _activeEffects[i] = run;
                continue;
            }
            _activeEffects.RemoveAt(i);
            run.AtEnd?.DoEvent(CurrEventService, oneCallPerFrame: true);
        }
    }

    /// <summary>A model that goes in the middle of a flash must not come back half white.</summary>
    protected override void WhenDisabled()
    {
        foreach (Run run in _activeEffects)
            Write(run, 1);
        StopAllEffects();
    }

    /// <summary>False once later effects have taken all its models over.</summary>
    private static bool Write(in Run run, float time)
    {
        bool hasWritten = false;
        float value = run.Effect.FloatCurve.At(run.Effect.Duration * time);
        foreach (CustomRenderer renderer in run.Renderers)
        {
            if (!renderer.IsOwner(run.Effect.PropertyHashID, run.Id))
                continue;
            renderer.SetFloat(run.Effect.PropertyHashID, value);
            hasWritten = true;
        }
        return hasWritten;
    }

    private void InitRendererGroups()
    {
        _groups.Add(Array.ConvertAll(RenderersList, GetCustomRenderer));
        foreach (ModelView[] group in RendererGroups)
            _groups.Add(Array.ConvertAll(group, GetCustomRenderer));
    }

    private MaterialPropertyEffect? Find(int effectId)
    {
        if ((uint)effectId < (uint)EffectsList.Length)
            return EffectsList[effectId];
        Log.Warning($"Can't start effect with {effectId}");
        return null;
    }
}
