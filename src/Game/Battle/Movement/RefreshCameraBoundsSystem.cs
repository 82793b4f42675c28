using Engine.Worlds;
using Game.Battle.Space;

namespace Game.Battle.Movement;

public sealed class RefreshCameraBoundsSystem(LevelBoundsService levelBounds) : ISystem
{
    public void Run() => levelBounds.RefreshCameraBounds();
}
