namespace Orvo.Server;

using System.Text;

/// <summary>What players write to whoever runs this server. Anybody may write, so there is a limit to how often and how much.</summary>
sealed class Inquiries(string path)
{
    const int MostAnHour = 5;
    const long LargestFile = 1 << 20;

    readonly HourlyLimit _limit = new(MostAnHour);

    /// <returns>False when there have been too many.</returns>
    public bool TryKeep(string text, DateTimeOffset now)
    {
        if (_limit.IsReached(now))
            return false;
        using var file = SafeFile.Open(path, FileMode.Append);
        if (file.Length >= LargestFile)
            return false;
        file.Write(Encoding.UTF8.GetBytes(text));
        _limit.Count(now);
        return true;
    }
}
