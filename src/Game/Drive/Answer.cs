namespace Orvo.Drive;

/// <summary>The answer to a command, as one line of JSON.</summary>
sealed class Answer
{
    readonly OrderedDictionary<string, object?> _members = new() { ["ok"] = true };

    public object? this[string name]
    {
        set => _members[name] = value;
    }

    public void Refuse(string reason)
    {
        _members["ok"] = false;
        _members["reason"] = reason;
    }

    public override string ToString() => Json.Write(_members);
}
