using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>The usual ways in which an element takes its places.</summary>
internal static class Standings
{
    /// <summary>In a wide window a thing in the round stands so far left of the middle, and the words about it so far right.</summary>
    public const float Aside = 440;

    /// <summary>
    /// Both say all there is to say about the place: anchor, position, and size if it differs.
    /// Called again, it moves the element to new places.
    /// </summary>
    public static Rect Stand(this Rect rect, Action<Rect> tall, Action<Rect> wide, float drop = 0, float growth = 0)
    {
        if (rect.Object.Get<Standing>() is { } known)
            known.Change(tall, wide, drop, growth);
        else
            rect.Object.Add<Standing>(made => made.Change(tall, wide, drop, growth));
        return rect;
    }

    /// <summary>
    /// For what a window in the round says about the thing it shows: above and below it in a tall window, beside it in a wide one.
    /// </summary>
    public static Rect StandBeside(this Rect rect, float tall, float wide) =>
        rect.Stand(stage => stage.At(0, tall), stage => stage.At(Aside, wide));

    /// <summary>All of a tall window, or the words' side of a wide one.</summary>
    public static Rect StandOver(this Rect rect) => rect.Stand(tall => tall.Stretch(), wide => wide.Stretch(left: Aside * 2));

    /// <summary>The same for what belongs to the thing itself, such as rays behind it.</summary>
    public static Rect StandWithThing(this Rect rect, float tall, float wide) =>
        rect.Stand(stage => stage.At(0, tall), stage => stage.At(-Aside, wide));

    /// <summary>For a board with a question: at full size it would hide all that it asks about.</summary>
    public static Rect StandSmaller(this Rect board) =>
        board.Stand(tall => tall.Transform.LocalScale = Vector3.One, wide => wide.Transform.LocalScale = new Vector3(0.8f));
}
