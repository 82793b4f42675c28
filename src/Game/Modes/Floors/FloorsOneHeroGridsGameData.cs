using Game.Battle;
using Game.Shell.Phases;

namespace Game.Modes.Floors;

/// <summary>The fight from floor to floor, by one hero with the parts of all its styles.</summary>
public sealed class FloorsOneHeroGridsGameData : ABasePhaseData
{
    public override string __GameScene => YardScene.Name;
    public override bool __IsBattleable => true;
}
