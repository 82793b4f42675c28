using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Stats;
using Game.Kinds;
using Game.Looks;
using Game.Merge;
using Game.Merge.Board;

namespace Game.Menu.Station;

/// <summary>While a part is carried, says what the hero wears in its place, and whether the carried one is better.</summary>
internal sealed class WornCompared : Component
{
    private static readonly Dictionary<PlayerItemType, Vector3> s_places = new()
    {
        [PlayerItemType.Head] = new(0, 2.1f, 0.6f),
        [PlayerItemType.Hands] = new(-0.8f, 0.9f, 0.4f),
        [PlayerItemType.Legs] = new(-0.3f, 0.2f, 0.4f),
        [PlayerItemType.Back] = new(-0.7f, 1.4f, 0),
    };

    private readonly Dictionary<PlayerItemType, PlayerLineStats> _lines = [];
    private IBodyPartsDB _parts = null!;
    private PlayerLineStats? _shown;

    public PlayerItemsManager Slots { get; set; } = null!;
    public Transform Hero { get; set; } = null!;

    /// <summary>The one that sees him.</summary>
    public Camera Camera { get; set; } = null!;

    public void Construct(IBodyPartsDB parts) => _parts = parts;

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnTakeItem += Compare;
        Gloomhold.Services.OnItemStand += Hide;
    }

    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnTakeItem -= Compare;
        Gloomhold.Services.OnItemStand -= Hide;
        Hide();
    }

    private void Compare(BodyItem carried)
    {
        Hide();
        if (
            Slots.GetCellForPart(carried.Type) is not { ShowsLock: false, Item: { } worn }
            || worn == carried
            || !_parts.TryGetItem(worn.Type, worn.Level, out ItemData data)
        )
            return;
        // The slots stand in the order of the limbs. The name of a part won't do: some hats are called hands.
        _shown = LineOf((PlayerItemType)worn.Type.ToSlotPosIndex());
        // Players count levels from 1.
        _shown.OnSetBodyPart(worn.Level + 1, data);
        _shown.SetVisible(true);
        _shown.SetActiveLine(true);
        // A part of a better style wins at a lower level, too.
        bool isWeaker = MergeRule.StrengthOf(carried) < MergeRule.StrengthOf(worn);
        _shown.OnFocus(isWeaker ? worn.Level : worn.Level + 1);
    }

    private void Hide()
    {
        _shown?.LoseFocus();
        _shown?.SetVisible(false);
        _shown = null;
    }

    private PlayerLineStats LineOf(PlayerItemType slot)
    {
        if (_lines.TryGetValue(slot, out PlayerLineStats? known))
            return known;
        PlayerLineStats line = _lines[slot] = StatLine.Add(Object, slot, Camera);
        line.Object.Require<Rect>()
            .Stand(tall => tall.PinTo(0.5f, 1).At(0, -230), wide => wide.PinTo(0.5f, 1).At(WideMenu.HeroX - 190, -90));
        SceneObject anchor = Hero.Object.AddChild($"{slot} anchor");
        anchor.Add<BodyPartUIAnchor>(mark => mark.PartType = slot);
        anchor.Transform.LocalPosition = s_places[slot];
        line.SetTarget(anchor.Transform);
        return line;
    }
}
