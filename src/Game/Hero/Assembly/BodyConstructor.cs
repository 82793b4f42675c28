using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Players;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Merge;

namespace Game.Hero.Assembly;

/// <summary>
/// Puts parts on a hero and takes them off. With a part come its limb, its health and its spell, and with it they go:
/// everything else is worked out from what is worn now.
/// </summary>
public sealed partial class BodyConstructor : Component
{
    /// <summary>Beyond all places of parts: a costume goes with anything.</summary>
    private const int SkinPosition = 100;

    private readonly List<Worn> _worn = [];
    private readonly List<UnitPart> _animatorParts = [];
    private readonly PlayerAdditionalHealth _additionalHealth = new();
    private MainHeroProvider _model = null!;
    private PlayerHero _hero = null!;
    private IBodyPartsDB _bodyItemsData = null!;
    private PlayerSharedData? _playerSharedData;

    /// <param name="Position">The place round the hero; a new part there takes the old one's.</param>
    private sealed record Worn(BodyItem Item, int Position, List<UnitPart> Parts, List<SubUnitPart> SubParts, float Health);

    /// <summary>What is worn, as the catalogue lists it, in the order in which it was put on.</summary>
    public IEnumerable<BodyItem> BodyItems => _worn.Select(worn => worn.Item);

    /// <summary>What has a say in how the hero stands and runs.</summary>
    public IReadOnlyList<UnitPart> AnimParts => _animatorParts;

    /// <summary>This body belongs to the menu, and keeps its spells whatever a merge station changes.</summary>
    public bool MetaConstruction { get; set; }

    /// <summary>A hero that is only looked at has parts without spells or health.</summary>
    private bool IsFake => !_hero.IsGamePlay;

    private bool IsPvp => _playerSharedData?.gamemodeType == Gamemode.PvP;

    /// <param name="playerSharedData">None for a hero that will never fight.</param>
    public void SetReferences(IBodyPartsDB bodyItemsData, PlayerSharedData? playerSharedData) =>
        (_bodyItemsData, _playerSharedData) = (bodyItemsData, playerSharedData);

    /// <summary>Takes the hero's present model.</summary>
    public void Init(PlayerHero hero)
    {
        (_hero, _model) = (hero, hero.Model!);
        _additionalHealth.Init(_model.SpellManager);
    }

    /// <summary>The part at that level as the catalogue lists it, with what it brings in this mode; null if there is none.</summary>
    public BodyItem? GetItem(PartType partType, int level)
    {
        if (!_bodyItemsData.TryGetItemByQueue(partType, level, out ItemData data) || data.Item?.Value is not { } item)
            return null;
        item.Init(HealthOf(data), data.AdditionalDamageValue);
        return item;
    }

    /// <summary>Adds what is worn, in the order in which it was put on.</summary>
    public void GetAllUsingItems(ICollection<BodyItem> items)
    {
        foreach (Worn worn in _worn)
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
    public bool SetItem(BodyItem item, bool tempItem = false)
    {
        (PartType type, int level) = (item.Type, item.Level);
        if (!_bodyItemsData.TryGetItemByQueue(type, level, out ItemData data))
            return false;
        if (WhyUnusable(data) is { } reason)
        {
            Log.Error(reason);
            return false;
        }
        int position = PositionOf(type);
        if (_worn.Find(worn => worn.Position == position) is { } old)
            TakeOff(old);

        bool isActive = !tempItem && !IsFake;
        var parts = new List<UnitPart>();
        var subParts = new List<SubUnitPart>();
        for (int i = 0; i < data.bodyPart!.Count; i++)
        {
            if (data.bodyPart[i].bodyPart?.Value is not { } template)
            {
                Log.Error($"BodyPart is null: {type}[{i}]");
                continue;
            }
            if (Attach(template, i) is not { } part)
                continue;
            parts.Add(part);
            Transform? spellAnchor = part.OverrideSpellAnchor ?? part.UnparentUnitPart?.SpellAnchor;
            if (AttachSubPart(part, position) is { } subPart)
            {
                subParts.Add(subPart);
                if (subPart.IsSpellAnchor)
                    spellAnchor = subPart.CustomSpellAnchor ?? subPart.Transform;
            }
            // Limbs share one spell; things of their own have one each.
            if (isActive)
                CreateSpell(data, part, spellAnchor, removePrevSpell: i == 0 || part.SetupType == SetupBodyPartType.Reskin);
        }
        float health = isActive && data.spellSettings._isSpellValid ? HealthOf(data) * parts.Count : 0;
        _additionalHealth.AddHealth(health);
        _worn.Add(new Worn(data.Item!.Value!, position, parts, subParts, health));
        Refresh();
        Gloomhold.Services.CallOnEquipBodyPart();
        Gloomhold.Services.CallOnBeforEquipBodyPart(new ApplyItemData(type.ToSlotType(), level, data));
        return true;
    }

    /// <summary>Dresses the belly in a costume, or gives it its own skin back.</summary>
    public void SetBodySkin(BodySkinType torsoSkin)
    {
        if (torsoSkin == BodySkinType.None)
        {
            if (_worn.Find(worn => worn.Position == SkinPosition) is { } skin)
                UnattachedBodyPart(skin.Item.Type);
        }
        else if (_bodyItemsData.TryGetItem((PartType)torsoSkin, 0, out ItemData data) && data.Item?.Value is { } item)
            SetItem(item);
        else
            Log.Error($"Body Part {torsoSkin} not found!");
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

    /// <summary>A merge station has closed: whoever goes on fighting gets spells anew, with the parts that it takes along.</summary>
    public void TryUpdate()
    {
        if (!MetaConstruction)
            _model.SpellManager.TryRemoveAllSpells();
    }

    /// <summary>Paints the whole body alike.</summary>
    public void ChangeMaterial(ModelLook material)
    {
        if (Object.Get<ModelView>() is { } view)
            view.Look = material;
    }

    protected override void WhenDestroyed()
    {
        _additionalHealth.OnDisable();
        // Some parts stand in the scene by themselves.
        foreach (Worn worn in _worn)
        foreach (UnitPart part in worn.Parts)
            part.Object.Destroy();
    }

    private static string? WhyUnusable(in ItemData data) =>
        data.bodyPart is not { Count: > 0 } ? "BodyParts - list is null or empty"
        : data.Item?.Value is null ? "MergeItem is not selected"
        : data.bodyPart[0].bodyPart?.Value is null ? "BodyParts - item[0] is not selected"
        : null;

    private void TakeOff(Worn worn)
    {
        _worn.Remove(worn);
        _additionalHealth.AddHealth(-worn.Health);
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

    private int HealthOf(in ItemData data) =>
        IsPvp && data.overridePvpStats ? data.AdditionalHealthValuePvP : data.AdditionalHealthValue;

    private static bool IsCostume(PartType type) => type != default && Enum.IsDefined((BodySkinType)type);

    /// <summary>Gear and costumes belong to no style: each kind has a place of its own, below those of the styles.</summary>
    private static int PositionOf(PartType type) =>
        IsCostume(type) ? SkinPosition
        : PartTypeToComplectExtensions.ItemComplectsDataAsset?.GetSlotPosIndex(type) is { } place and >= 0 ? place
        : -1 - (int)type.ToSlotType();

    /// <summary>The gait is that of what is worn now.</summary>
    private void Refresh()
    {
        _animatorParts.Clear();
        (_hero.currentIdleValue, _hero.currentRunValue) = (PlayerHero.DefaultIdle, (float)Gait.Walk);
        foreach (Worn worn in _worn)
        foreach (UnitPart part in worn.Parts)
            if (part.TryOverridePlayerAnimation(_hero))
                _animatorParts.Add(part);
        _hero.CheckAnimation();
    }
}
