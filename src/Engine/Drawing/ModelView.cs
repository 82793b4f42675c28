using System.Numerics;
using Engine.Sculpting;

namespace Engine.Drawing;

/// <summary>
/// Shows baked models at its object's place. All parts follow one pose, so a part is swapped by showing another mesh in its slot.
/// </summary>
public sealed class ModelView : Visual
{
    private readonly List<Part> _parts = [];
    private readonly List<string> _hidden = [];

    public ModelLook Look = new();

    private record struct Part(string Slot, ModelMesh Mesh, bool IsShown);

    /// <summary>None: the models stand as they were baked.</summary>
    public IPose? Pose { get; set; }

    /// <summary>Puts a mesh in a slot, in place of what was there; none empties it.</summary>
    public void Set(string slot, ModelMesh? mesh)
    {
        int at = _parts.FindIndex(part => part.Slot == slot);
        if (mesh is null)
        {
            if (at >= 0)
                _parts.RemoveAt(at);
        }
        else if (at < 0)
            _parts.Add(new Part(slot, mesh, !_hidden.Contains(slot)));
        else
            _parts[at] = _parts[at] with { Mesh = mesh };
    }

    public ModelMesh? Get(string slot) => _parts.Find(part => part.Slot == slot).Mesh;

    /// <summary>What can be seen of it: the meshes a rig for its pose is made of.</summary>
    public IEnumerable<ModelMesh> ShownMeshes => _parts.Where(part => part.IsShown).Select(part => part.Mesh);

    /// <summary>Hides a slot, or shows it again, whatever mesh comes to lie in it.</summary>
    public void Show(string slot, bool isShown)
    {
        _hidden.Remove(slot);
        if (!isShown)
            _hidden.Add(slot);
        int at = _parts.FindIndex(part => part.Slot == slot);
        if (at >= 0)
            _parts[at] = _parts[at] with { IsShown = isShown };
    }

    public override void Show(View view)
    {
        Matrix4x4 world = Transform.World;
        foreach (ref readonly Part part in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_parts))
            if (part.IsShown && view.Sees(part.Mesh, world))
                view.Add(part.Mesh, world, Look, Pose is null ? -1 : view.AddPose(part.Mesh, Pose));
    }
}
