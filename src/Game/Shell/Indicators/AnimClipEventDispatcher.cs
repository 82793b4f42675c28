using Toolkit.Observer;

namespace Game.Shell.Indicators;

/// <summary>Passes on what an animation tells along its way.</summary>
public sealed class AnimClipEventDispatcher : EBehaviour
{
    public void OnEventIntType(int type) => DispatchEvent(new ERespond(DispatchedType.PostData, type));

    public void OnClipStart() => DispatchEvent(new ERespond(DispatchedType.Process_Start));

    public void OnClipEnd() => DispatchEvent(new ERespond(DispatchedType.Process_End_Finish));
}
