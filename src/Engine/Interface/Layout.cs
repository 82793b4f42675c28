using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// Places an object's children by a rule. It acts only when children, sizes or settings changed,
/// so that a tween may play with an element in between.
/// </summary>
public abstract class Layout : Component
{
    private readonly List<Rect> _children = [];
    private int _signature;

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }
    public Vector2 Spacing { get; set; }

    /// <summary>Where the children stand if there is room left: 0,0 lower left, 1,1 upper right.</summary>
    public Vector2 Alignment { get; set; } = new(0.5f);

    /// <summary>Makes this object as large as its children need.</summary>
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }

    /// <summary>Places all children now instead of late in the frame.</summary>
    public void Rebuild()
    {
        Refresh();
        Arrange();
    }

    protected internal override void EveryFrameLate() => Refresh();

    /// <summary>A number that changes with any setting of the rule's own.</summary>
    protected abstract int Rule { get; }

    /// <summary>Places the children within the inner size (without padding) and returns the size they take.</summary>
    protected abstract Vector2 Place(IReadOnlyList<Rect> children, Vector2 inner);

    protected static LayoutElement? Wish(Rect child) => child.Object.Get<LayoutElement>();

    /// <summary>What a child asks for.</summary>
    protected static Vector2 SizeOf(Rect child)
    {
        Vector2 wish = Wish(child)?.PreferredSize ?? Vector2.Zero;
        return new Vector2(wish.X > 0 ? wish.X : child.Size.X, wish.Y > 0 ? wish.Y : child.Size.Y);
    }

    /// <summary>Puts a child into a box given by its upper left corner, seen from that of the padded area, y down.</summary>
    protected void Put(Rect child, Vector2 corner, Vector2 size)
    {
        corner += new Vector2(Padding.X, Padding.W);
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        child.SizeDelta = size;
        child.AnchoredPosition = new Vector2(corner.X + size.X * child.Pivot.X, -corner.Y - size.Y * (1 - child.Pivot.Y));
    }

    private void Refresh()
    {
        _children.Clear();
        for (int i = 0; i < Object.Children.Count; i++)
        {
            SceneObject child = Object.Children[i];
            if (!child.ActiveSelf || child.IsDestroyed || child.Get<Rect>() is not { } rect || Wish(rect) is { IsIgnored: true })
                continue;
            // Inner layouts first: their size decides about this one.
            child.Get<Layout>()?.Refresh();
            _children.Add(rect);
        }
        if (Signature() != _signature)
            Arrange();
    }

    private void Arrange()
    {
        Rect own = Object.Require<Rect>();
        var frame = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        Vector2 taken = Place(_children, own.Size - frame) + frame;
        Vector2 size = new(FitsWidth ? taken.X : own.Size.X, FitsHeight ? taken.Y : own.Size.Y);
        if (size != own.Size)
        {
            own.Resize(size);
            Place(_children, size - frame);
        }
        _signature = Signature();
    }

    private int Signature()
    {
        var hash = new HashCode();
        hash.Add(Object.Require<Rect>().Size);
        hash.Add(Padding);
        hash.Add(Spacing);
        hash.Add(Alignment);
        hash.Add(Rule);
        foreach (Rect child in _children)
        {
            hash.Add(child.Object.Id);
            hash.Add(SizeOf(child));
            hash.Add(Wish(child)?.Flexible ?? 0);
        }
        return hash.ToHashCode();
    }
}
