using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Views;

namespace Game.Battle.Loot;

/// <summary>It lies dark, as nobody can pick it up yet.</summary>
public struct DarkTag;

/// <summary>Raised on the view of loot when it can be had again, or not any more.</summary>
public readonly record struct LootDarkens(bool IsDark);

/// <summary>Keeps loot dark for as long as nobody may collect: whoever ran over it would wait for something to happen.</summary>
public sealed class DarkLoot(World world, LESFeedbacksAspect feedbacks)
{
    private readonly Pool<DarkTag> _dark = world.Pool<DarkTag>();
    private readonly Filter _landed = world
        .Filter<CollectableItem>()
        .Without<SpawningCollectableAnimation>()
        .Without<DestroyTag>()
        .Build();

    public void Update(bool canCollect)
    {
        foreach (int item in _landed)
        {
            if (_dark.Has(item) != canCollect)
                continue;
            if (canCollect)
                _dark.Remove(item);
            else
                _dark.Add(item);
            feedbacks.InvokeCodeEvent(item, new LootDarkens(!canCollect));
        }
    }
}

/// <summary>The view's side: what is dark is a shape like that of a part still to be won, and lights up from below.</summary>
internal sealed class DarkLootView : Component
{
    private const float Seconds = 0.2f;

    private readonly List<ModelView> _models = [];
    private bool _isDark;
    private float _light = 1;

    public void Turn(bool isDark) => (_isDark, Enabled) = (isDark, true);

    protected override void WhenDisabled()
    {
        // The next to use it is bright.
        if (!Object.ActiveInHierarchy)
            Show(_light = 1);
    }

    protected override void EveryFrame()
    {
        _light = Math.Clamp(_light + (_isDark ? -1 : 1) * Clock.Delta / Seconds, 0, 1);
        Show(_light);
        if (_light == (_isDark ? 0 : 1))
            Enabled = false;
    }

    private void Show(float light)
    {
        _models.Clear();
        Object.Collect(_models);
        foreach (ModelView model in _models)
        foreach (var mesh in model.ShownMeshes)
            model.Look.FilledTo = light < 1 ? float.Lerp(mesh.Bounds.Low.Y, mesh.Bounds.High.Y, light) : float.MaxValue;
    }
}
