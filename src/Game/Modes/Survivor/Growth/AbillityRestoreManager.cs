using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Running;
using Game.Hero.Catalogue;
using Game.Hero.Skills;
using Game.Profile.Saves;

namespace Game.Modes.Survivor.Growth;

/// <summary>Offers abilities, the rarer the later the boss, and notes the chosen ones for a run that is broken off.</summary>
public sealed class AbillityRestoreManager(Scene scene, Camera mainCamera, BattlePace pace, SavesService savesService)
    : IInitializable
{
    private const int Offered = 3;

    private RogueLikeScreen _screen = null!;

    /// <summary>A choice was made.</summary>
    public event Action? OnClose;

    private DatabaseAbillities All => DatabaseAbillities.Of(scene.Loop);

    private List<int> Saved => savesService.ActualData.SurvivorData.LvlData.LaunchedPhaseData.PlayerAbillitiesIndex;

    public void Initialize()
    {
        _screen = ChoiceLayouts.Abilities.Create(scene).Require<RogueLikeScreen>();
        // As all windows do, or it would lie over the pause.
        _screen.Object.Require<Canvas>().RenderCamera = mainCamera;
        _screen.Hide();
    }

    /// <summary>Gives a new hero back what it had before the run was broken off. What there isn't any more is left out.</summary>
    public void Restore()
    {
        foreach (int index in Saved.ToArray())
            Give(index);
    }

    /// <param name="progress">How much of the act is done, 0 to 1.</param>
    /// <returns>False if the hero has all of them.</returns>
    public bool Show(float progress)
    {
        int[] free = [.. Enumerable.Range(0, All.Content.Count).Except(Saved)];
        scene.Loop.Chance.Shuffle(free);
        // Of those that are left, the ones nearest to what this boss is worth.
        float wanted = progress * (float)RogueLikeAbbiltyType.Legend;
        int[] offer = [.. free.OrderBy(index => MathF.Abs((float)All.Content[index].Type - wanted)).Take(Offered)];
        if (offer.Length == 0)
            return false;
        _screen.Show(
            offer,
            index =>
            {
                Saved.Add(index);
                Give(index);
                if (All.GetAbilityByIndex(index) is { } taken)
                    pace.Player?.ShowGift(taken.AbilityName, taken.AbilityDescription);
                OnClose?.Invoke();
            }
        );
        return true;
    }

    /// <summary>The run has ended, and the choice with it.</summary>
    public void Drop() => _screen.Hide();

    private void Give(int index)
    {
        if (pace.Player?.RogueLike is not { } abilities)
            return;
        if (All.GetAbilityByIndex(index) is not { } ability)
        {
            Log.Warning($"There is no ability {index} any more.");
            return;
        }
        abilities.Removed -= Forget;
        abilities.Removed += Forget;
        abilities.AddedAbillity(ability, index);
    }

    private void Forget(int index) => Saved.Remove(index);
}
