using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Spells;
using Toolkit.LocalEvents;

namespace Game.Hero.Assembly;

/// <summary>All that makes a hero's model, found at its root.</summary>
public sealed class MainHeroProvider : Component
{
    /// <summary>The hands stay up until the last gun is put away.</summary>
    private int _gunsHeldOut;

    public LESAggregator Aggregator { get; private set; } = null!;
    public HeroFigure Figure { get; private set; } = null!;
    public IHeroSkin CharacterSkinComponent { get; private set; } = null!;
    public AdditionalSpellManager SpellManager { get; private set; } = null!;
    public BodyConstructor BodyConstructor { get; private set; } = null!;

    /// <summary>Turns this model; none before a hero has it.</summary>
    public LookToTarget? LookToTarget { get; internal set; }

    /// <summary>Heads that are objects of their own. Those of the usual rig follow their gaze.</summary>
    public IReadOnlyList<HeadAiming> HeadAimings { get; set; } = [];
    public Transform ModelTrnsform => Transform;
    public Animator Animator => Figure.Animator;

    public static Template TemplateOf(string name, IReadOnlyList<ModelKey> body) =>
        new(
            name,
            root =>
            {
                root.Add<LESAggregator>(events => events.AutoCollectListenersOnInit = true);
                HeroCues.AddTo(root);
                root.Add<HeroFigure>();
                root.Add<UniversalHeroSkinCtrl>().Body = body;
                root.Add<AdditionalSpellManager>();
                root.Add<BodyConstructor>();
                root.Add<MainHeroProvider>();
            }
        );

    protected override void WhenCreated()
    {
        Aggregator = Object.Require<LESAggregator>();
        Figure = Object.Require<HeroFigure>();
        CharacterSkinComponent = Object.Require<IHeroSkin>();
        SpellManager = Object.Require<AdditionalSpellManager>();
        BodyConstructor = Object.Require<BodyConstructor>();
        Aggregator.AddCodeEventListener<MainHeroEvents>(this, OnHeroEvent);
    }

    private void OnHeroEvent(MainHeroEvents told)
    {
        if (told is not (MainHeroEvents.DoSetHandsUp or MainHeroEvents.DoSetHandsDown))
            return;
        _gunsHeldOut += told == MainHeroEvents.DoSetHandsUp ? 1 : -1;
        Animator.RaiseHands(_gunsHeldOut > 0);
    }
}
