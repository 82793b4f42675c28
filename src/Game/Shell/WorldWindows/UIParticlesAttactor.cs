using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Effects;
using Toolkit.Windows;

namespace Game.Shell.WorldWindows;

/// <summary>Makes its place the goal of flying pictures for as long as its window is open.</summary>
public sealed class UIParticlesAttactor : Component, IWindowOpeningHandler, IWindowClosedHandler
{
    public ParticlesAttactorType Type { get; set; }

    public void OnOpening() => ParticleAttractor.TryAddAttractor(this);

    public void OnClosed() => ParticleAttractor.TryRemoveAttractor(this);

    /// <summary>Each burst calls back when its own first picture is here, or when it ends before that.</summary>
    public void SetParticleSystem(IAttractableParticle particle, Action? onDone, bool setParent)
    {
        if (setParent && Object.Parent is { } parent)
            particle.SetParent(parent.Transform);
        particle.SetAttractor(Object.Require<Rect>());
        particle.Particle.WhenArrived += onDone;
    }

    /// <summary>Tells in which part of the interface an attractor lies.</summary>
    public static string GetCanvasName(UIParticlesAttactor attractor) =>
        attractor.Object.GetInParents<Canvas>()?.Object.Name ?? "";

    protected override void WhenDestroyed() => ParticleAttractor.TryRemoveAttractor(this);
}
