namespace Orvo.Utils;

using System.Text;

/// <summary>The game's cipher. Its initialisation vectors are a text that comes with the program, and that servers know too.</summary>
public sealed class Goosefish : LeChiffrement
{
    /// <summary>The path of that text.</summary>
    public static byte[] r => "Prefab/Network/GoosefishConstantData"u8.ToArray();

    public string T => t;

    protected override string t => Data?.MT ?? "";

    protected override string DefaultKey => Data?.defaultKey ?? "";

    static GoosefishConstantData? Data => World.Current.Templates.Data<GoosefishConstantData>(Encoding.UTF8.GetString(r));

    /// <returns>The enciphered text; empty on any failure.</returns>
    public string E(string d, string? h) => e(d, h);

    /// <returns>The text that <see cref="E"/> has enciphered under this key. Empty on any failure.</returns>
    public string D(string d, string? h) => this.d(d, h);
}
