namespace Orvo.Battle;

/// <summary>Keeps effects to use them again. A switched-off one is free.</summary>
public sealed class BattleObjectPool : Component
{
    const int cacheSize = 20;

    readonly List<BattleObjectCache> objCacheArray = [];

    /// <summary>The pool of the running battle.</summary>
    public static BattleObjectPool Instance => World.Current.Find<BattleObjectPool>() ?? throw new InvalidOperationException("There is no battle.");

    /// <summary>A free object of this kind, or a new one. The caller places it and switches it on.</summary>
    /// <param name="path">The template.</param>
    public SceneObject Get(string key, string path)
    {
        foreach (var (known, item) in objCacheArray)
        {
            if (known == key && item.Exists && !item.IsOn)
                return item;
        }

        bool hasRoom = objCacheArray.Count < cacheSize;
        var made = World.Templates.Copy(path, hasRoom ? World.Find("ObjectPool") : null);
        if (hasRoom)
            objCacheArray.Add(new(key, made));
        return made;
    }

    /// <summary>Forgets its objects; they go with the scene.</summary>
    public void Clear() => objCacheArray.Clear();

    protected override void OnCreated() => World.Set(this);

    readonly record struct BattleObjectCache(string key, SceneObject obj);
}
