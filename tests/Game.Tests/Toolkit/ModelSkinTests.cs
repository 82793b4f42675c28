/*
 * Checks how skins replace or join the default meshes of a model, and how the pose, the bones and
 * the drawing layer follow. The constructor builds a hero whose view holds a default mesh for each
 * of two slots, then adds the skin component under test. Most checks equip or take off meshes and
 * compare what the view shows. A main skin hides the default of its slot, while sub skins leave it
 * visible. The meshes have no geometry, as only their names and bones matter here.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Toolkit.Skins;

namespace Game.Tests.Toolkit;

public sealed class ModelSkinTests
{
    private readonly GameLoop _loop = new();
    private readonly ModelView _view;
    private readonly ModelSkinComponent<Slot> _skin;
    private readonly ModelMesh _head = Mesh("head", "torso", "head", "jaw");
    private readonly ModelMesh _back = Mesh("back", "torso", "back");
    private readonly ModelMesh _wings = Mesh("wings", "torso", "back", "wingL", "wingR");

    public ModelSkinTests()
    {
        SceneObject hero = _loop.Lasting.Create("hero");
        _view = hero.Add<ModelView>();
        _view.Pose = new Pose(new Rig(_head, _back));
        // The view's part names equal the names of Slot's members. Once "Head" is taken from the
        // view, Slot.Head has no default left and refuses a skin.
        _view.Set("Head", _head);
        _view.Set("Back", _back);
        _skin = hero.Add<ModelSkinComponent<Slot>>();
    }

    // The numbers are no places: slots count in their order.
    private enum Slot
    {
        /// <summary>
        /// The index follows the value and not the place in the declaration: Head, 7, has index 0
        /// and Back, 50, has index 1.
        /// </summary>
        Back = 50,
        Head = 7,
    }

    /// <summary>
    /// Chains the bones: each has the one before it as parent, and the first has -1, for none.
    /// Heights are measured from the model's origin, so in "torso", "head", "jaw" they are 1, 2 and
    /// 3.
    /// </summary>
    private static ModelMesh Mesh(string name, params string[] bones) =>
        new(name, [], [], [.. bones.Select((bone, i) => new Bone(bone, i - 1, new Vector3(0, i + 1, 0)))]);

    [Fact]
    public void A_main_skin_stands_in_for_the_default_and_sub_skins_come_on_top()
    {
        ModelMesh hat = Mesh("hat", "head");
        ModelMesh horns = Mesh("horns", "head");
        Assert.Same(_back, _skin.EquipSkin(Slot.Back, _back));
        Assert.Same(_wings, _skin.EquipSkin(Slot.Back, _wings));
        _skin.EquipSkin(0, hat, isSub: true);
        _skin.EquipSkin(0, horns, isSub: true);
        Assert.Equivalent(new[] { _head, _wings, hat, horns }, _view.ShownMeshes, strict: true);
        // A default that comes late, as baked models do, stays hidden all the same.
        _view.Set("Back", null);
        _view.Set("Back", _back);
        Assert.DoesNotContain(_back, _view.ShownMeshes);
        // The default meshes have no wing bones, so a left wing in the rig shows that it was
        // rebuilt with the equipped skin.
        Assert.NotEqual(Rig.None, ((Pose)_view.Pose!).Rig.Wings.Left);

        var worn = new List<ModelMesh>();
        // The second call finds no sub skins at index 1 and, told not to clear, leaves the hat and
        // horns from the first in the list.
        Assert.True(_skin.GetSubRenderers(0, worn) && !_skin.GetSubRenderers(1, worn, clearList: false));
        Assert.Equal([hat, horns], worn);
        _skin.UnequipSubSkinByMesh(hat);
        _skin.UnequipSkin(Slot.Back);
        // Taking off a slot that is already bare must change nothing.
        _skin.UnequipSkin(Slot.Back);
        Assert.Equivalent(new[] { _head, _back, horns }, _view.ShownMeshes, strict: true);
        _skin.EquipSkin(Slot.Head, hat);
        _skin.UnequipAll();
        Assert.Equivalent(new[] { _head, _back }, _view.ShownMeshes, strict: true);
    }

    [Fact]
    public void What_is_no_slot_or_no_skin_changes_nothing()
    {
        var log = new List<LogLine>();
        using IDisposable capture = Log.Capture(log);
        // 3 is neither 7 nor 50, so it names no slot.
        Assert.Null(_skin.EquipSkin((Slot)3, _head));
        Assert.Null(_skin.EquipSkin(Slot.Head, null));
        _skin.UnequipSkin((Slot)3);
        // Index 99 is far past the two slots. The count of shown meshes below proves that no
        // default was hidden.
        _skin.SetDefaultRendererActive(99, false);
        Assert.False(_skin.HasSkin((Slot)3));
        Assert.Equal(2, _view.ShownMeshes.Count());
        Assert.Equal("Trying to set null prefab on -1. Model name hero", log[0].Text);
        _view.Set("Head", null);
        Assert.Null(_skin.EquipSkin(Slot.Head, _head));
        Assert.Equal("Default renderer not found for skinIndex 0. Object name hero, prefab name head", log[^1].Text);
    }

    [Fact]
    public void Each_skin_can_be_taken_off_by_itself_even_if_others_look_the_same()
    {
        ModelMesh horn = Mesh("horn", "head");
        // The same mesh is worn three times, so the mesh alone can't tell these sub skins apart.
        _skin.EquipMultiplySkins([new(Slot.Head, true, horn), new(Slot.Back, true, horn), new(Slot.Head, true, horn)]);
        _skin.EquipSkin(Slot.Back, _wings);
        SkinData<Slot> second = _skin.SubSkins[1];
        SkinData<Slot> wings = _skin.EquipedSkins[1];
        // Takes off just the one on the Back. The two left are both on the Head, so the hash code
        // belongs to the worn skin and not to its mesh.
        _skin.UnequipSubSkinByMeshHashcode(second.MeshHashCode);
        // Already off, so this must not take another of the same look with it.
        second.Unequip();
        // Only indexes 0 and 1 are left, so 2 is out of range and is ignored.
        _skin.UnequipSubSkinByIndex(2);
        Assert.Equal([Slot.Head, Slot.Head], _skin.SubSkins.Select(worn => worn.SkinType));
        _skin.UnequipSubSkinByIndex(0);
        Assert.True(_skin.HasSubSkin(horn));
        _skin.SubSkins[0].Unequip();
        Assert.False(_skin.HasSubSkin(horn));

        _skin.EquipSkin(Slot.Back, _back);
        // This handle is out of date, since _back has taken the slot. It must not take off its
        // successor.
        wings.Unequip();
        Assert.True(_skin.HasSkin(Slot.Back));
        _skin.EquipedSkins[1].Unequip();
        // A bare slot keeps its entry in EquipedSkins, with -1 as its hash code.
        Assert.Equal((false, -1), (_skin.HasSkin(Slot.Back), _skin.EquipedSkins[1].MeshHashCode));
        Assert.Equivalent(new[] { _head, _back }, _view.ShownMeshes, strict: true);
    }

    [Fact]
    public void Skins_on_a_layer_of_their_own_share_the_pose_and_the_light()
    {
        (_skin.OverrideLayer, _skin.SkinsLayer) = (true, 5);
        _skin.EquipSkin(Slot.Back, _wings);
        _view.Look.Dissolve = 0.5f;
        _loop.RunFrame(0.02f);
        // Main skins go to a view of their own on a single child object, which carries the layer.
        ModelView skins = Assert.Single(_skin.Object.Children).Require<ModelView>();
        Assert.Equal((5, _view.Look, _view.Pose), (skins.Object.Layer, skins.Look, skins.Pose));
        Assert.Equal([_wings], skins.ShownMeshes);
        Assert.Equal([_head], _view.ShownMeshes);
        // The wings are drawn by the child, yet their bones are in the one pose that both views
        // share.
        Assert.NotEqual(Rig.None, ((Pose)_view.Pose!).Rig.Wings.Left);
        _skin.UnequipAll();
        Assert.Empty(skins.ShownMeshes);
    }

    [Fact]
    public void A_mesh_finds_the_slot_that_moves_the_same_joints()
    {
        string[] Names(int count) => [.. Enumerable.Range(0, count).Select(i => $"b{i}")];
        // The score is the mean of two shares: joints in common out of the skin's, and out of the
        // slot's. The wings share 2 of 4 with the back's 2, which makes 0.75. With the head they
        // share 1 of 4 and 1 of 3, about 0.29.
        Assert.True(_skin.TryGetMostBoneMatches(_wings, out Slot slot));
        Assert.Equal(Slot.Back, slot);
        // 8 of its 10 joints are among the head's 16: 0.65. The back shares 9 of 10 but has 30, which makes 0.6.
        _view.Set("Head", Mesh("head", Names(16)));
        _view.Set("Back", Mesh("back", [.. Names(8), "x", .. Names(21).Select(name => $"{name}y")]));
        Assert.True(_skin.TryGetMostBoneMatches(Mesh("skin", [.. Names(8), "x", "z"]), out slot));
        Assert.Equal(Slot.Head, slot);
        // With no joint in common there is no best slot, and the answer is false.
        Assert.False(_skin.TryGetMostBoneMatches(Mesh("skin", "nowhere"), out _));
    }

    [Fact]
    public void What_hangs_on_a_bone_follows_it_through_a_change_of_parts()
    {
        // No mesh worn so far has this bone.
        Assert.False(_skin.TryGetBoneTransform("wingL", out _));
        Assert.True(_skin.TryGetBoneTransform("jaw", out Transform? jaw));
        Assert.True(_skin.TryGetBoneTransform("jaw", out Transform? same));
        Assert.Same(jaw, same);
        SceneObject bones = _skin.Object.AddChild("bones");
        SceneObject tail = bones.AddChild("spine").AddChild("tail");
        // With a RootBone set, bones are looked up among the scene objects below it, at any depth,
        // and the object's own transform is returned.
        var other = _skin.Object.Add<ModelSkinComponent<Slot>>(skin => skin.RootBone = bones.Transform);
        Assert.True(other.TryGetBoneTransform("tail", out Transform? placed) && placed == tail.Transform);
        _skin.Transform.LocalScale = new Vector3(2);
        // The jaw's transform was handed out before this change of parts and must go on following
        // the bone.
        _skin.EquipSkin(Slot.Back, _wings);
        var pose = (Pose)_view.Pose!;
        pose.Turn(pose.Rig.Head, 90);
        // The head sits at 2 and the jaw 1 from it. Turned to the front and stretched, that 1
        // becomes 1.5 along Z, and the hero's scale doubles (0, 2, 1.5) to (0, 4, 3).
        pose.Stretch(pose.Rig.Head, 1.5f);
        _loop.RunFrame(0.02f);
        // The jaw rests one above the head, at 2; nodding by 90 degrees brings it to the front, stretched by half.
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 4, 3), jaw.Position), 1e-4f);
        // The nod that turns up into front also turns front into down.
        Assert.Equal(0, Vector3.Distance(-Vector3.UnitY, jaw.Forward), 1e-4f);
    }
}
