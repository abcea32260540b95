namespace Orvo.MapBase;

/// <summary>The highlight on the cell under a held pointer.</summary>
sealed class MapPieceCursor : Component
{
    const float MAP_CURSOR_HEIGHT_OFFSET = 1;

    public void Show(Vector3 position)
    {
        Object.LocalPosition = position + Vector3.UnitY * MAP_CURSOR_HEIGHT_OFFSET;
        Object.IsActive = true;
    }

    public void Hide() => Object.IsActive = false;
}
