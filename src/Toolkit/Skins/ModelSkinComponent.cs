/*
 * Keeps a main skin for each slot and a list of sub skins, and shows them by writing meshes into
 * named places of a model view. The overloads that take an enum value turn it into an index and
 * hand over to the virtual ones that take a number. Putting on or taking off changes the view and
 * the record here together, then fits the pose to the meshes now shown. IsWorn compares a record
 * with the view, which tells a skin still shown from one whose place was emptied. Joints are
 * looked up apart from this, first among those learned by Init, then in the rig of the model's
 * pose.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Toolkit.Utils;

namespace Toolkit.Skins;

/// <summary>
/// Dresses the <see cref="ModelView"/> on the same object. What lies there in a slot named like a value of
/// <typeparamref name="T"/> is that slot's default. Skins follow the model's joints by name and may bring more along.
/// </summary>
public class ModelSkinComponent<T> : Component, IModelSkin
    where T : unmanaged, Enum
{
    /// <summary>
    /// Indexed like EnumUtils&lt;T&gt;.Values. An empty slot holds the default value, whose mesh is
    /// null.
    /// </summary>
    private readonly SkinData<T>[] _equipedSkins = new SkinData<T>[EnumUtils<T>.Values.Length];
    private readonly List<SkinData<T>> _subSkins = [];
    private readonly Dictionary<string, Transform> _boneMap = [];
    private ModelView? _layer;
    /// <summary>
    /// Counts up with each skin put on and never goes back, so a number is not given out again
    /// after its skin is taken off.
    /// </summary>
    private int _lastCode;

    /// <summary>The main skin of every slot.</summary>
    public IReadOnlyList<SkinData<T>> EquipedSkins => _equipedSkins;

    /// <summary>In the order they were put on.</summary>
    public IReadOnlyList<SkinData<T>> SubSkins => _subSkins;

    /// <summary>
    /// Read once, in WhenCreated. With false, someone has to call Init for the objects under
    /// RootBone to be known.
    /// </summary>
    public bool InitOnAwake { get; set; } = true;
    public bool IsInited { get; private set; }

    /// <summary>Objects from here on down stand in for the joints they are named after.</summary>
    public Transform? RootBone { get; set; }

    /// <summary>Whether skins are shown on <see cref="SkinsLayer"/> instead of the model's own. Decide before anything is worn.</summary>
    public bool OverrideLayer { get; set; }
    /// <summary>
    /// Read only when the layer is made, which happens once, so a later change does not move it.
    /// </summary>
    public int SkinsLayer { get; set; }

    private ModelView View => Object.Require<ModelView>();

    /// <summary>
    /// The extra view is made on first use. PlaceOf names are looked up in whichever view this
    /// gives, so flipping OverrideLayer while something is worn would search the wrong one.
    /// </summary>
    private ModelView Wardrobe => OverrideLayer ? _layer ??= AddLayer() : View;

    public ModelMesh? EquipSkin(T slot, ModelMesh? skin, bool isSub = false) => EquipSkin(IndexOf(slot), skin, isSub);

    public virtual ModelMesh? EquipSkin(int slot, ModelMesh? skin, bool isSub)
    {
        if (!IsSlot(slot) || skin is null)
        {
            Log.Warning($"Trying to set null prefab on {slot}. Model name {Object.Name}");
            return null;
        }
        // The old main skin goes first, which shows the default again; it is hidden once more
        // below. If the slot turns out to have no default, the old skin is off all the same.
        if (!isSub)
            UnequipSkin(slot);
        if (!TryGetDefaultRenderer(slot, out _))
        {
            Log.Error($"Default renderer not found for skinIndex {slot}. Object name {Object.Name}, prefab name {skin.Name}");
            return null;
        }
        // The number has to be given before the mesh is set, as it is part of the name of the
        // place.
        var worn = new SkinData<T>(skin, this, isSub, EnumUtils<T>.Values[slot], ++_lastCode);
        Wardrobe.Set(PlaceOf(worn), skin);
        if (isSub)
            _subSkins.Add(worn);
        else
        {
            _equipedSkins[slot] = worn;
            View.Show(DefaultPlace(slot), false);
        }
        FitPose();
        return skin;
    }

    /// <summary>
    /// Worn in the order given, so of two main skins for one slot the later replaces the earlier.
    /// </summary>
    public void EquipMultiplySkins(IEnumerable<SkinPreset<T>> presets)
    {
        foreach (SkinPreset<T> preset in presets)
            EquipSkin(preset.Type, preset.SkinPrefab, preset.IsSub);
    }

    public bool HasSkin(T slot) => HasSkin(IndexOf(slot));

    public virtual bool HasSkin(int slot) => TryGetEquipedRenderer(slot, out _);

    public virtual bool HasSubSkin(ModelMesh? mesh) => mesh is not null && _subSkins.Exists(worn => worn.Mesh == mesh);

    public virtual bool TryGetBoneTransform(string boneName, [NotNullWhen(true)] out Transform? bone)
    {
        // Objects set up by hand come first. One that was destroyed is passed over, and the search
        // goes on as if it had never been learned.
        if (_boneMap.TryGetValue(boneName, out bone) && !bone.Object.IsDestroyed)
            return true;
        bone = null;
        if (View.Pose is not Pose pose || pose.Rig.Find(boneName) < 0)
            return false;
        // Anchors made below are not put in the map but found again here among the children, so
        // asking twice for a joint doesn't add a second object.
        foreach (SceneObject child in Object.Children)
            if (child.Get<BoneAnchor>() is { } known && known.Bone == boneName)
                bone = child.Transform;
        bone ??= Object.AddChild(boneName).Add<BoneAnchor>(anchor => (anchor.Pose, anchor.Bone) = (pose, boneName)).Transform;
        return true;
    }

    public bool TryGetDefaultRenderer(T slot, [NotNullWhen(true)] out ModelMesh? mesh) =>
        TryGetDefaultRenderer(IndexOf(slot), out mesh);

    public virtual bool TryGetDefaultRenderer(int slot, [NotNullWhen(true)] out ModelMesh? mesh) =>
        (mesh = IsSlot(slot) ? View.Get(DefaultPlace(slot)) : null) is not null;

    public bool TryGetEquipedRenderer(T slot, [NotNullWhen(true)] out ModelMesh? mesh) =>
        TryGetEquipedRenderer(IndexOf(slot), out mesh);

    public virtual bool TryGetEquipedRenderer(int slot, [NotNullWhen(true)] out ModelMesh? mesh) =>
        (mesh = IsSlot(slot) && IsWorn(_equipedSkins[slot]) ? _equipedSkins[slot].Mesh : null) is not null;

    public bool GetSubRenderers(T slot, ICollection<ModelMesh> list, bool clearList = true) =>
        GetSubRenderers(IndexOf(slot), list, clearList);

    public virtual bool GetSubRenderers(int slot, ICollection<ModelMesh> list, bool clearList = true)
    {
        // A slot that doesn't exist leaves the list as it was, even when it was to be cleared.
        if (!IsSlot(slot))
            return false;
        if (clearList)
            list.Clear();
        // Tells of what this call added. With clearList off, entries that were there before don't
        // make it true.
        bool hasAny = false;
        foreach (SkinData<T> worn in _subSkins)
        {
            if (IndexOf(worn.SkinType) != slot || !IsWorn(worn))
                continue;
            list.Add(worn.Mesh!);
            hasAny = true;
        }
        return hasAny;
    }

    public void SetDefaultRendererActive(T slot, bool active) => SetDefaultRendererActive(IndexOf(slot), active);

    public virtual void SetDefaultRendererActive(int slot, bool active)
    {
        if (!IsSlot(slot))
            return;
        View.Show(DefaultPlace(slot), active);
        FitPose();
    }

    /// <summary>
    /// A mesh that is null or not worn becomes -1, which UnequipSubSkinByIndex ignores. Of several
    /// sub skins with the same mesh, the one put on first goes.
    /// </summary>
    public virtual void UnequipSubSkinByMesh(ModelMesh? mesh) =>
        UnequipSubSkinByIndex(mesh is null ? -1 : _subSkins.FindIndex(worn => worn.Mesh == mesh));

    public virtual void UnequipSubSkinByMeshHashcode(int meshHashCode)
    {
        if (TryGetSubSkinArrIndex(meshHashCode, out int index))
            UnequipSubSkinByIndex(index);
    }

    public virtual void UnequipSubSkinByIndex(int index)
    {
        // As an unsigned number -1 becomes 4294967295, so one comparison turns away negative
        // places and those past the end.
        if ((uint)index >= (uint)_subSkins.Count)
            return;
        Wardrobe.Set(PlaceOf(_subSkins[index]), null);
        _subSkins.RemoveAt(index);
        FitPose();
    }

    public void UnequipSkin(T slot) => UnequipSkin(IndexOf(slot));

    public virtual void UnequipSkin(int slot)
    {
        if (!HasSkin(slot))
            return;
        Wardrobe.Set(PlaceOf(_equipedSkins[slot]), null);
        _equipedSkins[slot] = default;
        View.Show(DefaultPlace(slot), true);
        FitPose();
    }

    public virtual void UnequipAllMainSkins()
    {
        for (int slot = 0; slot < _equipedSkins.Length; slot++)
            UnequipSkin(slot);
    }

    public virtual void UnequipAllSubSkins()
    {
        // Each removal moves the rest down, so the first is taken every time. The count is fixed
        // beforehand, so the loop ends even if an override removes nothing.
        for (int left = _subSkins.Count; left > 0; left--)
            UnequipSubSkinByIndex(0);
    }

    public virtual void UnequipAll()
    {
        UnequipAllMainSkins();
        UnequipAllSubSkins();
    }

    public virtual void Init()
    {
        if (IsInited)
            return;
        // Set even without a RootBone, so RootBone has to be given before the first call to have
        // any effect.
        IsInited = true;
        if (RootBone is not null)
            AddBones(RootBone.Object);
    }

    /// <summary>Where a sub skin is among all of them.</summary>
    public bool TryGetSubSkinArrIndex(int meshHashCode, out int index) =>
        (index = _subSkins.FindIndex(worn => worn.MeshHashCode == meshHashCode)) >= 0;

    /// <summary>Forgets sub skins that the model shows no more, because it was emptied behind this one's back.</summary>
    public void CheckSubSkinsForNulls() => _subSkins.RemoveAll(worn => !IsWorn(worn));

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
            // Kept as a float so that the divisions below don't drop their fractions. With 4
            // joints in the skin, 8 in the default and 4 in common, the score is (4/4 + 4/8) / 2 =
            // 0.75; a large default is thus not favoured merely for containing everything.
            float shared = skin.Bones.Count(bone => mesh.Bones.Any(other => other.Name == bone.Name));
            float score = (shared / skin.Bones.Length + shared / mesh.Bones.Length) / 2;
            if (score > best)
                (best, slot) = (score, EnumUtils<T>.Values[i]);
        }
        return best > 0;
    }

    /// <summary>
    /// The null check comes first, so asking about an empty slot doesn't create the extra layer.
    /// </summary>
    internal bool IsWorn(SkinData<T> skin) => skin.Mesh is not null && Wardrobe.Get(PlaceOf(skin)) == skin.Mesh;

    protected override void WhenCreated()
    {
        if (InitOnAwake)
            Init();
    }

    private static int IndexOf(T slot) => EnumUtils<T>.GetArrayIndex(slot);

    private static bool IsSlot(int slot) => (uint)slot < (uint)EnumUtils<T>.Values.Length;

    private static string DefaultPlace(int slot) => EnumUtils<T>.Names[slot];

    /// <summary>
    /// The number keeps two skins with one mesh apart, and keeps both off the default's place: for
    /// a value named Hat the default lies in "Hat" and the third skin put on in "Hat #3".
    /// </summary>
    private static string PlaceOf(SkinData<T> skin) => $"{skin.SkinType} #{skin.MeshHashCode}";

    private void AddBones(SceneObject root)
    {
        // The root itself counts as a joint too. Where a name occurs twice, the one visited later
        // wins.
        _boneMap[root.Name] = root.Transform;
        foreach (SceneObject child in root.Children)
            AddBones(child);
    }

    private ModelView AddLayer()
    {
        SceneObject place = Object.AddChild("skins");
        place.Layer = SkinsLayer;
        ModelView skins = place.Add<ModelView>();
        // The new view has no pose of its own; SkinLayer hands it the model's pose and look every
        // frame.
        place.Add<SkinLayer>(layer => (layer.Model, layer.Skins) = (View, skins));
        return skins;
    }

    /// <summary>New wings flap and old ones are forgotten: a pose knows only the joints that its rig found at the start.</summary>
    private void FitPose()
    {
        // Reads the field rather than Wardrobe, so that fitting a pose never creates the layer.
        if (View.Pose is Pose pose)
            pose.Fit(new Rig(View.ShownMeshes.Concat(_layer?.ShownMeshes ?? [])));
    }
}
