using System.Collections;
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Hero.Catalogue;
using Game.Hero.Spells;
using Game.Merge;
using Game.Shell;
using Game.Toolkit.Routines;

namespace Game.Hero.Assembly;

/// <summary>
/// Puts parts on a hero and takes them off. With a part come its limb, its health and its spell, and with it they go:
/// everything else is worked out from what is worn now.
/// </summary>
public sealed class BodyConstructor : Component
{
    /// <summary>Beyond all places of parts: a costume goes with anything.</summary>
    private const int SkinPosition = 100;
    private const float UnparentDelay = 1.5f;

    private readonly List<Worn> _worn = [];
    private readonly List<UnitPart> _animatorParts = [];
    private readonly StatsLayer _additionalHealth = new();
    private MainHeroProvider _model = null!;
    private PlayerHero _hero = null!;
    private IBodyPartsDB _bodyItemsData = null!;

    /// <param name="Position">The place round the hero; a new part there takes the old one's.</param>
    private sealed record Worn(BodyItem Item, int Position, UnitPart[] Parts, SubUnitPart[] SubParts, float Health);

    /// <summary>What is worn, as the catalogue lists it, in the order in which it was put on.</summary>
    public IEnumerable<BodyItem> BodyItems => _worn.Select(worn => worn.Item);

    /// <summary>What has a say in how the hero stands and runs.</summary>
    public IReadOnlyList<UnitPart> AnimParts => _animatorParts;

    /// <summary>A hero that is only looked at has parts without spells or health.</summary>
    private bool IsFake => !_hero.IsGamePlay;

    public void Init(PlayerHero hero, MainHeroProvider model, IBodyPartsDB bodyItemsData)
    {
        (_hero, _model, _bodyItemsData) = (hero, model, bodyItemsData);
        hero.PlayerSharedData.stats.AddLayer(_additionalHealth);
    }

    /// <summary>The part at that level as the catalogue lists it; null if there is none.</summary>
    public BodyItem? GetItem(PartType partType, int level) =>
        _bodyItemsData.TryGetItemByQueue(partType, level, out ItemData data) ? data.Item?.Value : null;

    /// <summary>Adds what is worn, save the spare gun, which nobody goes back for.</summary>
    public void GetAllUsingItems(ICollection<BodyItem> items)
    {
        foreach (Worn worn in _worn)
            if (worn.Item.Type != PartType.Hands_Handgun)
                items.Add(worn.Item);
    }

    public BodyItem? GetItemByType(PartType type) => _worn.Find(worn => worn.Item.Type == type)?.Item;

    /// <summary>The objects that stand for a part on the hero, none if it isn't worn.</summary>
    public IReadOnlyList<UnitPart> GetUnitParts(PartType type) => _worn.Find(worn => worn.Item.Type == type)?.Parts ?? [];

    /// <summary>The small things that came along with whatever sits where a part of this type would.</summary>
    public IReadOnlyList<SubUnitPart> TryGetSubUnitsParts(PartType partType)
    {
        int position = PositionOf(partType);
        return _worn.Find(worn => worn.Position == position)?.SubParts ?? [];
    }

    /// <summary>False, and nothing changes, if the catalogue doesn't know the part at that level.</summary>
    /// <param name="tempItem">Only to be looked at: brings neither spell nor health.</param>
    public bool SetItem(PartType type, int level, bool tempItem = false)
    {
        if (!_bodyItemsData.TryGetItemByQueue(type, level, out ItemData data))
            return false;
        if (!data.IsValid())
        {
            Log.Error($"{type}->{level} has nothing to put on.");
            return false;
        }
        int position = PositionOf(type);
        if (_worn.Find(worn => worn.Position == position) is { } old)
            TakeOff(old);

        bool isActive = !tempItem && !IsFake;
        var parts = new UnitPart[data.bodyPart!.Count];
        var subParts = new List<SubUnitPart>();
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = Attach(data.bodyPart[i].bodyPart!.Value!, i);
            Transform? spellAnchor = parts[i].OverrideSpellAnchor;
            if (AttachSubPart(parts[i], position) is { } subPart)
            {
                subParts.Add(subPart);
                if (subPart.IsSpellAnchor)
                    spellAnchor = subPart.CustomSpellAnchor ?? subPart.Transform;
            }
            if (isActive)
                CreateSpell(data, parts[i], spellAnchor);
        }
        bool bringsHealth = isActive && data.spellSettings._isSpellValid;
        float health = bringsHealth ? HealthOf(data) * parts.Length : 0;
        _worn.Add(new Worn(data.Item!.Value!, position, parts, [.. subParts], health));
        Refresh();
        Gloomhold.Services.CallOnBeforEquipBodyPart(new ApplyItemData(type.ToSlotType(), level, data));
        Gloomhold.Services.CallOnEquipBodyPart();
        return true;
    }

    public bool SetItem(BodyItem item, bool tempItem = false) => SetItem(item.Type, item.Level, tempItem);

    /// <summary>Dresses the belly in a costume, or gives it its own skin back.</summary>
    public void SetBodySkin(BodySkinType torsoSkin)
    {
        if (torsoSkin != BodySkinType.None)
            SetItem((PartType)torsoSkin, 0);
        else if (_worn.Find(worn => worn.Position == SkinPosition) is { } skin)
        {
            TakeOff(skin);
            Refresh();
        }
    }

    /// <summary>Takes off whatever sits where a part of this type would.</summary>
    public void UnattachedBodyPart(PartType type)
    {
        int position = PositionOf(type);
        if (_worn.Find(worn => worn.Position == position) is not { } old)
            return;
        TakeOff(old);
        Refresh();
    }

    public void TryResetAllBodyParts()
    {
        for (int i = _worn.Count - 1; i >= 0; i--)
            TakeOff(_worn[i]);
        Refresh();
    }

    protected override void WhenDestroyed() => _hero?.PlayerSharedData.stats.RemoveLayer(_additionalHealth);

    private UnitPart Attach(UnitPart template, int index)
    {
        IHeroSkin skin = _model.CharacterSkinComponent;
        bool hasPlace = skin.TryGetSkinOverride(template.PartType, out OverrideSkinData place) && index < place.anchors.Count;
        bool standsAlone = template.SetupType == SetupBodyPartType.Override && !IsFake;
        SceneObject made = template.Object.Template!.Create(
            Object.Scene!,
            standsAlone && hasPlace ? place.anchors[index].Object : Object,
            prepare: root =>
            {
                UnitPart worn = root.Require<UnitPart>();
                worn.Hero = _hero;
                if (!standsAlone)
                    root.Add<BoneAnchor>(anchor => (anchor.Pose, anchor.Bone) = (_model.Animator.Pose, template.Bone));
                else if (worn.CustomTransform is { } custom)
                    root.Transform.SetLocal(
                        custom.LocalPosition,
                        Angles.ToRotation(custom.LocalRotation),
                        custom.LocalScale ?? root.Transform.LocalScale
                    );
            }
        );
        var part = made.Require<UnitPart>();
        skin.EquipSkin(part);
        if (part.Aggregator is { } aggregator)
            _model.Aggregator.AddComponent(aggregator);
        if (standsAlone && hasPlace)
            place.anchors[index].Object.Get<OvveridePartAnchor>()?.SetUnitPart(part);
        if (standsAlone && part.IngnorePlayerParent)
        {
            part.SetPlayer(_hero);
            part.StartRoutine(WaitUnparent(part));
        }
        part.SeparatePart?.OnSetPart(_hero, part.Level);
        return part;
    }

    /// <summary>It makes its entrance with the body.</summary>
    private static IEnumerator WaitUnparent(UnitPart part)
    {
        yield return Yielders.WaitForSeconds(UnparentDelay);
        part.Object.SetParent(null);
    }

    private SubUnitPart? AttachSubPart(UnitPart part, int position)
    {
        if (part.SubPart?.Object.Template is not { } template)
            return null;
        SceneObject made = template.Create(
            Object.Scene!,
            Object,
            prepare: root =>
                root.Add<BoneAnchor>(anchor => (anchor.Pose, anchor.Bone) = (_model.Animator.Pose, part.SubPartParent))
        );
        var subPart = made.Require<SubUnitPart>();
        subPart.SlotIndex = position;
        return subPart;
    }

    private void CreateSpell(in ItemData data, UnitPart part, Transform? anchor)
    {
        bool isOther = IsPvp && data.useOverrideForPvp && data.pvpSpellSettings is not null;
        SpellData granted = isOther ? data.pvpSpellSettings!.value : data.spellSettings;
        if (granted.spell?.Value is not { } template)
            return;
        SceneObject made = template.Object.Template!.Create(Object.Scene!, (anchor ?? part.Transform).Object);
        _model.SpellManager.AddSpell(made.Require<AAdditionalSpell>(), granted.settings, part);
        if (anchor is not null)
            _model.SpellManager.SetCustomAnchorToLastSpell(anchor);
    }

    private void TakeOff(Worn worn)
    {
        _worn.Remove(worn);
        foreach (UnitPart part in worn.Parts)
        {
            _model.SpellManager.RemoveSpell(part);
            _model.CharacterSkinComponent.UnequipSkin(part);
            part.SeparatePart?.OnResetPart(_hero);
            part.Object.Destroy();
        }
        foreach (SubUnitPart subPart in worn.SubParts)
            subPart.Object.Destroy();
    }

    private bool IsPvp => _hero.PlayerSharedData.gamemodeType == Gamemode.PvP;

    private float HealthOf(in ItemData data) =>
        IsPvp && data.overridePvpStats ? data.AdditionalHealthValuePvP : data.AdditionalHealthValue;

    /// <summary>Gear and costumes belong to no style: each kind has a place of its own, below those of the styles.</summary>
    private static int PositionOf(PartType type) =>
        Enum.IsDefined((BodySkinType)type) && type != default ? SkinPosition
        : PartTypeToComplectExtensions.ItemComplectsDataAsset?.GetSlotPosIndex(type) is { } place and >= 0 ? place
        : -1 - (int)type.ToSlotType();

    /// <summary>Health and gait are those of what is worn now.</summary>
    private void Refresh()
    {
        RefreshHealth();
        _animatorParts.Clear();
        (_hero.currentIdleValue, _hero.currentRunValue) = (PlayerHero.DefaultIdle, (float)Gait.Walk);
        foreach (Worn worn in _worn)
        foreach (UnitPart part in worn.Parts)
            if (part.TryOverridePlayerAnimation(_hero))
                _animatorParts.Add(part);
        _hero.CheckAnimation();
    }

    private void RefreshHealth()
    {
        float health = _worn.Sum(worn => worn.Health);
        if (_additionalHealth[StatLayerType.Flat, SurvStatType.Hp] == health)
            return;
        _additionalHealth[StatLayerType.Flat, SurvStatType.Hp] = health;
        _hero.RecalculatePassieSkills();
    }
}
