using Engine.Motion;

namespace Toolkit.LocalEvents.Reactions;

public sealed partial class LES_MaterialProperty
{
    /// <summary>A curve that one property follows.</summary>
    public sealed record MaterialPropertyEffect(string EffectName, string MatPropertyName, Curve FloatCurve)
    {
        public float Duration => FloatCurve.LastTime;
        public int PropertyHashID { get; } =
            ModelProperties.Find(MatPropertyName) is >= 0 and var id
                ? id
                : throw new ArgumentException($"The effect '{EffectName}' names no property of a model: '{MatPropertyName}'.");
    }

    /// <summary>The event that follows an effect, and where it is raised.</summary>
    public readonly record struct EventOnEnd(LESDoEventSelector? DoEventOnEnd, LESAggregator? LesAggregator)
    {
        public void Invoke()
        {
            if (LesAggregator is not null)
                DoEventOnEnd?.DoEvent(LesAggregator, oneCallPerFrame: true);
        }
    }

    /// <summary>One run of an effect over a group of models; its time goes from 0 to 1.</summary>
    private record struct DoEffectContainer(
        int GenId,
        CustomRenderer[] Renderers,
        MaterialPropertyEffect Effect,
        EventOnEnd EventOnEnd
    )
    {
        private float _t;

        /// <summary>Later effects have taken all its models over.</summary>
        public readonly bool IsDisplaced
        {
            get
            {
                foreach (CustomRenderer renderer in Renderers)
                    if (renderer.IsOwner(Effect.PropertyHashID, GenId))
                        return false;
                return true;
            }
        }

        /// <summary>Writes the value of this moment and moves on. True once the last one is written.</summary>
        public bool DoUpdate(float delta)
        {
            bool isOver = _t >= 1 || Effect.Duration <= 0;
            if (!Write(isOver ? 1 : _t))
                return false;
            if (!isOver)
                _t += delta / Effect.Duration;
            return isOver;
        }

        /// <summary>False if no model took the value.</summary>
        public readonly bool Write(float time)
        {
            bool hasWritten = false;
            float value = Effect.FloatCurve.At(Effect.Duration * time);
            foreach (CustomRenderer renderer in Renderers)
            {
                if (!renderer.IsAllowWrite || !renderer.IsOwner(Effect.PropertyHashID, GenId))
                    continue;
                renderer.SetFloat(Effect.PropertyHashID, value);
                hasWritten = true;
            }
            return hasWritten;
        }
    }
}
