/*
 * Makes the numbered badges that sit at the corners of board cells. GetIndicator adds one beneath
 * a root turned flat; the caller then places it with SetCell and fades it with Show and Hide.
 */
using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Game.Merge.Board;

/// <summary>Writes numbers onto the cells. It lies flat on the board, so that down on it is towards the player.</summary>
public sealed class MergeUiWorld : Component
{
    private readonly Template _originCellIndicator = new("Number", root => root.Add<CellUiIndicator>());

    /// <summary>
    /// Adds a new indicator on every call and keeps no list, so the caller must hold on to it.
    /// </summary>
    public CellUiIndicator GetIndicator() => _originCellIndicator.AddTo(Object).Require<CellUiIndicator>();

    protected override void WhenCreated() => Transform.LocalRotation = Angles.ToRotation(new Vector3(-90, 0, 0));
}

/// <summary>A number in the corner of a cell.</summary>
public sealed class CellUiIndicator : Component
{
    private const float FadeTime = 0.35f;
    private const float Inset = 0.3f;
    private static readonly TextLook s_number = new(0.5f) { Thickness = 0.08f };

    private ModelView _image = null!;
    private WorldText _indexText = null!;

    public void SetCell(Cell cell)
    {
        Vector3 place = cell.Transform.LocalPosition;
        // Board depth becomes negative height here, as the parent is tilted: a cell at X 1, Z 2
        // gives (0.7, -2.3, 0).
        Transform.LocalPosition = new Vector3(place.X - Inset, -Inset - place.Z, 0);
    }

    public void Show(int number)
    {
        _indexText.Text = number.ToString(CultureInfo.InvariantCulture);
        Fade(1);
    }

    public void Hide() => Fade(0);

    protected override void WhenCreated()
    {
        SceneObject badge = Object.AddChild("Badge");
        // Cancels the parent's tilt of -90 degrees, so the model keeps the board's own upright.
        badge.Transform.LocalRotation = Angles.ToRotation(new Vector3(90, 0, 0));
        _image = badge.Add<Furnishing>(furnishing => furnishing.Model = new ModelKey("merge-badge")).View;
        _indexText = Object.Add<WorldText>(text => text.Look = s_number);
        SetOpacity(0);
    }

    /// <summary>
    /// Starts from the present opacity, so a change of direction halfway doesn't jump.
    /// </summary>
    private void Fade(float opacity) => Tween.Value(_indexText.Tint.A, opacity, FadeTime, SetOpacity).For(this);

    private void SetOpacity(float opacity) => _image.Look.Tint = _indexText.Tint = Colour.White.WithOpacity(opacity);
}
