namespace Orvo.Utils;

using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Enciphers short texts, for the server and for this device: AES, then RC2 over its Base64 text, both in CBC mode with zeros
/// at the end. Whatever goes wrong gives the empty text.
/// </summary>
public abstract class LeChiffrement
{
    const int LongestKey = 16, ShortestKey = 8;

    /// <summary>The initialisation vectors: the first 16 characters for AES, the first 8 for RC2.</summary>
    protected abstract string t { get; }

    /// <summary>The key for texts without one of their own.</summary>
    protected abstract string DefaultKey { get; }

    /// <summary>Enciphers with both layers.</summary>
    /// <param name="d">The text.</param>
    /// <param name="h">The key; its first 16 characters count, and fewer are refused.</param>
    protected string e(string d, string? h) => Guard(h, key =>
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return e2(Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(d), Vector(16), PaddingMode.Zeros)), h);
    });

    /// <summary>Enciphers with the second layer alone.</summary>
    protected string e2(string d, string? h) =>
        Guard(h, key => Convert.ToBase64String(Rc2.EncryptCbc(Encoding.UTF8.GetBytes(d), key, Vector(8))));

    /// <summary>Deciphers what <see cref="e"/> has made.</summary>
    protected string d(string d, string? h) => Guard(h, key =>
    {
        string inner = Encoding.ASCII.GetString(WithoutZeros(Rc2.DecryptCbc(Convert.FromBase64String(d), key, Vector(8))));
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(WithoutZeros(aes.DecryptCbc(Convert.FromBase64String(inner), Vector(16), PaddingMode.None)));
    });

    string Guard(string? h, Func<byte[], string> work)
    {
        string key = string.IsNullOrEmpty(h) ? DefaultKey : h;
        if (key.Length < ShortestKey)
            return "";
        try
        {
            return work(Encoding.ASCII.GetBytes(key[..Math.Min(key.Length, LongestKey)]));
        }
        catch (Exception e) when (e is CryptographicException or FormatException or ArgumentException)
        {
            World.Current.Log.Error("A text could not be enciphered or read", e);
            return "";
        }
    }

    byte[] Vector(int length) => t is { } text && text.Length >= length
        ? Encoding.ASCII.GetBytes(text[..length])
        : throw new CryptographicException("The cipher's key text is missing or too short.");

    static ReadOnlySpan<byte> WithoutZeros(byte[] bytes) => bytes.AsSpan().TrimEnd((byte)0);
}
