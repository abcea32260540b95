namespace Orvo.Server;

using System.Security.Cryptography;
using System.Text;

/// <summary>Keys that prove who is calling. Each ends with the account's id, so that it can be looked up.</summary>
static class Secret
{
    const int IdLength = 9;

    public static string NewKey(string id) => RandomNumberGenerator.GetHexString(32, lowercase: true) + id;

    /// <summary>The account that a key names; nothing but digits, since it becomes a file name.</summary>
    public static string? IdOf(string key) =>
        key.Length == 32 + IdLength && IsId(key[32..]) ? key[32..] : null;

    public static bool IsId(string text) => text.Length == IdLength && text.All(char.IsAsciiDigit);

    public static string Hash(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    public static bool Fits(string key, string hash) =>
        hash != "" && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(Hash(key)), Encoding.ASCII.GetBytes(hash));

    /// <summary>For passwords, which people choose: slow on purpose.</summary>
    public static string HashPassword(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return Convert.ToHexString(salt) + ":" + Convert.ToHexString(Stretch(password, salt));
    }

    public static bool PasswordFits(string password, string hash) =>
        hash.Split(':') is [var salt, var stretched]
        && CryptographicOperations.FixedTimeEquals(Stretch(password, Convert.FromHexString(salt)), Convert.FromHexString(stretched));

    static byte[] Stretch(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, 100_000, HashAlgorithmName.SHA256, 32);
}
