/*
 * Keeps up to three kinds of mesh for each slot under different place names in the ModelView: the
 * default, one main skin, and any number of sub skins. Defaults are hidden and not removed, so
 * taking off a main skin can show them again. Sub skins are also listed in _subSkins, since their
 * places can't be worked out from the slot. Public methods change the view first and then call
 * FitPose, which rebuilds the rig from the meshes shown.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Toolkit.Utils;

namespace Game.Toolkit.Skins;

/// <summary>
/// Dresses the <see cref="ModelView"/> on the same object. What lies there in a slot named like a value of
/// <typeparamref name="T"/> is that slot's default.
/// </summary>
public class ModelSkinComponent<T> : Component, IModelSkin
    where T : unmanaged, Enum
{
    private readonly List<SubSkin> _subSkins = [];
    /// <summary>
    /// Never goes down, even when sub skins come off, so a place name isn't used twice while an
    /// earlier one may still be worn.
    /// </summary>
    private int _subSkinsEver;

    private readonly record struct SubSkin(int Slot, ModelMesh Mesh, string Place);

    private ModelView View => Object.Require<ModelView>();

    public bool EquipSkin(T slot, ModelMesh? skin, bool isSub = false) => EquipSkin(IndexOf(slot), skin, isSub);

    public bool EquipSkin(int slot, ModelMesh? skin, bool isSub)
    {
        if (!IsSlot(slot) || skin is null)
        {
            Log.Warning($"Trying to set null prefab on {slot}. Model name {Object.Name}");
            return false;
        }
        if (isSub)
        {
            // With a slot named Hat the places run "Hat + 0", "Hat + 1" and so on; the same mesh
            // put on twice gets two places and two entries.
            var worn = new SubSkin(slot, skin, $"{DefaultPlace(slot)} + {_subSkinsEver++}");
            _subSkins.Add(worn);
            View.Set(worn.Place, skin);
        }
        else
        {
            // A second main skin lands in the same place and replaces the first, with no need to
            // unequip.
            View.Set(MainPlace(slot), skin);
            View.Show(DefaultPlace(slot), false);
        }
        FitPose();
        return true;
    }

    public bool HasSkin(T slot) => HasSkin(IndexOf(slot));

    public bool HasSkin(int slot) => TryGetEquipedRenderer(slot, out _);

    public bool TryGetDefaultRenderer(int slot, [NotNullWhen(true)] out ModelMesh? mesh) =>
        (mesh = IsSlot(slot) ? View.Get(DefaultPlace(slot)) : null) is not null;

    public bool TryGetEquipedRenderer(int slot, [NotNullWhen(true)] out ModelMesh? mesh) =>
        (mesh = IsSlot(slot) ? View.Get(MainPlace(slot)) : null) is not null;

    /// <summary>
    /// With clearList false the results of several slots can be gathered in one list; the return
    /// value speaks only for this slot.
    /// </summary>
    public bool GetSubRenderers(int slot, ICollection<ModelMesh> list, bool clearList = true)
    {
        if (clearList)
            list.Clear();
        bool hasAny = false;
        foreach (SubSkin worn in _subSkins)
        {
            if (worn.Slot != slot)
                continue;
            list.Add(worn.Mesh);
            hasAny = true;
        }
        return hasAny;
    }

    public void SetDefaultRendererActive(T slot, bool active) => SetDefaultRendererActive(IndexOf(slot), active);

    /// <summary>
    /// Works apart from main skins: showing the default while one is worn leaves both visible.
    /// </summary>
    public void SetDefaultRendererActive(int slot, bool active)
    {
        if (!IsSlot(slot))
            return;
        View.Show(DefaultPlace(slot), active);
        FitPose();
    }

    public bool TryGetBoneTransform(string boneName, [NotNullWhen(true)] out Transform? bone)
    {
        bone = null;
        if (View.Pose is not Pose pose || pose.Rig.Find(boneName) < 0)
            return false;
        foreach (SceneObject child in Object.Children)
            if (child.Get<BoneAnchor>() is { } known && known.Bone == boneName)
                bone = child.Transform;
        // The anchor is a child object, found again by its bone name on later calls, so asking
        // twice for a bone doesn't add a second child.
        bone ??= Object.AddChild(boneName).Add<BoneAnchor>(anchor => (anchor.Pose, anchor.Bone) = (pose, boneName)).Transform;
        return true;
    }

    public void UnequipSkin(T slot) => UnequipSkin(IndexOf(slot));

    public void UnequipSkin(int slot)
    {
        // Also turns away slots out of range. With no main skin on, a default hidden by
        // SetDefaultRendererActive stays hidden.
        if (!HasSkin(slot))
            return;
        View.Set(MainPlace(slot), null);
        View.Show(DefaultPlace(slot), true);
        FitPose();
    }

    public void UnequipSubSkinByMesh(ModelMesh mesh)
    {
        // If the mesh is worn more than once, just the one put on earliest comes off.
        int at = _subSkins.FindIndex(worn => worn.Mesh == mesh);
        if (at < 0)
            return;
        View.Set(_subSkins[at].Place, null);
        _subSkins.RemoveAt(at);
        FitPose();
    }

    public void UnequipAllMainSkins()
    {
        for (int slot = 0; slot < EnumUtils<T>.Values.Length; slot++)
            UnequipSkin(slot);
    }

    public void UnequipAllSubSkins()
    {
        foreach (SubSkin worn in _subSkins)
            View.Set(worn.Place, null);
        _subSkins.Clear();
        FitPose();
    }

    public void UnequipAll()
    {
        UnequipAllMainSkins();
        UnequipAllSubSkins();
    }

    /// <summary>
    /// The slot whose default moves the same joints as a mesh: the mean of the shares that both have in common.
    /// Of equal ones the first.
    /// </summary>
    public bool TryGetMostBoneMatches(ModelMesh? skin, out T slot)
    {
        slot = default;
        if (skin is null || skin.Bones.Length == 0)
        {
            Log.Error(skin is null ? "Skin prefab is null" : $"Skin bones are null or empty. {skin.Name}");
            return false;
        }
        float best = 0;
        for (int i = 0; i < EnumUtils<T>.Values.Length; i++)
        {
            if (!TryGetDefaultRenderer(i, out ModelMesh? mesh) || mesh.Bones.Length == 0)
                continue;
            // A float, so that the divisions below keep their fractions. A skin of 4 bones that
            // shares all 4 with a default of 8 scores (1 + 0.5) / 2 = 0.75; sharing 2 with a
            // default of 4 scores 0.5.
            float shared = skin.Bones.Count(bone => mesh.Bones.Any(other => other.Name == bone.Name));
            float score = (shared / skin.Bones.Length + shared / mesh.Bones.Length) / 2;
            if (score > best)
                (best, slot) = (score, EnumUtils<T>.Values[i]);
        }
        return best > 0;
    }

    private static int IndexOf(T slot) => EnumUtils<T>.GetArrayIndex(slot);

    /// <summary>
    /// As uint a negative index turns huge (-1 becomes 4294967295), so one comparison checks both
    /// ends.
    /// </summary>
    private static bool IsSlot(int slot) => (uint)slot < (uint)EnumUtils<T>.Values.Length;

    /// <summary>
    /// Needs a valid slot: callers check IsSlot first, or the index throws.
    /// </summary>
    private static string DefaultPlace(int slot) => EnumUtils<T>.Names[slot];

    private static string MainPlace(int slot) => $"{DefaultPlace(slot)} (worn)";

    /// <summary>New wings flap and old ones are forgotten: a pose knows only the joints that its rig found at the start.</summary>
    private void FitPose()
    {
        // Must come after the Set and Show calls, because the rig is built from what is shown at
        // that moment.
        if (View.Pose is Pose pose)
            pose.Fit(new Rig(View.ShownMeshes));
    }
}
