namespace Game.Hero.Roster;

/// <summary>A place in a style's list of parts, whatever the style.</summary>
public enum AbstractPartType
{
    Elem_1 = 0,
    Elem_2 = 1,
    Elem_3 = 2,
    Elem_4 = 3,
}
