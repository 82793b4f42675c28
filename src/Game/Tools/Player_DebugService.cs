/*
 * Adds the options that act on the running battle: immortality for the hero, killing the enemies,
 * winning and losing. The battle comes through a provider that may be empty, so it is looked up
 * again at each use and not kept in a field. Immortality is stored only as a tag in the battle's
 * world, where IsImmortal reads it and SetImmortal writes it.
 */
using Engine.Worlds;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Shell.DebugTools;
using Toolkit.Debugging;
using Toolkit.Utils;

namespace Game.Tools;

/// <summary>What helps and hurts in a battle. Outside of one nothing happens.</summary>
internal sealed class Player_DebugService(DataProvider<EcsStartupService> battle, DebugHotButtons buttons) : DebugServiceBase
{
    private readonly FieldRef<bool> _isPlayerImmortal = new(false);

    protected override void OnInitialize()
    {
        _isPlayerImmortal.OnValueChanged = SetImmortal;
        // Each battle has a hero of its own.
        _isPlayerImmortal.GetAction = IsImmortal;
        OptionsBuilder
            .SetCathegory("Player")
            .SetOrder(3)
            .AddField("Immortality", _isPlayerImmortal)
            .AddButton("Kill Enemies", () => battle.Value?.Events.KillAllUnits())
            .AddButton("Win", () => Call(buttons.OnWinCall))
            .AddButton("Lose", () => Call(buttons.OnLoseCall));
    }

    private void Call(Action? end)
    {
        // What a battle left behind must not reach the next one.
        if (battle.HasValue)
            end?.Invoke();
    }

    private bool IsImmortal()
    {
        // The first player found answers for all. Without a battle or a player the switch reads as
        // off.
        if (battle.Value is { } running)
            foreach (int player in running.World.Filter<PlayerMarker>().Build())
                return running.World.Pool<ImmortalTag>().Has(player);
        return false;
    }

    private void SetImmortal(bool isOn)
    {
        // Outside of a battle the change is dropped, not saved up for the next one.
        if (battle.Value is not { World: var world })
            return;
        Pool<ImmortalTag> tags = world.Pool<ImmortalTag>();
        // Covers all entities with the marker. The tag is added only where it is missing, so
        // switching on twice leaves one.
        foreach (int player in world.Filter<PlayerMarker>().Build())
            if (!isOn)
                tags.Remove(player);
            else if (!tags.Has(player))
                tags.Add(player);
    }
}
