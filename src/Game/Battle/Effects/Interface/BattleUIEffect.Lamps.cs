namespace Orvo.Battle;

/// <summary>Lamps on the plates of both names: one for each thing that makes a side stronger. A light flies there from the card that caused it.</summary>
public partial class BattleUIEffect
{
    const float TrailTime = 0.8f, TrailRest = 0.5f, LampDepth = 3;

    /// <summary>A lamp glimmers until its light has arrived.</summary>
    const float Glimmer = 0.3f;

    /// <summary>What holds the lamps. All of these go by side, the viewer's first.</summary>
    readonly SceneObject[] NamePanelTransform = new SceneObject[2];

    /// <summary>Skills that each side has shown.</summary>
    readonly int[] skillInvokeCount = new int[2];

    /// <summary>The lamp that was lit last, and whether the panel that is shown has lit it.</summary>
    readonly Image?[] lampImage = new Image?[2];

    readonly bool[] lampIndex = new bool[2];

    /// <summary>The light that flies, the flash where it arrives, and what moves them.</summary>
    readonly SceneObject[] trail = new SceneObject[2], trailEnd = new SceneObject[2];
    readonly Routine?[] _flights = new Routine?[2];

    Camera uiCamera = null!;

    void InitializeLamps()
    {
        uiCamera = Find<Camera>("UiCamera");
        foreach (var (side, name) in (ReadOnlySpan<(int, string)>)[(0, "Ally"), (1, "Enemy")])
        {
            NamePanelTransform[side] = Find($"Content/Battle/HUD/Name{name}/Lamp");
            trail[side] = Find($"SkillTrail/{name}");
            trailEnd[side] = Find($"Effect/{name}/TrailEnd");
        }

        ResetLamps();
    }

    void ResetLamps()
    {
        Array.Clear(skillInvokeCount);
        foreach (var lamp in NamePanelTransform.SelectMany(static lamps => lamps.All<Image>()))
            lamp.enabled = false;
    }

    /// <summary>A side may have more skills than lamps: nothing is lit for those.</summary>
    void Light(int side, string name)
    {
        if (NamePanelTransform[side].Find<Image>(name) is not { } lamp)
            return;
        (lampImage[side], lampIndex[side], lamp.enabled) = (lamp, true, true);
        SetAlpha(lamp, Glimmer);
    }

    /// <param name="card">Null: they come from the whole side.</param>
    void SendTrails(BattleCard? card)
    {
        for (int side = 0; side < lampIndex.Length; side++)
        {
            if (!lampIndex[side])
                continue;
            _flights[side]?.Stop(); // a hurried panel sends the next light before the last has arrived
            _flights[side] = StartRoutine(SkillTrail(card, side));
        }
    }

    /// <summary>However the flight ends, its lamp is lit and nothing of it is left.</summary>
    IEnumerator<Wait> SkillTrail(BattleCard? card, int side)
    {
        var (light, lamp) = (trail[side], lampImage[side]!);
        var start = card?.obj.Position ?? BattleBoard.GroupOf(side).Find("Formation_Base")!.Position with { Y = 0.35f };
        try
        {
            (light.Position, light.IsActive) = (start, true);
            yield return Wait.Step;
            yield return light.MoveAlong(PathOf(side, start, PlaceOf(lamp)), TrailTime, Ease.QuadIn);
            yield return Wait.All(SkillTrailComplete(side, lamp));
        }
        finally
        {
            SetAlpha(lamp, 1);
            light.StopTweens();
            light.IsActive = trailEnd[side].IsActive = false;
        }
    }

    IEnumerator<Wait> SkillTrailComplete(int side, Image lamp)
    {
        SetAlpha(lamp, 1);
        (trailEnd[side].Position, trailEnd[side].IsActive) = (lamp.Object.Position, true);
        trailEnd[side].Get<Animator>()!.Rebind();
        PlaySound("se_battle_trap_shield_01");
        yield return Wait.Seconds(TrailRest);
    }

    /// <summary>The viewer's own light swings towards him on its way.</summary>
    Vector3[] PathOf(int side, Vector3 start, Vector3 goal)
    {
        var way = (start - goal) * (MathF.Abs(start.X) > 1 ? 1.5f : 1);
        var eye = uiCamera.Object.Position;
        return side == 0 ? [new(start.X - way.X / 2, eye.Y - 1, eye.Z + 3), goal] : [goal];
    }

    /// <summary>Where a lamp is seen, as a place in space before the camera.</summary>
    Vector3 PlaceOf(Image lamp)
    {
        var area = lamp.Object.Above<Canvas>()!.ToPixels(lamp.Object);
        var ray = uiCamera.RayAt(new Vector2(area.MidX, area.MidY));
        return ray.Start + ray.Direction * LampDepth;
    }
}
