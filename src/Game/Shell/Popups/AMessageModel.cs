using System.Numerics;
using Engine.Interface;
using Engine.Motion;

namespace Game.Shell.Popups;

/// <summary>A title and a text on a board that shakes as it comes, on the real clock: it must also show up in a pause.</summary>
public abstract class AMessageModel : AbaseModel
{
    private Vector3 _initScale;

    public Label? TitleField { get; set; }
    public Label? MessField { get; set; }
    public float ShakeDuration { get; set; } = 0.25f;
    public float ShakeStrength { get; set; } = 0.15f;

    public override void Init() => _initScale = Transform.LocalScale;

    /// <summary>Lets go of whatever the last message left behind.</summary>
    public virtual void PrepareModel()
    {
        StopTweens();
        Transform.LocalScale = _initScale;
    }

    protected void Shake()
    {
        PrepareModel();
        Transform.ShakeScale(ShakeDuration, ShakeStrength).InRealTime();
    }

    protected void SetTexts(string title, string mess)
    {
        TitleField?.Text = title;
        MessField?.Text = mess;
    }
}
