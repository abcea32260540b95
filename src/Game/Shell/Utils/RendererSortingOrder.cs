/*
 * Writes sortingOrder to the renderer on enabling and whenever an update finds it changed, and
 * puts 0 there on disabling.
 */
namespace Orvo.Utils;

/// <summary>Holds the sorting number of the renderer beside it.</summary>
public sealed class RendererSortingOrder : Component
{
    public int sortingOrder;

    int _prevSortingOrder;

    public int SortingOrder
    {
        get => Renderer.order;
        // Setting _prevSortingOrder too spares OnUpdate a second write.
        set => Renderer.order = sortingOrder = _prevSortingOrder = value;
    }

    SurfaceRenderer Renderer => Object.Get<SurfaceRenderer>()!;

    protected override void OnEnabled() => SortingOrder = sortingOrder;

    /// <summary>
    /// Does nothing when the renderer is missing.
    /// </summary>
    protected override void OnDisabled() => Object.Get<SurfaceRenderer>()?.order = 0;

    protected override void OnUpdate()
    {
        if (sortingOrder != _prevSortingOrder)
            SortingOrder = sortingOrder;
    }
}
