namespace Orvo.Art;

using System.Globalization;

/// <summary>A pose: how somebody stands in the picture and what the arms do. <c>assets/Art/poses.txt</c> has them all, and their grammar.</summary>
/// <param name="Lean">The degrees by which the whole body leans.</param>
/// <param name="Nod">The degrees by which the head nods on it.</param>
/// <param name="Shift">The way by which the figure is moved on its card.</param>
sealed record Pose(float Lean, float Nod, Vector2 Shift, float Zoom, Arm[] Arms)
{
    static readonly Lazy<Dictionary<string, Pose>> all = new(Read);

    /// <summary>Finds the poses called name-1, name-2 and so on.</summary>
    public static Pose[] Called(string name) => [.. all.Value.Where(pose => pose.Key[..pose.Key.LastIndexOf('-')] == name).Select(pose => pose.Value)];

    /// <summary>Turns the pose. It is written for somebody who looks to the viewer's right.</summary>
    public Pose Facing(float facing) => facing > 0 ? this : new(-Lean, -Nod, Shift with { X = -Shift.X }, Zoom, [.. Arms.Select(arm => arm.Mirrored)]);

    /// <summary>Gives a pose of one arm a second, on the other side.</summary>
    public Pose With(Pose free) => Arms.Length > 1 ? this : this with { Arms = [.. free.Facing(-Arms[0].Side).Arms, .. Arms] };

    static Dictionary<string, Pose> Read()
    {
        var poses = new Dictionary<string, Pose>();
        string name = "";
        foreach (string line in Assets.Lines("Art/poses.txt").Where(line => line[0] != '#'))
        {
            string[] words = line.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);
            if (line[0] != ' ')
            {
                name = words[0];
                poses.Add(name, ReadStance(words));
            }
            else
                poses[name] = poses[name] with { Arms = [.. poses[name].Arms, ReadArm(words, poses[name].Arms)] };
        }
        return poses;
    }

    static Pose ReadStance(string[] words)
    {
        string Option(string name, string otherwise) =>
            words.FirstOrDefault(word => word.StartsWith(name + ':', StringComparison.Ordinal))?.Split(':')[1] ?? otherwise;
        return new(Number(Option("lean", "0")), Number(Option("nod", "0")), Point(Option("shift", "0,0")), Number(Option("zoom", "1")), []);
    }

    static Arm ReadArm(string[] words, Arm[] before)
    {
        var arm = new Arm(words[0], Point(words[^3]), Point(words[^2]), Number(words[^1]), words.Contains("flipped"), words.Contains("behind"));
        if (arm.Task != "support")
            return arm;
        var weapon = before[0];
        return arm with { Hand = Vector2.Transform(arm.Hand, weapon.Place), Angle = weapon.Angle + arm.Angle };
    }

    static Vector2 Point(string text) => new(Number(text.Split(',')[0]), Number(text.Split(',')[1]));

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
