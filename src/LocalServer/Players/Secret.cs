namespace Orvo.Server;

using System.Security.Cryptography;
using System.Text;

/// <summary>Keys that prove who is calling. Each ends with the account's id, so that it can be looked up.</summary>
static class Secret
{
    const int IdLength = 9, SaltBytes = 16;

    public static string NewKey(string id) => RandomNumberGenerator.GetHexString(32, lowercase: true) + id;

    /// <summary>The id of the account that a key names. It is nothing but digits, since it becomes a file name.</summary>
    public static string? IdOf(string key) =>
        key.Length == 32 + IdLength && IsId(key[32..]) ? key[32..] : null;

    public static bool IsId(string text) => text.Length == IdLength && text.All(char.IsAsciiDigit);

    public static string Hash(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    public static bool Fits(string key, string hash) =>
        hash != "" && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(Hash(key)), Encoding.ASCII.GetBytes(hash));

    /// <summary>Hashes a password. That is slow on purpose, since people choose passwords that can be guessed.</summary>
    public static string HashPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return Convert.ToHexString(salt) + ":" + Convert.ToHexString(Stretch(password, salt));
    }

    public static bool IsHash(string text) => IsHex(text, 2 * SHA256.HashSizeInBytes);

    public static bool IsPasswordHash(string text) => text.Split(':') is [var salt, var stretched] && IsHex(salt, 2 * SaltBytes) && IsHash(stretched);

    /// <summary>Compares a password with its hash. That takes as long without a hash, so that the time tells nobody which accounts there are.</summary>
    public static bool PasswordFits(string password, string hash)
    {
        string[] parts = hash.Split(':');
        byte[] salt = parts.Length == 2 ? Convert.FromHexString(parts[0]) : new byte[SaltBytes];
        string stretched = parts.Length == 2 ? parts[1] : "";
        return CryptographicOperations.FixedTimeEquals(Stretch(password, salt), Convert.FromHexString(stretched));
    }

    static bool IsHex(string text, int length) => text.Length == length && text.All(char.IsAsciiHexDigit);

    static byte[] Stretch(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, 100_000, HashAlgorithmName.SHA256, 32);
}
