namespace Orvo.Utils;

using System.Globalization;
using System.Text;

/// <summary>A text that can't be read at a glance: each number is a byte, written in binary and combined with a mask by XOR.</summary>
public sealed class GoosefishConstantData
{
    public int[] t1d = [], t2d = [];

    /// <summary>The mask that is combined with each byte.</summary>
    public int m;

    /// <summary>The key for texts without one of their own: 16 digits.</summary>
    public string defaultKey = "";

    public string T1 => a2s(t1d);

    public string T2 => a2s(t2d);

    public string MT => T1 + T2;

    /// <summary>Turns the numbers into their text.</summary>
    /// <exception cref="FormatException">A number has other digits than 0 and 1.</exception>
    public string a2s(int[]? a) =>
        Encoding.UTF8.GetString(Array.ConvertAll(a ?? [], bits => (byte)(Convert.ToInt32(bits.ToString(CultureInfo.InvariantCulture), 2) ^ m)));
}
