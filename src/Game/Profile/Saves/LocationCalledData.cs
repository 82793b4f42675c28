namespace Game.Profile.Saves;

/// <summary>How the running battle was launched.</summary>
public sealed class LocationCalledData
{
    private int _phaseIndex = -1;

    /// <summary>The player chose it afresh; false when the game goes on with it.</summary>
    public bool ColdLaunch { get; set; }

    /// <summary>All survivor acts, in the order of phases.</summary>
    public int[] ActPhaseIndexes { get; set; } = [];

    /// <summary>Which of the acts it is, counted from 1; -1 for another kind of battle.</summary>
    public int ActNr { get; private set; } = -1;

    public int PhaseIndex
    {
        get => _phaseIndex;
        set
        {
            _phaseIndex = value;
            int act = Array.IndexOf(ActPhaseIndexes, value);
            ActNr = act < 0 ? -1 : act + 1;
        }
    }
}
