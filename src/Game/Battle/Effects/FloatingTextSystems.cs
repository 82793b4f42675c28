/*
 * Turns each FloatingTextEvent into a view that rises, changes colour and lives as long as its
 * preset says. Events with a text hash take their view from FloatingTextPool, which can hand back
 * one already written; the others get a view of their own. ReleaseNumTextOnDestory keeps what is
 * needed to give a pooled view back, and DisposeNumTextOnDestorySystem does so. The builders that
 * carry the text come from a shared ClassicPool, which Init sets up and to which Run and Destroy
 * return them.
 */
using System.Buffers;
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Running;
using Game.Battle.Views;
using Orix.ClassicPool;

namespace Game.Battle.Effects;

/// <summary>The text of a view in the world.</summary>
public struct RichTextRef
{
    public WorldText? value;
}

/// <summary>Puts the view back among those that say the same.</summary>
public struct ReleaseNumTextOnDestory
{
    public EntityView? view;
    /// <summary>
    /// The key that FloatingTextPool.Get gave out with the view, and which Return needs again.
    /// </summary>
    public long hashcode;
}

/// <summary>Lets numbers and words fly up from the battle.</summary>
public sealed class SpawnFloatingTextSystem(
    World world,
    EventBus events,
    Chance chance,
    TimeService time,
    FloatingTextPool texts,
    WorldObjectAspect objects
) : ISystem
{
    private const float Spread = 2.5f;
    private const int BuildersMadeAhead = 512;
    private const int LettersMadeAhead = 16;

    private readonly ClassicPool<ArrayBufferWriter<char>> _builders = ClassicPool<ArrayBufferWriter<char>>.Instance;
    private readonly Pool<ReleaseNumTextOnDestory> _shared = world.Pool<ReleaseNumTextOnDestory>();
    private readonly Pool<AsCameraRotateTag> _facing = world.Pool<AsCameraRotateTag>();
    private readonly Pool<RichTextRef> _written = world.Pool<RichTextRef>();
    private readonly Pool<AnimLocalPosY> _lifts = world.Pool<AnimLocalPosY>();
    private readonly Pool<AnimRichTextColor> _colours = world.Pool<AnimRichTextColor>();
    private readonly Pool<Lifetime> _lifetimes = world.Pool<Lifetime>();

    public void Init()
    {
        _builders.CreateNewMethod = static () => new ArrayBufferWriter<char>(LettersMadeAhead);
        // Only the written count goes back to zero. The buffer stays, so a builder that once grew
        // need not grow again.
        _builders.ResetItemMethod = static builder => builder.ResetWrittenCount();
        _builders.Prewarm(BuildersMadeAhead);
    }

    public void Run()
    {
        texts.Update(time.deltaTime);
        foreach (ref FloatingTextEvent wanted in events.Take<FloatingTextEvent>())
        {
            if (wanted.preset is { prefab: not null } preset)
                Show(wanted, preset);
            // Returned after Show has read the text, since the reset empties it, and also when
            // there was no prefab to show, or the pool would lose the builder.
            _builders.ReturnObject(wanted.strBuilder);
        }
    }

    public void Destroy()
    {
        texts.Dispose();
        // Events still waiting will not be shown any more, but their builders belong to the pool.
        foreach (ref FloatingTextEvent wanted in events.Take<FloatingTextEvent>())
            _builders.ReturnObject(wanted.strBuilder);
    }

    private void Show(in FloatingTextEvent wanted, FloatingTextPreset preset)
    {
        Vector3 pos = wanted.pos + new Vector3(Offset(), Offset(), 0);
        int entity = world.Create();
        // A view made afresh has to be written; only the pool can say that its text already stands
        // there.
        bool needText = true;
        if (wanted.textHashCode is { } hash)
        {
            EntityView view = texts.Get(preset.prefab, hash, out long key, out needText);
            _shared.Add(entity) = new ReleaseNumTextOnDestory { view = view, hashcode = key };
            objects.ApplyToInstance(entity, view, pos, Quaternion.Identity, Vector3.One);
        }
        else if (objects.CreateView(entity, preset.prefab, pos, Quaternion.Identity) is null)
        {
            return;
        }
        // Without a builder the text is set to an empty span, so nothing from before stays on the
        // view.
        if (needText && _written.Has(entity) && _written.Get(entity).value is { } text)
            text.SetText(wanted.strBuilder is { } builder ? builder.WrittenSpan : default);
        // Lifetime, lift and colour run for the same duration, so both animations are laid out
        // over the whole life of the text.
        _lifetimes.GetOrAdd(entity).value = preset.duration;
        _facing.GetOrAdd(entity);
        _lifts.GetOrAdd(entity) = new AnimLocalPosY
        {
            duration = preset.duration,
            startY = pos.Y,
            curve = preset.yCurve,
        };
        _colours.GetOrAdd(entity) = new AnimRichTextColor { duration = preset.duration, curve = preset.colorGradient };
    }

    /// <summary>
    /// Maps a draw from 0 to 1 onto -Spread to Spread: 0.25 gives -1.25. Texts from one spot thus
    /// do not lie exactly on each other.
    /// </summary>
    private float Offset() => (chance.NextSingle() * 2 - 1) * Spread;
}

public sealed class DisposeNumTextOnDestorySystem(World world, FloatingTextPool texts)
    : BaseDisposeComponentSystem<ReleaseNumTextOnDestory>(world)
{
    protected override void Dispose(ref ReleaseNumTextOnDestory component) => texts.Return(component.view, component.hashcode);
}
