namespace Game.Shell.Popups.Inform;

/// <summary>What a message may bring along for its design.</summary>
public interface IDataInformer;

/// <summary>The place whose advertisement is due.</summary>
public sealed record InterstitialInformerData(string placeHolder) : IDataInformer;
