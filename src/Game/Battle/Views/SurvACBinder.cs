using Engine.Diagnostics;
using Engine.Motion;
using Game.Battle.Signals;

namespace Game.Battle.Views;

/// <summary>Names one clip of a <see cref="SurvACBinder"/>.</summary>
public struct AnimBindData
{
    public TextIDProperty id;
}

public enum AnimatorParameter
{
    Float = 1,
    Int = 3,
    Bool = 4,
    Trigger = 9,
}

/// <summary>Which parameter plays an act of the body, and under which name the battle knows it.</summary>
/// <param name="Share">The part of the act that a given duration is meant for: up to the blow, not to the last wobble.</param>
public sealed record SkillClipData(string Id, AnimatorParameter Type, string Parameter, string? Act = null, float Share = 1);

/// <summary>
/// Lets battle data speak of "attack" or "jump" whatever body the creature has. A float parameter is the act's speed.
/// </summary>
public sealed class SurvACBinder(string name, params SkillClipData[] clips)
{
    private readonly Dictionary<ulong, SkillClipData> _idToData = clips.ToDictionary(clip => new TextIDProperty(clip.Id).value);

    public bool TryGetData(ulong id, out SkillClipData? data) => _idToData.TryGetValue(id, out data);

    public void SetupAnim(Animator? animator, ulong id, bool boolValue, float floatValue, bool isDuration)
    {
        if (animator is null || Find(id) is not { } clip)
            return;
        switch (clip.Type)
        {
            case AnimatorParameter.Trigger when boolValue:
                animator.SetTrigger(clip.Parameter);
                break;
            case AnimatorParameter.Trigger:
                animator.ResetTrigger(clip.Parameter);
                break;
            case AnimatorParameter.Bool:
                animator.SetBool(clip.Parameter, boolValue);
                break;
            case AnimatorParameter.Float:
                float speed = isDuration ? SpeedFor(animator, clip, floatValue) : floatValue;
                animator.SetFloat(clip.Parameter, speed);
                if (clip.Act is { } act)
                    animator.SetSpeed(act, speed);
                break;
        }
    }

    /// <summary>The clip's seconds times what its parameter says.</summary>
    public float GetAnimLength(Animator? animator, ulong id)
    {
        if (animator is null || Find(id) is not { } clip)
            return 0;
        float length = clip.Act is { } act ? animator.LengthOf(act) : 0;
        return clip.Type switch
        {
            AnimatorParameter.Float => length * animator.GetFloat(clip.Parameter),
            AnimatorParameter.Int => length * animator.GetInt(clip.Parameter),
            _ => length,
        };
    }

    private static float SpeedFor(Animator animator, SkillClipData clip, float duration) =>
        clip.Act is { } act && duration > 0 ? animator.LengthOf(act) * clip.Share / duration : 1;

    private SkillClipData? Find(ulong id)
    {
        if (!TryGetData(id, out SkillClipData? clip))
            Log.Error($"{name} doesnt contains field with ID: {id}");
        return clip;
    }
}
