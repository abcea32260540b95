namespace Orvo.Network;

/// <summary>The parts of the server's address that come with the program, each in pieces.</summary>
public sealed class ConstantData
{
    /// <summary>The plain base, with scheme and host.</summary>
    public string[]? afd = [];

    /// <summary>The secure base.</summary>
    public string[]? asd = [];

    /// <summary>The directory.</summary>
    public string[]? add = [];

    public string Fqdn => string.Concat(afd ?? []);

    public string Sfqdn => string.Concat(asd ?? []);

    public string Dir => string.Concat(add ?? []);

    /// <summary>One address for plain and secure calls.</summary>
    public static ConstantData Of(string address)
    {
        string[] whole = [address.EndsWith('/') ? address : address + '/'];
        return new ConstantData { afd = whole, asd = whole };
    }
}
