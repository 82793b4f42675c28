using Engine.Input;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Sound;
using Engine.Storage;
using Game.Looks;
using Game.Looks.Sounds;
using Gloomhold;

namespace Game.Shell;

/// <summary>What every scene finds in place: models, motion and sound. With no loudspeaker attached the same code runs silently.</summary>
internal static class Surroundings
{
    /// <summary>Somebody who looks at another window still wants to know that the game is there.</summary>
    private const float VolumeInBackground = 0.2f;

    public static void Install(GameLoop loop, DataFolder data)
    {
        Tweens.Install(loop);
        string cache = data.PathOf("Cache");
        var models = new ModelLibrary(Sculptures.All, new ModelCache(cache));
        loop.Install(models).DeliverIn(loop);
        loop.Hook(GameLoop.Phase.Quitting, 200, models.Dispose);

        GameSounds sounds = loop.Install(new GameSounds(loop.Install(new SoundMixer()), cache));
        loop.Hook(GameLoop.Phase.EndOfFrame, 0, sounds.Tick);
        loop.Hook(GameLoop.Phase.EndOfFrame, 1, () => sounds.Mixer.Volume = HasFocus(loop) ? 1 : VolumeInBackground);
        loop.Install(new AudioManager(sounds, loop.Get<Preferences>()));
        Stage.Of(loop).ButtonPressed.Add(button => sounds.Play(button.CanBeClicked ? Effect.Button : Effect.Refuse));
    }

    private static bool HasFocus(GameLoop loop) => loop.TryGet<InputState>() is not { HasFocus: false };
}
