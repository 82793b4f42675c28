/*
 * Turns local events into parameter changes on the animator of the same object. Initialize looks
 * the animator up once; when an event arrives, its container hands that animator to each SetData
 * in turn, which picks the setter by parameter type. An event that comes before the look-up, or on
 * an object without an animator, changes nothing.
 */
using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>
/// No member is 0, so a default SetData, whose type is 0, ends in the warning of
/// ApplyParameterToAnimator.
/// </summary>
public enum AnimatorParameterType
{
    Float = 1,
    Int = 3,
    Bool = 4,
    Trigger = 9,
}

/// <summary>Sets parameters of the object's animator.</summary>
public sealed class LES_Animator : LESListenerBase<AnimatorEventContainer>
{
    private Animator? _animator;

    protected override void OnInitialize() => _animator = Object.Get<Animator>();

    protected override void OnLocalEventRecieved(AnimatorEventContainer container)
    {
        if (_animator is not null)
            container.ApplyParameterToAnimator(_animator);
    }
}

public sealed class AnimatorEventContainer : LESContainerBase
{
    /// <summary>Set in this order.</summary>
    public SetData[] SetParamaters { get; set; } = [];

    public void ApplyParameterToAnimator(Animator animator)
    {
        foreach (SetData data in SetParamaters)
            data.ApplyParameterToAnimator(animator);
    }
}

/// <summary>One parameter and what it becomes; only the value of its own type counts.</summary>
public readonly record struct SetData(string ParameterName, AnimatorParameterType ParameterType)
{
    /// <summary>
    /// Worked out from the name at construction; a with expression that changes ParameterName keeps
    /// the old id.
    /// </summary>
    public int ParameterID { get; } = Animator.Id(ParameterName);
    public int IntValue { get; init; }
    public float FloatValue { get; init; }
    public bool BoolValue { get; init; }

    /// <summary>False takes a trigger back.</summary>
    public bool SetTrigger { get; init; } = true;

    public void ApplyParameterToAnimator(Animator animator)
    {
        switch (ParameterType)
        {
            case AnimatorParameterType.Float:
                animator.SetFloat(ParameterID, FloatValue);
                break;
            case AnimatorParameterType.Int:
                animator.SetInt(ParameterID, IntValue);
                break;
            case AnimatorParameterType.Bool:
                animator.SetBool(ParameterID, BoolValue);
                break;
            // The guard takes only triggers to be set; with SetTrigger false the switch goes on to
            // the next case, which resets the trigger.
            case AnimatorParameterType.Trigger when SetTrigger:
                animator.SetTrigger(ParameterID);
                break;
            case AnimatorParameterType.Trigger:
                animator.ResetTrigger(ParameterID);
                break;
            default:
                Log.Warning($"Not implemented received parameter: {ParameterType}");
                break;
        }
    }
}
