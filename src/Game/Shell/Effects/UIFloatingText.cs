/*
 * Finds the label below the object before the base class looks for the animation, and lets the
 * base play only when there is one to write on.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Effects;

/// <summary>A number that floats up from where something was earned.</summary>
public sealed class UIFloatingText : UIAnimatedObj<UIFloatingText>
{
    private Label? _text;

    public Label Text => _text!;

    protected internal override void OnCreated()
    {
        _text = Object.GetInChildren<Label>();
        base.OnCreated();
    }

    protected internal override void OnActivated()
    {
        if (_text is null)
            Log.Error("No text component");
        else
            base.OnActivated();
    }
}
