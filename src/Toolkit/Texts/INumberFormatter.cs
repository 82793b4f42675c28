using System.Buffers;

namespace Toolkit.Texts;

/// <summary>How many decimals a short number keeps.</summary>
public enum ShortNumFormat
{
    Truncate = 0,
    OneDecimal = 1,
    TwoDecimal = 2,
    ThreeDecimal = 3,
}

/// <summary>Writes numbers for the player to read, without making strings.</summary>
public interface INumberFormatter
{
    /// <summary>Large numbers get a suffix in place of their last digits.</summary>
    void AppendShortNum(ArrayBufferWriter<char> text, double number, ShortNumFormat? format = null);

    void Append(ArrayBufferWriter<char> text, double number);
}
