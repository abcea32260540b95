namespace Orvo.Server;

using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

/// <summary>What the store has signed when it sold a pack.</summary>
sealed record Receipt(string? ProductId, string? DeveloperPayload)
{
    /// <summary>Reads a receipt, if its signature is right. The practice store has no key pair: it signs with the SHA-256 of the text.</summary>
    /// <returns>The receipt; null when the signature is not that of the text, or the text is no receipt.</returns>
    public static Receipt? Verify(string text, string signature)
    {
        if (signature != Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(text))))
            return null;
        try
        {
            return JsonSerializer.Deserialize<Receipt>(text, JsonSerializerOptions.Web);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
