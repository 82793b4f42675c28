using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;

namespace Roguelike.MergingConsrtuction;

/// <summary>Puts the hero of a run on show, without the screen of the battle around it.</summary>
public sealed class SimplePlayerPedestal : Component
{
    public SceneObject PlayerContainer { get; set; } = null!;
    public Camera Camera { get; set; } = null!;
    public IReadOnlyList<Canvas> GameItems { get; set; } = [];

    public void Activate(PlayerHero hero)
    {
        Show(true);
        // One that can no longer stand still is put on show all the same.
        Faults.CallEach(hero.OnEndMove);
        hero.Object.SetParent(PlayerContainer);
        hero.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    public void Deactivate() => Show(false);

    /// <summary>With or without a hero on it.</summary>
    public void Show(bool isShown)
    {
        Object.ActiveSelf = Camera.Enabled = isShown;
        foreach (Canvas canvas in GameItems)
            canvas.Enabled = !isShown;
    }
}
