/*
 * Sets the rot of tagged entities from the main camera's rotation on every run, as it is for one
 * tag and with a half turn for the other; with no main camera, both leave rot as it was.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Places;

namespace Game.Battle.Animations;

public sealed class AsCameraRotateTagSystem(World world, GameLoop loop) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _facing = world.Filter<AsCameraRotateTag>().With<TRS>().Build();

    public void Run()
    {
        if (Visuals.Of(loop).MainCamera is not { } camera)
            return;
        Quaternion rotation = camera.Transform.Rotation;
        foreach (int entity in _facing)
            _places.Get(entity).rot = rotation;
    }
}

public sealed class BilliboardRotateSystem(World world, GameLoop loop) : ISystem
{
    private static readonly Quaternion s_halfTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _facing = world.Filter<BillboardRotateTag>().With<TRS>().Build();

    public void Run()
    {
        if (Visuals.Of(loop).MainCamera is not { } camera)
            return;
        // The right factor applies first, so the half turn is about the camera's own Y: up stays
        // up, while X and Z are reversed.
        Quaternion rotation = camera.Transform.Rotation * s_halfTurn;
        foreach (int entity in _facing)
            _places.Get(entity).rot = rotation;
    }
}
