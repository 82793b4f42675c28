namespace Game.Looks.Sounds;

/// <summary>
/// Puts sparks that come at once one after another, up a scale. A horde drops them for minutes: then they come slower and
/// softer, and wander up and down.
/// </summary>
internal sealed class SparkRun
{
    /// <summary>Seconds between two, and after how many of silence the scale begins anew.</summary>
    private const double Gap = 0.06;
    private const double Pause = 0.5;

    /// <summary>After so many in a row they are as slow and soft as they get.</summary>
    private const int MostTiring = 25;
    private const float Tiring = 1 / 12f;

    private static readonly int[] s_halfTones = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21];

    private double _last;
    private int _waiting;
    private int _inARow;

    /// <summary>More than one run up the scale never waits.</summary>
    public void Add() => _waiting = Math.Min(_waiting + 1, s_halfTones.Length);

    public bool TryTakeNext(double now, out int halfTones, out float volume)
    {
        (halfTones, volume) = (0, 0);
        double silence = now - _last;
        float weariness = 1 + Math.Min(_inARow, MostTiring) * Tiring;
        if (_waiting == 0 || silence < Gap * weariness)
            return false;
        _waiting--;
        _inARow = silence < Pause ? _inARow + 1 : 0;
        _last = now;
        int top = s_halfTones.Length - 1;
        (halfTones, volume) = (s_halfTones[top - Math.Abs(top - _inARow % (2 * top))], 1 / weariness);
        return true;
    }
}
