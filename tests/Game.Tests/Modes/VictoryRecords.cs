using System.Globalization;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Driving;
using Game.Kinds;
using Game.Modes.Floors.Results;
using Game.Profile.Saves;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>A new player who does what the hand shows, and wins fifteen floors with the bot's help.</summary>
public sealed class VictoryRecords : IDisposable
{
    /// <summary>Longer than anybody needs to look at something.</summary>
    private const float Look = 1.6f;

    private readonly string _to =
        Environment.GetEnvironmentVariable("VICTORY_RECORDS") ?? Path.Combine(Path.GetTempPath(), "gloomhold-victories");
    private readonly bool _isWatched = Environment.GetEnvironmentVariable("VICTORY_PICTURES") is not null;
    private readonly FloorsGame _game;
    private readonly Onlooker? _onlooker;
    private readonly Pupil _pupil;

    public VictoryRecords()
    {
        _game = new FloorsGame(hasLessons: true, hasModels: _isWatched);
        _pupil = new Pupil(_game.Game) { Look = Look };
        _onlooker = _isWatched ? new Onlooker(_game.Game, Path.Combine(_to, "pictures")) : null;
    }

    private Driver Player => _game.Game.Hand;

    public void Dispose()
    {
        _onlooker?.Dispose();
        _game.Dispose();
    }

    /// <summary>
    /// Keeps the player's files in the folder that VICTORY_RECORDS names, for playthroughs (--data): "before-06" stands in the
    /// menu before floor 6, "won-06" has just won it and finds what is new at the next start. With VICTORY_PICTURES set there
    /// is also a picture of all that came up on the way.
    /// </summary>
    [Fact(Explicit = true)]
    public void Players_before_and_after_each_victory()
    {
        using IDisposable silence = Log.Capture([]);
        for (int wins = 0; wins < 15; wins = _game.Player.ActWinLoseAmount.WinAmount)
        {
            string floor = (wins + 1).ToString("00", CultureInfo.InvariantCulture);
            _onlooker?.Chapter = $"before-{floor}";
            VisitMenu();
            if (_game.Game.Scene == "MainMenu")
            {
                new Shopper(_game).Spend();
                _game.Loop.Get<Container>().Resolve<SavesService>().SaveCachedData();
                Keep($"before-{floor}");
                _game.EnterNext();
            }
            _onlooker?.Chapter = $"floor-{floor}";
            Assert.True(_game.Play());
            if (_game.Player.ActWinLoseAmount.WinAmount > wins)
                Keep($"won-{floor}");
            TakeRewards();
        }
        _onlooker?.Chapter = "after";
        VisitMenu();
    }

    private void Keep(string name)
    {
        _game.Game.Run(1);
        _game.Game.KeepFiles(Path.Combine(_to, name));
    }

    /// <summary>The hand may lead into the next battle.</summary>
    private void VisitMenu()
    {
        for (_pupil.VisitMenu(); _game.Game.Scene == "GameSurvivor"; _pupil.VisitMenu())
            _pupil.TryArena();
    }

    private void TakeRewards()
    {
        for (int look = 0; look < 30 && _game.Game.Scene != "MainMenu"; look++)
        {
            Player.Do($"run {Look}");
            if (!UIEvents.IsWindowOpen(Screens3D.WinLose_floors))
                continue;
            var result = _game.Game.Find<WinLose3D>();
            if (UIEvents.IsWindowOpen(Screens3D.CasinoChestReward))
            {
                _onlooker?.Keep("Chest");
                _game.Game.Tap("Chest button");
            }
            else if (
                Array.Find([result.BodySkins.Offer, result.Pets.Offer], offer => offer.BtnContainer.ActiveInHierarchy) is
                { } offer
            )
            {
                _onlooker?.Keep("Offer");
                offer.ClaimAdBtn.Btn.Click();
            }
            else if (result.Claims.X1ClaimBtn.Btn.Object.ActiveInHierarchy)
                Player.Do("tap Claim");
        }
        _game.Game.WaitForMenu();
    }
}
