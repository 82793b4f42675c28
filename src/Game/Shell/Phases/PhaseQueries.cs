/*
 * Puts three queries into the handbook that read the phase counters from Master and answer in
 * culture-independent text. Each one looks the game up when it is asked, so they can be registered
 * before there is a Container.
 */
using System.Globalization;
using Engine.Composition;
using Engine.Driving;
using Engine.Scenes;

namespace Game.Shell.Phases;

/// <summary>What a playthrough can ask about the phases.</summary>
internal static class PhaseQueries
{
    public static void AddTo(Handbook handbook, GameLoop loop)
    {
        Add("level", "the level being played", master => master.GetCurrentPhaseIndex());
        Add("previous", "the level played before, -1 for none", master => master.GetPreviousPhaseIndex());
        Add("launches", "how often the game was started", master => master.GetAppLaunchAmount());

        // Without a Container in the loop the answer is "none", which stays distinct from the -1
        // of a missing previous level.
        void Add(string name, string about, Func<Master, int> read) =>
            handbook.AddQuery(
                name,
                about,
                _ =>
                    loop.TryGet<Container>() is { } game
                        ? read(game.Resolve<Master>()).ToString(CultureInfo.InvariantCulture)
                        : "none"
            );
    }
}
