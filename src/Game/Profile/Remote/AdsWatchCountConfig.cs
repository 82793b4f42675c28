namespace Game.Profile.Remote;

/// <summary>After how many watched advertisements a mediator that counts them should say so.</summary>
public sealed record AdsWatchCountConfig(int[]? sendAdWatchCountMarkers);
