using Engine.Interface;
using Engine.Scenes;

namespace Game.Merge.Effects;

/// <summary>A number that floats up from where something was earned.</summary>
public sealed class UIFloatingText : UIAnimatedObj<UIFloatingText>
{
    public Label Text { get; private set; } = null!;

    protected internal override void OnCreated()
    {
        Text = Object.GetInChildren<Label>()!;
        base.OnCreated();
    }
}
