namespace Orvo.Apps;

/// <summary>Reads what a message says besides its command.</summary>
public partial class CustomScheme
{
    public sealed class Arguments
    {
        readonly OrderedDictionary<string, string>? _args;

        /// <exception cref="FormatException">A key comes twice: nobody knows which value is meant.</exception>
        public Arguments(MessageUri uri)
        {
            if (uri.Query == null)
                return;
            _args = [];
            foreach (string item in uri.Query.Split('&'))
            {
                string[] parts = item.Split('=');
                if (!_args.TryAdd(parts[0], parts.Length > 1 ? Uri.UnescapeDataString(parts[1]) : ""))
                    throw new FormatException($"it has '{parts[0]}' twice");
            }
        }

        public string? Get(string key) => _args?.GetValueOrDefault(key);

        /// <summary>Lists all arguments in the order of the message. Null when it has none.</summary>
        public IReadOnlyDictionary<string, string>? GetAll() => _args;

        /// <summary>Gets an argument, for handlers that can do nothing without it.</summary>
        /// <exception cref="FormatException">It is missing.</exception>
        internal string Need(string key) => Get(key) ?? throw new FormatException($"'{key}' is missing");

        /// <exception cref="FormatException">It is missing or no whole number.</exception>
        internal int NeedNumber(string key) => Need(key).ParseInt() ?? throw new FormatException($"'{key}' is no whole number");
    }
}
