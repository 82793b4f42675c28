using Toolkit.Utils;

namespace Game.Kinds;

/// <summary>The mode of a scene, also shown to those outside it.</summary>
public sealed class CurrentGamemode
{
    private readonly DataProvider<CurrentGamemode>? _dataProvider;

    public CurrentGamemode(Gamemode type, DataProvider<CurrentGamemode>? dataProvider = null)
    {
        _dataProvider = dataProvider;
        SetType(type);
    }

    /// <summary>Writing it tells nobody.</summary>
    public Gamemode Type { get; set; }

    public void SetType(Gamemode type)
    {
        Type = type;
        _dataProvider?.SetValue(this);
    }
}
