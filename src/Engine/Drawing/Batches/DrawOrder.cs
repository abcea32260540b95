namespace Orvo.Engine;

/// <summary>
/// Tells what lies in front of what: first the sorting number counts, then the distance from the camera, far first. Equal ones
/// keep the order of the tree.
/// </summary>
public static class DrawOrder
{
    /// <summary>Makes one number of both. Smaller keys are drawn first.</summary>
    public static ulong Key(int sorting, float distance = 0)
    {
        // The bits of a float sort like a whole number once negative ones are turned round.
        uint bits = BitConverter.SingleToUInt32Bits(distance + 0f);
        bits = (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
        return (ulong)(uint)(sorting ^ int.MinValue) << 32 | ~bits;
    }

    /// <summary>Takes the part of a view that tells distances.</summary>
    public static Vector4 SightOf(in Matrix4x4 view) => new(view.M13, view.M23, view.M33, view.M43);

    /// <summary>Finds how far in front of a camera something lies, along its line of sight.</summary>
    public static float Distance(Vector4 sight, Vector3 position) => Vector4.Dot(sight, new Vector4(position, 1));
}
