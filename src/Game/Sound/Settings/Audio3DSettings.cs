namespace Ixtrel;

/// <summary>The way in which the sounds of one spatial group are heard from afar. Labels choose it by its name.</summary>
public sealed class Audio3DSettings
{
    public enum ROLLOFF_MODE
    {
        LOGARITHMIC = 0,
        LINEAR = 1,
        CUSTOM = 2,
    }

    public string spatialName = "";
    /// <summary>The share to which a sound is in its place: 0 plays as if it were everywhere.</summary>
    public float spatialBlend = 1;
    public float reverbZoneMix = 1;
    public float dopplerLevel = 1;
    public int spread;
    public ROLLOFF_MODE rolloffMode;
    public float minDistance = 1;
    public float maxDistance = 500;

    // Curves are keys of distance (0 to 1 of the greatest) and value, in order.
    public Vector2[] customRolloffCurve = [new(0, 1), new(1, 0)];
    public Vector2[] spatialBlendCurve = [new(0, 1)];
    public Vector2[] reverbZoneMixCurve = [new(0, 1)];
    public Vector2[] spreadCurve = [new(0, 0)];

    /// <summary>Finds volume and pan for a place, heard from the origin looking along z.</summary>
    internal (float Volume, float Pan) HeardAt(Vector3 position)
    {
        float distance = position.Length(), share = Math.Clamp(distance / maxDistance, 0, 1);
        float blend = spatialBlendCurve.Length >= 2 ? ValueAt(spatialBlendCurve, share) : spatialBlend;
        float volume = rolloffMode switch
        {
            ROLLOFF_MODE.LINEAR => 1 - Math.Clamp((distance - minDistance) / (maxDistance - minDistance), 0, 1),
            ROLLOFF_MODE.CUSTOM => ValueAt(customRolloffCurve, share),
            _ => minDistance / Math.Clamp(distance, minDistance, maxDistance),
        };
        float pan = distance > 0 ? position.X / distance : 0;
        return (float.Lerp(1, volume, blend), pan * blend);
    }

    static float ValueAt(Vector2[] curve, float at)
    {
        int next = Array.FindIndex(curve, key => key.X >= at);
        if (next <= 0)
            return next < 0 ? curve[^1].Y : curve[0].Y;
        var from = curve[next - 1];
        var to = curve[next];
        return float.Lerp(from.Y, to.Y, (at - from.X) / (to.X - from.X));
    }
}
