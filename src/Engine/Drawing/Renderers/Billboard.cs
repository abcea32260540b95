namespace Orvo.Engine;

/// <summary>A picture in space that always faces the camera.</summary>
public sealed class Billboard : Quad
{
    public Billboard() => FacesCamera = true;
}
