using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Cameras;
using Toolkit.Routines;

namespace Game.Battle.Puzzles;

/// <summary>Shows a puzzle while the player is at it, and gives the view back when it is done.</summary>
public sealed class PuzzleCamera : Component
{
    /// <summary>Before a hero on his way out by the near door. With more of it he is below the window's edge.</summary>
    private const float MostBeyondHim = 20;

    private LookPoint? _lookPoint;
    private bool _ignoreCollision;
    private bool _isCompleted;

    public required VirtualCamera Camera { get; init; }

    /// <summary>What it shows; left out, whom the game's own camera follows.</summary>
    public Transform? Subject { get; init; }
    public bool DisableWithDelay { get; init; }
    public float OnCompletedDelay { get; init; } = 1;

    public void OnPlayerEnter()
    {
        if (!_ignoreCollision && !_isCompleted)
            SetEnableCamera(true);
    }

    public void OnPlayerExit() => SetEnableCamera(false);

    public void SetEnableCamera(bool isEnabled)
    {
        // From as far away as the player is used to.
        if (isEnabled && _lookPoint?.Object.Get<VirtualCamera>() is { } usual)
            (Camera.Framing, Camera.Nearness, Camera.Priority) = (usual.Framing, usual.Nearness, usual.Priority + 1);
        Camera.Enabled = isEnabled;
    }

    /// <param name="disableCamera">Otherwise it is switched on.</param>
    public void OnCompleted(bool disableCamera, bool enableCollision)
    {
        if (!disableCamera)
        {
            _ignoreCollision = !enableCollision;
            SetEnableCamera(true);
        }
        else if (DisableWithDelay)
            this.DoWait(OnCompletedDelay).ContinueWith(Disable);
        else
            _isCompleted = true;
    }

    public void Disable()
    {
        OnPlayerExit();
        _isCompleted = true;
    }

    protected override void WhenCreated() => SetEnableCamera(false);

    protected override void WhenStarted()
    {
        _lookPoint = LookPoint.Instance;
        (Camera.Target, Camera.LookTarget) = Subject is null
            ? (_lookPoint?.Cache_follow, _lookPoint?.Cache_lookAt)
            : (Subject, Subject);
    }

    protected override void EveryFrame()
    {
        if (_lookPoint?.Cache_follow is { } hero && Camera.Target is { } shown)
            Camera.TargetOffset = new Vector3(0, 0, MathF.Max(hero.Position.Z - MostBeyondHim - shown.Position.Z, 0));
    }
}
