namespace Orvo.Gallery;

/// <summary>Shows how things are dragged over places that overlap: each size of card has its own layer of places.</summary>
sealed class SampleGrid : Component
{
    /// <summary>The picture that follows the finger.</summary>
    [At("Dragged")]
    public Image dragged = null!;

    SamplePlace? _from;

    public void Lift(SamplePlace place, Pointer pointer)
    {
        _from = place;
        dragged.sprite = place.card.sprite;
        dragged.Object.Box!.Size = place.Object.Box!.Size;
        dragged.Object.IsActive = true;
        place.card.Object.IsActive = false;
        Open(place.Object.Parent, isOpen: true);
        Follow(pointer);
    }

    public void Follow(Pointer pointer)
    {
        if (_from == null || !Object.Above<Canvas>()!.TryFind(pointer.Pixel, out var point))
            return;
        dragged.Object.Position = point;
    }

    /// <summary>Lets go of the card. The place that was entered last takes it, and gives its own back.</summary>
    public void Drop()
    {
        if (_from == null)
            return;
        var to = dragged.Object.Find<Finger>()!.Areas.LastOrDefault()?.Object.Get<SamplePlace>() ?? _from;
        (to.card.sprite, _from.card.sprite) = (_from.card.sprite, to.card.sprite);
        Open(_from.Object.Parent, isOpen: false);
        dragged.Object.IsActive = false;
        foreach (var place in (SamplePlace[])[to, _from])
            place.card.Object.IsActive = place.card.sprite != null;
        _from = null;
    }

    static void Open(SceneObject? layer, bool isOpen)
    {
        foreach (var area in layer!.All<Area>())
            area.enabled = isOpen;
    }
}
