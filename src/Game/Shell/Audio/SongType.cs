namespace Game.Shell.Audio;

/// <summary>The sounds of the menus and of a battle's end.</summary>
public enum SongType
{
    Click = 0,
    ItemBuy = 1,
    ItemDown = 2,
    ItemSwitch = 3,
    ItemUp = 4,
    Merge = 5,
    EnemyDeath = 6,
    OpenNewItem = 7,
    LevelWin = 8,
    LevelLose = 9,
}

/// <summary>What the player can switch off. The names are those of the stored preferences.</summary>
public enum SettingsType
{
    Music = 0,
    Sounds = 1,
    Haptic = 2,
}
