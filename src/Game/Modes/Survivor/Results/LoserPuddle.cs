using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Events;
using Game.Kinds;
using Game.Looks;
using Game.Modes.Survivor.Growth;
using Toolkit.Events;

namespace Game.Modes.Survivor.Results;

/// <summary>The stage beside the result of a lost run: the hero, who has seen better days.</summary>
public sealed class LoserPuddle : Component
{
    /// <summary>After the result has come: first one sees what happened.</summary>
    private const float Delay = 1.5f;
    private const float Flat = 0.1f;
    private const float Size = 1.05f;

    private ScreenHeroContainer _stage = null!;
    private Transform _puddle = null!;
    private bool _showLoseScreen;

    public Camera MainCamera { get; set; } = null!;

    /// <summary>Whose skin it has.</summary>
    public HeroesType Hero { get; set; }

    protected override void WhenCreated()
    {
        _stage = Object
            .AddChild("Loser's stage")
            .Add<ScreenHeroContainer>(made => (made.MainCamera, made.Tall) = (MainCamera, (new Vector2(0, 690), 62)));
        SceneObject puddle = _stage.Anchor.Object.AddChild("Puddle");
        puddle.Add<Furnishing>(thing => thing.Model = new ModelKey("puddle", (int)Hero));
        _puddle = puddle.Transform;
        // It lies flat: tilted towards the player there is more to see of it.
        (_puddle.LocalRotation, _puddle.LocalPosition) = (
            Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.45f),
            new Vector3(0, 1.1f, 0)
        );
        _stage.SetActive(false);
    }

    protected override void WhenEnabled()
    {
        UIEventServices.OnLevelLose += ShowPuddle;
        // Whoever has something to give back pulls himself together.
        EventAggregator.AddListener<HeroShown>(this, _ => Loop.Get<Tweens>().KillAll(this));
    }

    protected override void WhenDisabled()
    {
        UIEventServices.OnLevelLose -= ShowPuddle;
        EventAggregator.RemoveListener<HeroShown>(this);
    }

    private void ShowPuddle()
    {
        if (_showLoseScreen)
            return;
        _showLoseScreen = true;
        _puddle.LocalScale = new Vector3(Flat);
        Loop.Get<Tweens>().Wait(Delay, Rise).For(this).InRealTime();
    }

    private void Rise()
    {
        _stage.SetActive(true);
        _stage.ShowBlackout(() =>
            _puddle
                .ScaleTo(Size * 1.07f, 0.35f)
                .InRealTime()
                .WhenDone(() =>
                    _puddle.ScaleTo(Size * 0.96f, 0.2f).InRealTime().WhenDone(() => _puddle.ScaleTo(Size, 0.25f).InRealTime())
                )
        );
    }
}
