namespace Game.Battle.Space;

/// <summary>How far above or below something an attack still reaches it.</summary>
public static class EcsPhysicsConstants
{
    public const float BODY_DAMAGE_MAX_Y_DIFF = 5;
    public const float BULLET_DAMAGE_MAX_Y_DIFF = 5;
}
