using System.Numerics;

namespace Engine.Interface;

/// <summary>A row from left to right, or a column from top to bottom.</summary>
public sealed class LineLayout : Layout
{
    public bool IsColumn { get; set; }

    /// <summary>Children are as wide as the column or as high as the row.</summary>
    public bool FillsAcross { get; set; }

    protected override int Rule => HashCode.Combine(IsColumn, FillsAcross);

    protected override Vector2 Place(IReadOnlyList<Rect> children, Vector2 inner)
    {
        float gap = Along(Spacing);
        float length = gap * Math.Max(children.Count - 1, 0);
        float breadth = 0;
        float parts = 0;
        for (int i = 0; i < children.Count; i++)
        {
            Vector2 size = LeastSize(children[i]);
            length += Along(size);
            breadth = MathF.Max(breadth, Across(size));
            parts += Wish(children[i])?.Flexible ?? 0;
        }
        float left = MathF.Max(Along(inner) - length, 0);
        float share = parts > 0 ? left / parts : 0;
        float at = parts > 0 ? 0 : (Along(inner) - length) * (IsColumn ? 1 - Alignment.Y : Alignment.X);
        for (int i = 0; i < children.Count; i++)
        {
            Vector2 size = LeastSize(children[i]);
            float along = Along(size) + share * (Wish(children[i])?.Flexible ?? 0);
            float across = FillsAcross ? Across(inner) : Across(size);
            float aside = (Across(inner) - across) * (IsColumn ? Alignment.X : 1 - Alignment.Y);
            Put(children[i], Turn(at, aside), Turn(along, across));
            at += along + gap;
        }
        return Turn(length, breadth);
    }

    /// <summary>What takes from the room left over starts from what it asks for, not from what it got last time.</summary>
    private Vector2 LeastSize(Rect child)
    {
        Vector2 size = SizeOf(child);
        return Wish(child) is { Flexible: > 0 } wish ? Turn(Along(wish.PreferredSize), Across(size)) : size;
    }

    private float Along(Vector2 size) => IsColumn ? size.Y : size.X;

    private float Across(Vector2 size) => IsColumn ? size.X : size.Y;

    private Vector2 Turn(float along, float across) => IsColumn ? new Vector2(across, along) : new Vector2(along, across);
}
