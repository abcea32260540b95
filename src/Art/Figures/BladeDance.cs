namespace Orvo.Art;

using System.Numerics;

/// <summary>Arms that hold blades without armour in the way: one, two or four.</summary>
/// <param name="shoulder">the joint on the viewer's right; the other is its mirror</param>
sealed class BladeDance(Arms arms, float facing, Vector2 shoulder)
{
    public void Draw(Vossel vossel, RandomStream random)
    {
        if (vossel.Count >= 4)
        {
            Spread(vossel, new(186, 170), new(132, 196), 48, 190);
            Spread(vossel, new(196, 20), new(150, -40), 72, 230);
        }
        else if (vossel.Count == 2) Spread(vossel, new(184, 176), new(136, 96), 66, 290);
        else
        {
            Vector2 elbow = new(-180 * facing, 176), hand = new(-100 * facing, 262);
            arms.Draw(shoulder * new Vector2(-facing, 1), elbow, hand);
            arms.Rest(elbow, hand);
            if (vossel.DoubleEnded || random.Chance(0.5f)) Hold(vossel, facing, new(186, 170), new(142, 66), 78, 280);
            else Hold(vossel, facing, new(204, 64), new(170, -56), 98, 260);
        }
    }

    void Spread(Vossel vossel, Vector2 elbow, Vector2 hand, float angle, float length)
    {
        Hold(vossel, -1, elbow, hand, angle, length);
        Hold(vossel, 1, elbow, hand, angle, length);
    }

    /// <param name="angle">0 points outwards, 90 up, more over the head</param>
    void Hold(Vossel vossel, float side, Vector2 elbow, Vector2 hand, float angle, float length)
    {
        var mirror = new Vector2(side, 1);
        var degrees = side > 0 ? -angle : 180 + angle;
        arms.Draw(shoulder * mirror, elbow * mirror, hand * mirror);
        vossel.Draw(hand * mirror, degrees, length);
        arms.Grip(hand * mirror, degrees);
    }
}
