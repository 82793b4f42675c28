using System.Numerics;
using Engine.Sound;
using Game.Looks.Sounds;

namespace Listening;

/// <summary>The sounds of a fight against a crowd, as often as the battle asks for them, with the moments that must get through.</summary>
internal static class Horde
{
    private static readonly (Effect Effect, float PerSecond, float Reach)[] s_crowd =
    [
        (Effect.Hit, 40, 30),
        (Effect.EnemyDeath, 15, 30),
        (Effect.Bite, 12, 5),
        (Effect.ShotSpit, 3, 20),
        (Effect.Lob, 2, 20),
        (Effect.Charge, 1, 20),
        (Effect.Slam, 1, 10),
        (Effect.ShotPop, 6, 2),
        (Effect.ShotLaser, 4, 2),
        (Effect.ShotHeavy, 2, 2),
        (Effect.ShotRocket, 1, 2),
        (Effect.Explosion, 0.7f, 30),
    ];

    // The crowd alone for two seconds, then each cue on its own.
    private static readonly (float At, Effect Effect)[] s_cues =
    [
        (3, Effect.HeavyHit),
        (5, Effect.PickUp),
        (7, Effect.Coin),
        (9, Effect.LevelUp),
        (12, Effect.Warning),
        (14, Effect.Purchase),
        (16, Effect.Win),
    ];

    public static async Task Record(string target)
    {
        // The same run once with the cues and once without, so that their difference can be measured.
        (await Hear(hasCues: true)).Save(target);
        (await Hear(hasCues: false)).Save(target.Replace(".wav", "-crowd.wav", StringComparison.Ordinal));
    }

    public static async Task<WaveFile> Hear(bool hasCues)
    {
        var mixer = new SoundMixer();
        var file = new WaveFile();
        mixer.Start(file);
        var sounds = new GameSounds(mixer);
        await sounds.Prepare();
        var chance = new Random(5);
        sounds.PlayMusic(Tune.Battle);
        const int Rate = 60;
        for (int frame = 0; frame < 20 * Rate; frame++)
        {
            foreach ((Effect effect, float perSecond, float reach) in s_crowd)
                for (float left = perSecond / Rate; left > 0; left--)
                    if (frame > Rate && chance.NextSingle() < MathF.Min(left, 1))
                    {
                        (float sine, float cosine) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
                        sounds.PlayAt(effect, new Vector3(cosine, 0, sine) * reach * MathF.Sqrt(chance.NextSingle()));
                    }
            foreach ((float at, Effect effect) in s_cues)
                if (hasCues && frame == (int)(at * Rate))
                    sounds.Play(effect);
            if (frame > Rate && frame % 4 == 0)
                sounds.PlaySpark();
            sounds.Tick();
            file.Hear(1.0 / Rate);
        }
        return file;
    }
}
