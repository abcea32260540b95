namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Keeps effects to use them again. A switched-off one is free.</summary>
public sealed class BattleObjectPool : Component
{
    const int Slots = 20;

    readonly List<(string Key, SceneObject Item)> _slots = [];

    /// <summary>That of the running battle.</summary>
    public static BattleObjectPool Instance => World.Current.Find<BattleObjectPool>() ?? throw new InvalidOperationException("There is no battle.");

    /// <summary>A free object of this kind, or a new one. The caller places it and switches it on.</summary>
    /// <param name="path">The template.</param>
    public SceneObject Get(string key, string path)
    {
        foreach (var (known, item) in _slots)
        {
            if (known == key && item.Exists && !item.IsOn)
                return item;
        }

        bool hasRoom = _slots.Count < Slots;
        var made = World.Templates.Copy(path, hasRoom ? World.Find("ObjectPool") : null);
        if (hasRoom)
            _slots.Add((key, made));
        return made;
    }

    protected override void OnCreated() => World.Set(this);
}
