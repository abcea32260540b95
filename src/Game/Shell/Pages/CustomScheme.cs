namespace Orvo.Apps;

using System.Reflection;

/// <summary>
/// Knows who handles each command of messages of the form <c>vazidav://command/?key=value</c>. The case of commands doesn't matter.
/// </summary>
public sealed partial class CustomScheme
{
    readonly Dictionary<string, Action<Arguments>> _events = [];

    /// <summary>The commands, in small letters.</summary>
    public IReadOnlyCollection<string> Commands => _events.Keys;

    public void AddEvent(string eventName, Action<Arguments> eventDelegate) => _events.Add(eventName.ToLowerInvariant(), eventDelegate);

    /// <summary>Adds a command, handled by the method of an object whose name follows from the command's.</summary>
    public void AddEvent(string host, object instance, NamingConvention.Case namingConvention, string prefix = "")
    {
        string name = prefix + NamingConvention.ApplyNamingConvention(namingConvention, host);
        var method = instance.GetType().GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [typeof(Arguments)]);
        if (method == null)
            World.Current.Log.Error($"{instance.GetType().Name} has no {name} for '{host}'");
        else
            AddEvent(host, method.CreateDelegate<Action<Arguments>>(instance));
    }

    /// <returns>Whether there is such a command.</returns>
    /// <exception cref="FormatException">Something that the command needs is missing or wrong.</exception>
    public bool Execute(MessageUri uri)
    {
        var arguments = new Arguments(uri);
        if (!_events.TryGetValue(uri.Host, out var handle))
        {
            World.Current.Log.Note("message", $"{uri.Host}が見つかりません");
            return false;
        }

        handle(arguments);
        return true;
    }
}
