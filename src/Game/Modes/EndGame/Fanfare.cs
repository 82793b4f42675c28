using System.Collections;
using Engine.Scenes;
using Game.Looks.Sounds;
using Gloomhold;

namespace Game.Modes.EndGame;

/// <summary>What is heard at the end of a run. It stands alone; then the menu's tune begins under the result and goes on into the menu.</summary>
internal static class Fanfare
{
    private const float Seconds = 2.4f;

    /// <summary>For the state that ends the run to step through.</summary>
    public static IEnumerator Play(GameLoop loop, Effect sound)
    {
        loop.TryGet<GameSounds>()?.Play(sound);
        AudioManager? audio = loop.TryGet<AudioManager>();
        audio?.PlayMusic(play: false);
        yield return new WaitSeconds(Seconds);
        audio?.PlayMusic(play: true);
    }
}
