namespace Game.Menu.Station;

/// <summary>The merge screen of a run has opened.</summary>
public readonly record struct OnMergeOpen;

/// <summary>The player is done with the merge screen of a run.</summary>
public readonly record struct OnMergeClose;

/// <summary>The merge station of a run has closed, and the run goes on.</summary>
public readonly record struct MergeConstructionEvent_onClose;
