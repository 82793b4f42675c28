using Engine.Interface;
using Engine.Scenes;

namespace Game.Battle.Views;

public abstract class BaseProgressBarScene : Component, IProgressBar
{
    public abstract void SetProgress(float progress);
}

/// <summary>Shows progress by how much of a picture is filled.</summary>
public sealed class UIProgressBarScene : BaseProgressBarScene
{
    public Image FillImage { get; set; } = null!;

    public override void SetProgress(float progress) => FillImage.Fill = Math.Clamp(progress, 0, 1);
}
