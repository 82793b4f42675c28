using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Toolkit.Utils;

namespace Game.Hero.Assembly;

/// <summary>
/// Dresses a hero's model. What shows is worked out anew from the body and all that is worn, so that taking a part off
/// leaves no trace.
/// </summary>
/// <typeparam name="T">The model's slots. Their names begin with the limb; one for a single kind of part names that too.</typeparam>
public abstract class AbstractHeroSkinCtrl<T> : Component, IHeroSkin
    where T : unmanaged, Enum
{
    private readonly List<UnitPart> _worn = [];

    /// <param name="skinType">The slot whose limb makes way, if it is to be hidden.</param>
    public readonly record struct OverrideSkin(
        PartType partType,
        IReadOnlyList<Transform> anchors,
        bool hideDefaultSkin,
        T skinType
    );

    /// <summary>The hero as it was born.</summary>
    public IReadOnlyList<ModelKey> Body { get; set; } = [];

    /// <summary>Below 1 all of it has fewer triangles, as is enough for a hero that is seen from afar.</summary>
    public float Detail { get; set; } = 1;

    /// <summary>For parts that are things of their own. Of two for the same kind the later one counts.</summary>
    public IList<OverrideSkin> OverrideSkins { get; } = [];

    public MainHeroProvider ComponentsProvider => Object.Require<MainHeroProvider>();
    public IReadOnlyList<ModelKey> Limbs => Figure.Parts;

    private HeroFigure Figure => Object.Require<HeroFigure>();

    public void EquipSkin(UnitPart part)
    {
        _worn.Add(part);
        Dress();
    }

    public void UnequipSkin(UnitPart part)
    {
        if (_worn.Remove(part))
            Dress();
    }

    public bool TryGetSkinIndexes(PartType partType, ICollection<int> indexes)
    {
        int[] slots = SlotsOf(partType);
        foreach (int slot in slots)
            indexes.Add(slot);
        return slots.Length > 0;
    }

    public bool TryGetSkinOverride(PartType partType, out OverrideSkinData data)
    {
        data = default;
        if (OverrideSkins.LastOrDefault(known => known.partType == partType) is not { anchors: { } anchors } found)
            return false;
        int hidden = found.hideDefaultSkin ? EnumUtils<T>.GetArrayIndex(found.skinType) : -1;
        data = new OverrideSkinData(partType, anchors, found.hideDefaultSkin, hidden);
        return true;
    }

    protected override void WhenCreated() => Dress();

    /// <summary>Some models have slots for just one kind of part; else any of the same limb will do.</summary>
    private static int[] SlotsOf(PartType partType)
    {
        string? limb = partType.ToSlotType() switch
        {
            PlayerItemType.Head => "Head",
            PlayerItemType.Hands or PlayerItemType.Hands_Meta => "Hand",
            PlayerItemType.Legs => "Legs",
            PlayerItemType.Back => "Back",
            PlayerItemType.Torso_Meta => "Torso",
            _ => null,
        };
        if (limb is null)
            return [];
        string kind = $"{partType}"[($"{partType}".IndexOf('_') + 1)..];
        T[] ofLimb = Array.FindAll(EnumUtils<T>.Values, slot => $"{slot}".StartsWith(limb, StringComparison.Ordinal));
        T[] ofKind = Array.FindAll(ofLimb, slot => $"{slot}".Contains(kind, StringComparison.Ordinal));
        return Array.ConvertAll(ofKind.Length > 0 ? ofKind : ofLimb, UnsafeUtils.ToInt);
    }

    private void Dress()
    {
        var limbs = new List<ModelKey>(Body);
        foreach (UnitPart part in _worn)
        {
            int at = limbs.FindIndex(limb => HeroFigure.SlotOf(limb) == part.Limb);
            if (part.StandsAlone)
            {
                if (at >= 0 && TryGetSkinOverride(part.PartType, out OverrideSkinData data) && data.hideDefaultSkin)
                    limbs.RemoveAt(at);
            }
            else if (at < 0)
                limbs.Add(part.Model);
            else
                limbs[at] = part.Model;
        }
        Figure.Parts = [.. limbs.Select(limb => limb with { Detail = Detail })];
    }
}
