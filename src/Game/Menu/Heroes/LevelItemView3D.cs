using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero;
using Game.Kinds;
using Game.Profile.Records;
using Orix.Pool;
using Toolkit.LocalEvents;

namespace Game.Menu.Heroes;

public enum DioramEvent
{
    SetOpen = 0,
    SetClose = 1,
    OnFocus = 10,
    OnUnfocus = 11,
    SetSelectedMode = 20,
    SetScrollMode = 21,
    OnSelected = 30,
}

/// <summary>How a little stage presents itself; nothing of it is known at first.</summary>
public readonly record struct DioramVisualState(bool? isOpen, bool? isInSelectedMode, DioramVisualState.Selectuion? itemSelection)
{
    public enum Selectuion
    {
        Unfocused = 0,
        Focused = 1,
        Selected = 2,
    }
}

/// <summary>A little stage with a hero on it. It is lent out again and again, and only changes its hero's clothes.</summary>
public sealed class LevelItemView3D : PoolableComponent<LevelItemView3D>
{
    /// <summary>From the hero's feet to the words above him, less the air under those who float.</summary>
    private const float HeroHeight = 2.5f;

    private DioramVisualState _currVisualState;

    /// <summary>Where the hero stands.</summary>
    public Transform HeroSpawnAnchor { get; set; } = null!;
    public Particles[] ParticlesArr { get; set; } = [];
    public LESAggregator LESAggregator => Object.Get<LESAggregator>() ?? Object.Add<LESAggregator>();

    /// <summary>None at first.</summary>
    public HeroBuilder? HeroBuilder { get; private set; }

    /// <summary>Of the hero that stands there.</summary>
    public Colour Colour { get; private set; }

    public void SetHeroBuilder(HeroBuilder? builder)
    {
        if (HeroBuilder is { IsValid: true } old)
        {
            LESAggregator.RemoveComponent(old.Value.LESAggregator);
            old.Value.Object.Destroy();
        }
        HeroBuilder = builder;
        if (builder is null)
            return;
        LESAggregator.AddComponent(builder.Value.LESAggregator);
        builder.Value.Object.SetParent(HeroSpawnAnchor.Object, keepWorld: false);
        builder.Value.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        builder.Value.Object.Add<RoomForHero>(room =>
            (room.Width, room.Height, room.HasGround) = (float.PositiveInfinity, HeroHeight, true)
        );
    }

    /// <summary>Nothing happens if he stands there already, wearing just that.</summary>
    public void ShowHero(HeroesType hero, Colour colour, IReadOnlyList<SurvivorUserData.CellItemSave> items, BodySkinType costume)
    {
        if (HeroBuilder is not { } builder)
            return;
        if (costume != BodySkinType.None)
            items = [.. items, new((PartType)costume, 0, 0)];
        bool isSame = builder.CurrSkinType == hero;
        if (isSame && builder.IsEquiped(items))
            return;
        if (isSame)
            builder.UnequipAll();
        else
            builder.SetSkin(hero);
        builder.Equip(items);
        Colour = colour;
        // A new body knows nothing of how the last one presented itself.
        _currVisualState = default;
    }

    /// <summary>Tells only what has changed.</summary>
    public void ApplyVisualState(DioramVisualState state)
    {
        DioramVisualState before = _currVisualState;
        _currVisualState = state;
        if (state.isOpen != before.isOpen)
            LESAggregator.Invoke(state.isOpen == true ? DioramEvent.SetOpen : DioramEvent.SetClose);
        if (state.itemSelection != before.itemSelection)
        {
            LESAggregator.Invoke(
                state.itemSelection switch
                {
                    DioramVisualState.Selectuion.Selected => DioramEvent.OnSelected,
                    DioramVisualState.Selectuion.Focused => DioramEvent.OnFocus,
                    _ => DioramEvent.OnUnfocus,
                }
            );
            bool isUnfocused = state.itemSelection is null or DioramVisualState.Selectuion.Unfocused;
            foreach (Particles particles in ParticlesArr)
                if (isUnfocused)
                    particles.Stop();
                else
                    particles.Play();
        }
        if (state.isInSelectedMode != before.isInSelectedMode)
            LESAggregator.Invoke(state.isInSelectedMode == true ? DioramEvent.SetSelectedMode : DioramEvent.SetScrollMode);
    }

    protected internal override void OnActivated()
    {
        _currVisualState = default;
        foreach (Particles particles in ParticlesArr)
            particles.Stop();
    }
}
