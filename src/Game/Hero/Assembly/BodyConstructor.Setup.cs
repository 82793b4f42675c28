/*
 * Turns catalogue templates into live objects on the hero. For each body part SetItem calls
 * Attach, then AttachSubPart, and for a hero that really plays CreateSpell, with the anchor that
 * the two parts yielded. All of them read _model and _hero, so Init has to come first. A null from
 * Attach makes SetItem skip that part, while a null from AttachSubPart only means that nothing
 * small comes along.
 */
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Spells;
using Toolkit.Routines;

namespace Game.Hero.Assembly;

// How a part gets onto the model, and its spell with it.
public sealed partial class BodyConstructor
{
    private const float UnparentDelay = 1.5f;

    /// <summary>None, if it is a thing of its own and this body has no place for it.</summary>
    private UnitPart? Attach(UnitPart template, int index)
    {
        IHeroSkin skin = _model.CharacterSkinComponent;
        // On a hero that is only looked at even an Override part is fastened to a bone like a
        // limb, so it needs no place from the skin.
        bool standsAlone = template.SetupType == SetupBodyPartType.Override && !IsFake;
        OverrideSkinData place = default;
        if (standsAlone && !skin.TryGetSkinOverride(template.PartType, out place))
        {
            Log.Error(
                $"[{nameof(OvveridePartAnchor)}] Component not found on for {Object.Name}, {template.Object.Name}, {template.PartType}"
            );
            return null;
        }
        // The part's index in the item picks its anchor: with two anchors, parts 0 and 1 get one
        // each and part 2 is created with none.
        SceneObject? anchor =
            !standsAlone ? Object
            : index < place.anchors.Count ? place.anchors[index].Object
            : null;
        SceneObject made = template.Object.Template!.Create(
            Object.Scene!,
            anchor,
            prepare: root =>
            {
                UnitPart worn = root.Require<UnitPart>();
                worn.Hero = _hero;
                // A limb follows its bone in the animator's pose. A thing of its own is moved only
                // if it has a CustomTransform, and one without a scale leaves the scale as it was.
                if (!standsAlone)
                    root.Add<BoneAnchor>(follow => (follow.Pose, follow.Bone) = (_model.Animator.Pose, template.Bone));
                else if (worn.CustomTransform is { } custom)
                    root.Transform.SetLocal(
                        custom.LocalPosition,
                        Angles.ToRotation(custom.LocalRotation),
                        custom.LocalScale ?? root.Transform.LocalScale
                    );
            }
        );
        var part = made.Require<UnitPart>();
        // The skin gets the made part, not the template, because TakeOff later hands this same
        // object to UnequipSkin.
        skin.EquipSkin(part);
        anchor?.Get<OvveridePartAnchor>()?.SetUnitPart(part);
        if (standsAlone && part.IngnorePlayerParent)
        {
            // Once out of the hero's hierarchy the part no longer goes with him, so TakeOff and
            // WhenDestroyed reach it through the list of what is worn.
            part.SetPlayer(_hero);
            // It makes its entrance with the body.
            part.DoWait(UnparentDelay).ContinueWith(() => part.Object.SetParent(null));
        }
        part.SeparatePart?.OnSetPart(_hero, part.Level);
        return part;
    }

    /// <summary>
    /// A part without a sub part gives null quietly; one that names no bone for it gives null and
    /// an error. The sub part hangs under the hero, not under the part, so TakeOff has to destroy
    /// it separately.
    /// </summary>
    private SubUnitPart? AttachSubPart(UnitPart part, int position)
    {
        if (part.SubPart?.Object.Template is not { } template)
            return null;
        if (part.SubPartParent.Length == 0)
        {
            Log.Error($"SubPartParent for {part.Object.Name} is not selected");
            return null;
        }
        SceneObject made = template.Create(
            Object.Scene!,
            Object,
            prepare: root =>
                root.Add<BoneAnchor>(follow => (follow.Pose, follow.Bone) = (_model.Animator.Pose, part.SubPartParent))
        );
        var subPart = made.Require<SubUnitPart>();
        subPart.SlotIndex = position;
        return subPart;
    }

    /// <summary>
    /// With removePrevSpell the part's type goes to AddSpell, else null. SetItem sets it for the
    /// first part and for each Reskin, so of three Override parts only the first passes its type.
    /// </summary>
    private void CreateSpell(in ItemData data, UnitPart part, Transform? anchor, bool removePrevSpell)
    {
        if (IsCostume(part.PartType))
            return;
        SpellData granted = GetSpellSettings(data);
        // Missing settings are an error only for a spell that names a SettingsType; others do
        // without.
        if (granted.spell?.Value is not { } template || (template.SettingsType is not null && granted.settings is null))
        {
            Log.Error($"spell by type {part.PartType} is not found");
            return;
        }
        SceneObject made = template.Object.Template!.Create(Object.Scene!, (anchor ?? part.Transform).Object);
        AdditionalSpellManager spells = _model.SpellManager;
        spells.AddSpell(made.Require<AAdditionalSpell>(), granted.settings, part, removePrevSpell ? part.PartType : null);
        // This acts on the last spell, so it must follow AddSpell before another spell is added.
        if (anchor is not null)
            spells.SetCustomAnchorToLastSpell(anchor);
        if (part.Aggregator is { } aggregator)
            spells.SetAggregator(aggregator);
    }

    /// <summary>
    /// The other settings need all three: a PvP game, the item's flag and settings that are there.
    /// If one is lacking, the ordinary ones count.
    /// </summary>
    private SpellData GetSpellSettings(in ItemData data) =>
        IsPvp && data.useOverrideForPvp && data.pvpSpellSettings is { } other ? other.value : data.spellSettings;
}
