namespace Game.Shell.Popups.Informers;

/// <summary>What a battle banner says, and what some of them show or do besides.</summary>
public interface IDataInformer
{
    string Mess { get; set; }
}

public record struct MessDataInformer(string Mess) : IDataInformer;

public record struct DataWaveComplete(string Mess, int TotalWaves, int WavesCompleted) : IDataInformer;

/// <summary>Wants to know when the banner has gone.</summary>
public interface IClosingDataInformer : IDataInformer
{
    Action? OnClose { get; }
}

public record struct DataWaveIsDestroyed(Action? OnClose, string Mess) : IClosingDataInformer;

public record struct DataWaveKillPlayer(Action? OnClose, string Mess) : IClosingDataInformer;
