namespace Orvo.Server;

using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

/// <summary>Opens the short texts that clients encipher: RC2 over AES, Base64 around each.</summary>
sealed class Cipher(string start)
{
    const int KeyLength = 16;

    readonly byte[] _start = Encoding.ASCII.GetBytes(start);

    /// <summary>Reads the key text that client and server share.</summary>
    public static Cipher Load(string path)
    {
        var data = XDocument.Load(path).Root!;
        int mask = int.Parse(data.Attribute("m")!.Value, CultureInfo.InvariantCulture);
        var bytes = ((string[])["t1d", "t2d"])
            .SelectMany(name => data.Attribute(name)!.Value.Split(','))
            .Select(bits => (byte)(Convert.ToInt32(bits.Trim(), 2) ^ mask));
        return new Cipher(Encoding.UTF8.GetString([.. bytes]));
    }

    /// <summary>The text, or nothing when it was not enciphered under this key.</summary>
    public string Open(string text, string keyText)
    {
        if (keyText.Length < KeyLength)
            return "";
        byte[] key = Encoding.ASCII.GetBytes(keyText[..KeyLength]);
        try
        {
            byte[] inner = Rc2.DecryptCbc(Convert.FromBase64String(text), key, _start.AsSpan(0, 8));
            using var aes = Aes.Create();
            aes.Key = key;
            byte[] bytes = aes.DecryptCbc(Convert.FromBase64String(Trimmed(inner)), _start.AsSpan(0, 16), PaddingMode.None);
            return Trimmed(bytes);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException)
        {
            return "";
        }
    }

    static string Trimmed(byte[] bytes) => Encoding.UTF8.GetString(bytes).TrimEnd('\0');
}
