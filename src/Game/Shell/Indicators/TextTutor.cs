/*
 * Puts one of two hints into its label: index 0 gives the first, any other number the second.
 */
using Engine.Interface;
using Engine.Scenes;

namespace Game.Shell.Indicators;

/// <summary>A hint of two steps.</summary>
public sealed class TextTutor : Component
{
    public Label SwitchableText { get; set; } = null!;

    public void SetText(int indexMessage) =>
        SwitchableText.Text = indexMessage == 0 ? "Buy a part for <sprite=0>" : "Drag it onto its twin";
}
