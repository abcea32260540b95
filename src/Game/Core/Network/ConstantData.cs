namespace Orvo.Network;

/// <summary>The parts of the server's address that come with the program, each in pieces.</summary>
public sealed class ConstantData
{
    /// <summary>The pieces of the base for plain calls, with scheme and host.</summary>
    public string[]? afd = [];

    /// <summary>The pieces of the base for secure calls.</summary>
    public string[]? asd = [];

    /// <summary>The pieces of the directory.</summary>
    public string[]? add = [];

    public string Fqdn => string.Concat(afd ?? []);

    public string Sfqdn => string.Concat(asd ?? []);

    public string Dir => string.Concat(add ?? []);

    /// <summary>Takes one address for plain and secure calls.</summary>
    public static ConstantData Of(string address)
    {
        string[] whole = [address.EndsWith('/') ? address : address + '/'];
        return new ConstantData { afd = whole, asd = whole };
    }
}
