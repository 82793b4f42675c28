using Engine.Scenes;
using Game.Battle.Cameras;

namespace Game.Merge.Board;

/// <summary>Marks the camera that looks at the board.</summary>
public sealed class MergeCamera : Component
{
    public static MergeCamera? Instance =>
        GameLoop.Current.TryGet<MergeCamera>() is { IsDestroyed: false } standing ? standing : null;

    protected override void WhenCreated() => Loop.Install(this);
}

/// <summary>Shows hints over the picture of the board, while there are any.</summary>
public sealed class MergeHintCamera : Component
{
    public static MergeHintCamera? Instance =>
        GameLoop.Current.TryGet<MergeHintCamera>() is { IsDestroyed: false } standing ? standing : null;

    public HintCamera HintCamera { get; set; } = null!;

    public void EnableCamera(bool isEnabled) => HintCamera.Object.ActiveSelf = isEnabled;

    protected override void WhenCreated() => Loop.Install(this);
}

/// <summary>Marks the canvas that lies on the board.</summary>
public sealed class MergeWorldCanvas : Component;
