namespace Orvo.Engine;

using System.Numerics;

/// <summary>A picture in space that always faces the camera.</summary>
public sealed class Billboard : Quad
{
    private protected override Matrix4x4 PlaceIn(DrawView view)
    {
        var place = base.PlaceIn(view);
        if (view.Canvas != null)
            return place;
        var facing = view.CameraPlace;
        facing.X *= new Vector3(place.M11, place.M12, place.M13).Length();
        facing.Y *= new Vector3(place.M21, place.M22, place.M23).Length();
        facing.W = place.W;
        return facing;
    }
}
