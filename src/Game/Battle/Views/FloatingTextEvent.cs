using System.Buffers;
using System.Numerics;
using Engine.Motion;
using Game.Battle.Effects;
using Game.Battle.Signals;
using Orix.ClassicPool;
using Toolkit.Texts;

namespace Game.Battle.Views;

/// <summary>How a text flies up.</summary>
/// <param name="prefab">Brings a <see cref="RichTextRef"/>.</param>
/// <param name="yCurve">Its height over its life, from 0 to 1.</param>
public sealed record FloatingTextPreset(EntityView prefab, float duration, Curve yCurve, Gradient colorGradient);

/// <summary>Lets a text fly up.</summary>
public struct FloatingTextEvent : IEventReplicant
{
    public FloatingTextPreset? preset;

    /// <summary>Borrowed from its <see cref="ClassicPool{T}"/>; whoever shows the text gives it back.</summary>
    public ArrayBufferWriter<char>? strBuilder;
    public Vector3 pos;

    /// <summary>Texts with the same one say the same and may share a view.</summary>
    public int? textHashCode;
}

public static class FloatingTextEvent_Extentions
{
    public static ref FloatingTextEvent CreateFrom(this ref FloatingTextEvent text, FloatingTextPreset preset, Vector3 position)
    {
        (text.preset, text.pos) = (preset, position);
        text.strBuilder = ClassicPool<ArrayBufferWriter<char>>.Instance.GetItem();
        text.strBuilder.ResetWrittenCount();
        return ref text;
    }

    public static ref FloatingTextEvent AppendNum(this ref FloatingTextEvent text, float number) =>
        ref text.AppendNum((int)number);

    public static ref FloatingTextEvent AppendNum(this ref FloatingTextEvent text, int number)
    {
        if (text.strBuilder is { } builder)
            RichTextEx.NumberFormatter.AppendShortNum(builder, number);
        text.textHashCode = number;
        return ref text;
    }
}
