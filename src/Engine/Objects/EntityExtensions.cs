namespace Orvo.Engine;

using System.Diagnostics.CodeAnalysis;

public static class EntityExtensions
{
    extension<T>([NotNullWhen(true)] T? entity) where T : Entity
    {
        /// <summary>Tells whether something is there: neither missing nor destroyed. No other test is needed.</summary>
        public bool Exists => entity is { IsDestroyed: false };
    }

    extension<T>(T? entity) where T : Entity
    {
        /// <summary>The thing itself while it exists, else null: <c>card.Live?.Show()</c>.</summary>
        public T? Live => entity is { IsDestroyed: false } ? entity : null;
    }
}
