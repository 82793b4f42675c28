using Engine.Scenes;
using Game.Battle.Cameras;
using Toolkit.Utils;

namespace Game.Merge.Board;

/// <summary>Marks the camera that looks at the board.</summary>
public sealed class MergeCamera : OneInScene<MergeCamera>;

/// <summary>Shows hints over the picture of the board, while there are any.</summary>
public sealed class MergeHintCamera : OneInScene<MergeHintCamera>
{
    public HintCamera HintCamera { get; set; } = null!;

    public void EnableCamera(bool isEnabled) => HintCamera.Object.ActiveSelf = isEnabled;
}

/// <summary>Marks the canvas that lies on the board.</summary>
public sealed class MergeWorldCanvas : Component;
