namespace Game.Looks.Sounds;

/// <summary>The music, one melody for each place.</summary>
public enum Tune
{
    Menu,
    Battle,
    Boss,
    Horde,
}
