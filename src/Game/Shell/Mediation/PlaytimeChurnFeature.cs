/*
 * Adds up real time over all runs and sends an event for each full minute up to
 * MAX_MINUTES_TO_SUBMIT. The total and the last minute sent lie in a KeptCounter, so a later run
 * goes on where the stored record ends. The installer binds the component from a template made in
 * code.
 */
using Engine.Scenes;
using Game.Shell.Composition;
using Game.Shell.Covers;
using Toolkit.Binary;

namespace Game.Shell.Mediation;

/// <summary>Counts the minutes played over all runs, and reports each of the first two hours.</summary>
public sealed class PlaytimeChurnFeature : Component
{
    private const string FILE_NAME = "7xwy57kvebt1m.f";
    private const int MAX_MINUTES_TO_SUBMIT = 120;

    private KeptCounter<Data> _data = null!;
    private bool _isAppLostFocus;

    public float OverallPlaytime => _data.Value.overallPlaytimeInSeconds;

    protected override void WhenCreated() => _data = new KeptCounter<Data>(Loop, FILE_NAME);

    protected override void WhenFocusChanged(bool hasFocus) => _isAppLostFocus = !hasFocus;

    protected override void EveryFrame()
    {
        // Time without focus or behind the first loading screen isn't played time.
        if (_isAppLostFocus || FirstLoadScreen.HasInstance)
            return;
        ref Data data = ref _data.Value;
        int before = (int)(data.overallPlaytimeInSeconds / 60);
        data.overallPlaytimeInSeconds += Clock.RealDelta;
        int now = (int)(data.overallPlaytimeInSeconds / 60);
        // Going from 59.9 to 60.1 seconds turns 0 into 1 and passes; most frames end here, without
        // an event or a write.
        if (now == before)
            return;
        // A long frame may cross several minutes. With 118 sent and 121 reached, 119 and 120 are
        // reported; after that the loop finds nothing to send, though the total is still saved
        // each minute.
        int submitted = Math.Min(now, MAX_MINUTES_TO_SUBMIT);
        for (int minute = data.lastSubmitedMinute + 1; minute <= submitted; minute++)
            NetworkMediator.TrackEvent($"PlaytimeChurn:{minute}");
        data.lastSubmitedMinute = submitted;
        _data.Save();
    }

    [Serializable]
    [StoredAs("PlaytimeChurnFeature+Data")]
    public record struct Data
    {
        public float overallPlaytimeInSeconds;
        public int lastSubmitedMinute;
    }
}

internal sealed class PlaytimeChurnInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings() =>
        BindFromNewPrefab<PlaytimeChurnFeature>(new Template("Playtime", root => root.Add<PlaytimeChurnFeature>()));
}
