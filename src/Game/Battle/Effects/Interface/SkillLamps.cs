namespace Orvo.Battle;

/// <summary>Lamps on a name plate: one for each thing that makes the side stronger. A light flies there from the card that has caused it.</summary>
public sealed class SkillLamps : Component
{
    /// <summary>A lamp glimmers until its light has arrived.</summary>
    const float Glimmer = 0.3f;

    /// <summary>Seconds for which a light flies.</summary>
    const float TrailTime = 0.8f;

    /// <summary>Seconds for which it flashes at its end.</summary>
    const float TrailRest = 0.5f;

    /// <summary>How far before the camera the light flies to a lamp.</summary>
    const float LampDepth = 3;

    /// <summary>The side whose lamps these are; 0 is the viewer's.</summary>
    public int side;

    /// <summary>The light that flies.</summary>
    public SceneObject trail = null!;

    /// <summary>The flash where it arrives.</summary>
    public SceneObject trailEnd = null!;

    /// <summary>The camera that sees the light.</summary>
    public Camera uiCamera = null!;

    [At("Lamp")]
    public SceneObject Lamps = null!;

    /// <summary>Skills that the side has shown.</summary>
    int skillInvokeCount;

    /// <summary>The last lamp that the present panel has lit.</summary>
    Image? lampImage;

    Routine? _flight;

    /// <summary>The panel that is shown has something for this side.</summary>
    public bool IsLit => lampImage != null;

    public void Reset()
    {
        skillInvokeCount = 0;
        foreach (var lamp in Lamps.All<Image>())
            lamp.enabled = false;
    }

    /// <summary>Forgets which lamp the last panel has lit.</summary>
    public void BeginPanel() => lampImage = null;

    public void LightSkill() => Light($"Skill/Lamp{++skillInvokeCount}");

    /// <summary>Lights a lamp. A side may have more skills than lamps: nothing is lit for those.</summary>
    public void Light(string name)
    {
        if (Lamps.Find<Image>(name) is not { } lamp)
            return;
        lampImage = lamp;
        lamp.enabled = true;
        BattleUIEffect.SetAlpha(lamp, Glimmer);
    }

    /// <summary>Sends a light to the lamp that the present panel has lit, if any.</summary>
    /// <param name="card">The card from which it comes. Null: from the whole side.</param>
    public void SendTrail(BattleCard? card)
    {
        if (lampImage == null)
            return;
        _flight?.Stop(); // a hurried panel sends the next light before the last has arrived
        _flight = StartRoutine(SkillTrail(card, lampImage));
    }

    /// <summary>Flies the light. However the flight ends, the lamp is lit and nothing of the light is left.</summary>
    IEnumerator<Wait> SkillTrail(BattleCard? card, Image lamp)
    {
        var start = card?.obj.Position ?? BattleBoard.GroupOf(side).Find("Formation_Base")!.Position with { Y = 0.35f };
        try
        {
            trail.Position = start;
            trail.IsActive = true;
            yield return Wait.Step;
            yield return trail.MoveAlong(PathOf(start, PlaceOf(lamp)), TrailTime, Ease.QuadIn);
            yield return Wait.All(SkillTrailComplete(lamp));
        }
        finally
        {
            BattleUIEffect.SetAlpha(lamp, 1);
            trail.StopTweens();
            trail.IsActive = trailEnd.IsActive = false;
        }
    }

    IEnumerator<Wait> SkillTrailComplete(Image lamp)
    {
        BattleUIEffect.SetAlpha(lamp, 1);
        trailEnd.Position = lamp.Object.Position;
        trailEnd.IsActive = true;
        trailEnd.Get<Animator>()!.Rebind();
        BattleUtil.PlaySound("se_battle_trap_shield_01", BattleUtil.SOUND_TYPE.OTHER);
        yield return Wait.Seconds(TrailRest);
    }

    /// <summary>Finds the way of the light. On the viewer's own side it swings towards him.</summary>
    Vector3[] PathOf(Vector3 start, Vector3 goal)
    {
        if (side != 0)
            return [goal];
        var way = (start - goal) * (MathF.Abs(start.X) > 1 ? 1.5f : 1);
        var eye = uiCamera.Object.Position;
        return [new(start.X - way.X / 2, eye.Y - 1, eye.Z + 3), goal];
    }

    /// <summary>Finds the place in space where the camera sees a lamp.</summary>
    Vector3 PlaceOf(Image lamp)
    {
        var area = lamp.Object.Above<Canvas>()!.ToPixels(lamp.Object);
        var ray = uiCamera.RayAt(new Vector2(area.MidX, area.MidY));
        return ray.Start + ray.Direction * LampDepth;
    }
}
