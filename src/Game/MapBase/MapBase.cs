namespace Orvo.MapBase;

/// <summary>A part of a map mode. Parts reach each other through their manager.</summary>
abstract class MapBase<T> : Component where T : MapManager
{
    protected T mapManager { get; private set; } = null!;

    /// <summary>The variables of the page that opened the map.</summary>
    protected MapValues Page => mapManager.MapParams.VariableDic;

    public virtual void Initialize(T manager) => mapManager = manager;
}
