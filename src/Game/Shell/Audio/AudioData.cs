/*
 * Lists which effects belong to which SongType; AudioManager goes through the whole list, plays
 * each entry that matches, and uses Standard when it is given no other table.
 */
using Game.Looks.Sounds;
using Game.Shell.Audio;

namespace Gloomhold;

/// <summary>Which sounds belong to what happens. Several of one type are played together.</summary>
public sealed class AudioData(params AudioData.Entry[] data)
{
    /// <summary>
    /// Holds one entry for each SongType; a type without an entry would stay silent, with no
    /// warning.
    /// </summary>
    public static readonly AudioData Standard = new(
        new(SongType.Click, Effect.Button),
        new(SongType.ItemBuy, Effect.Purchase),
        new(SongType.ItemDown, Effect.ItemDown),
        new(SongType.ItemSwitch, Effect.ItemSwitch),
        new(SongType.ItemUp, Effect.ItemUp),
        new(SongType.Merge, Effect.Merge),
        new(SongType.EnemyDeath, Effect.EnemyDeath),
        new(SongType.OpenNewItem, Effect.Unlock),
        new(SongType.LevelWin, Effect.Win),
        new(SongType.LevelLose, Effect.Lose)
    );

    public ReadOnlySpan<Entry> Datas => data;

    public readonly record struct Entry(SongType Type, Effect AudioClip);
}
