using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks.Sounds;
using Toolkit.Utils;

namespace Game.Menu.Customize;

/// <summary>What a pet does while it keeps somebody company: it hops a little, looks up to the hero, and is simply glad.</summary>
public sealed class PetMood : Component
{
    private const float EntranceTime = 0.5f;
    private const float TurnSpeed = 5;
    private static readonly (float Longest, Mood Then)[] s_moods = [(3, Mood.Rests), (1.4f, Mood.Hops), (2, Mood.LooksUp)];

    /// <summary>Whoever chose it first hears his own click.</summary>
    private const float TimeToSpeak = 0.35f;

    private float _here;
    private float _left;
    private float _turn;
    private float _wantedTurn;

    private enum Mood
    {
        Rests,
        Hops,
        LooksUp,
    }

    /// <summary>The model and what moves it.</summary>
    public Animator Body { get; set; } = null!;

    /// <summary>How far it has to turn to see the hero, in radians.</summary>
    public float ToHero { get; set; }

    /// <summary>The pitch in which it greets who has just chosen it.</summary>
    public float? Voice { get; set; }

    protected override void WhenStarted()
    {
        Vector3 size = Body.Transform.LocalScale;
        Body.Transform.LocalScale = Vector3.Zero;
        Body.Transform.ScaleTo(size, EntranceTime).With(Ease.OutBack);
        Change(Mood.Hops);
    }

    protected override void EveryFrame()
    {
        _here += Clock.Delta;
        if (Voice is { } pitch && _here >= TimeToSpeak)
        {
            Loop.TryGet<GameSounds>()?.Play(Effect.Pet, pitch: pitch);
            Voice = null;
        }
        _turn += (_wantedTurn - _turn) * MathF.Min(Clock.Delta * TurnSpeed, 1);
        Body.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _turn);
        _left -= Clock.Delta;
        if (_left <= 0)
            Change(s_moods.GetOneRandom().Then);
    }

    private void Change(Mood mood)
    {
        _left = s_moods[(int)mood].Longest * float.Lerp(0.6f, 1, Loop.Chance.NextSingle());
        _wantedTurn = mood == Mood.LooksUp ? ToHero : 0;
        Body.SetBool("run", mood == Mood.Hops);
    }
}
