/*
 * Takes a platform from empty to occupied. Idle packs the target it is given into BuilderData and
 * goes to Builder, which aims the camera, moves the target onto the platform and passes straight
 * on to Activated. The base class answers BuildConstruction with nothing, so a further visitor has
 * no effect outside Idle.
 */
using Engine.Scenes;
using Toolkit.States;

namespace BasicConstructionStates;

/// <summary>Who is taken up.</summary>
public sealed record BuilderData(Transform Target) : IPack;

/// <summary>What a platform is up to.</summary>
public abstract class AbaseState(IBasicConstruction owner) : ABaseStateTypal<IBasicConstruction, AbaseState, AbaseState>(owner)
{
    public virtual void OnFrameUpdate() { }

    public virtual void BuildConstruction(Transform target) { }
}

/// <summary>Nobody is there.</summary>
public sealed class Idle(IBasicConstruction owner) : AbaseState(owner)
{
    public override void BuildConstruction(Transform target) => GotoState<Builder>(new BuilderData(target));

    protected override void Enabled() => StateOwner.ActivateConstructionVC(null);
}

public sealed class Builder(IBasicConstruction owner) : AbaseState(owner)
{
    public override void Enable(IPack pack)
    {
        // With any other pack the platform stays in this state, and neither camera nor visitor is
        // touched.
        if (pack is not BuilderData data)
            return;
        StateOwner.ActivateConstructionVC(data.Target);
        StateOwner.PlacePlayerIntoPlatform(data.Target);
        GotoState<Activated>();
    }
}

/// <summary>Somebody stands on the platform.</summary>
public sealed class Activated(IBasicConstruction owner) : AbaseState(owner);

/// <summary>Out of use: it takes nobody up.</summary>
public sealed class Deactivate(IBasicConstruction owner) : AbaseState(owner);
