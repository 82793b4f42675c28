namespace Game.Hero.Styles;

/// <summary>The place around the hero where a part is worn; a new one takes the old one's place.</summary>
public enum PositionType
{
    LeftTop = 0,
    RightTop = 1,
    LeftBottom = 2,
    RightBottom = 3,
}
