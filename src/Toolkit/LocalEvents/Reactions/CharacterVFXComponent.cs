using Engine.Diagnostics;
using Engine.Motion;
using Engine.Scenes;
using Orix.Pool;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>
/// Plays particle effects at a character's hands and feet when its clips say so: a moment called <c>_spawnVFX</c> brings
/// the bone as text, the effect as number, and 1 as value if the effect is to stay with the bone.
/// </summary>
public sealed class CharacterVFXComponent : LESCodeEventsListenerBase
{
    public const string SpawnMoment = "_spawnVFX";

    private Transform?[] _bones = [];
    private Animator? _animator;
    private SpawnVFXData? _hitFX;

    public enum Bones
    {
        LHand = 0,
        RHand = 1,
        LLeg = 2,
        RLeg = 3,
        CharRoot = 4,
    }

    public Transform? LHand { get; set; }
    public Transform? RHand { get; set; }
    public Transform? LLeg { get; set; }
    public Transform? RLeg { get; set; }
    public Transform? CharRoot { get; set; }

    /// <summary>Clips and hits name them by their place here.</summary>
    public Template?[] Particles { get; set; } = [];
    public Transform? LastHitFXBone { get; private set; }
    public Transform? LastSpawnFXBone { get; private set; }

    public readonly record struct SpawnVFXData(int BoneID, int EffectID, bool SetParent);

    public static SpawnVFXData ParseVFXData(in Moment moment) =>
        new(
            Enum.TryParse(moment.Text.Replace("_", "", StringComparison.Ordinal), out Bones bone) ? (int)bone : -1,
            moment.Number,
            moment.Value == 1
        );

    public void RunEffect(SpawnVFXData data)
    {
        if ((uint)data.EffectID >= (uint)Particles.Length)
        {
            Log.Warning($"Can't run FX, because effectID:{data.EffectID} is out of arrays bounds");
            return;
        }
        if (GetBoneById(data.BoneID) is not { } bone || Particles[data.EffectID] is not { } particle)
            return;
        Transform? effect = RawFXPool.Instance.UniversalSpawnParticle(particle, bone.Position, bone.Rotation);
        if (data.SetParent)
            effect?.Object.SetParent(bone.Object);
        LastSpawnFXBone = bone;
    }

    /// <summary>Prepares what <see cref="OnRunHitVFX"/> plays, as often as it is called.</summary>
    public void SetHitVFX(SpawnVFXData data) => (_hitFX, LastHitFXBone) = (data, GetBoneById(data.BoneID));

    public void OnRunHitVFX()
    {
        if (_hitFX is { } data)
            RunEffect(data);
    }

    protected override void WhenCreated()
    {
        // In the order of the enumeration.
        _bones = [LHand, RHand, LLeg, RLeg, CharRoot];
        _animator = Object.Get<Animator>();
        if (_animator is not null)
            _animator.Reached += Reach;
    }

    protected override void WhenDestroyed()
    {
        if (_animator is not null)
            _animator.Reached -= Reach;
    }

    private void Reach(Moment moment)
    {
        if (moment.Name == SpawnMoment)
            RunEffect(ParseVFXData(moment));
    }

    private Transform? GetBoneById(int id)
    {
        if ((uint)id < (uint)_bones.Length)
            return _bones[id];
        Log.Warning($"Can't run FX, because boneID:{id} is out of arrays bounds");
        return null;
    }
}
