namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;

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

    /// <summary>Each light has a trail of its own: a hurried panel sends the next before the last has arrived.</summary>
    readonly List<SceneObject> _trails = [];

    void InitializeLamps()
    {
        NamePanelTransform[0] = Find("Content/Battle/HUD/NameAlly/Lamp");
        NamePanelTransform[1] = Find("Content/Battle/HUD/NameEnemy/Lamp");
        ResetLamps();
    }

    void ResetLamps()
    {
        Array.Clear(skillInvokeCount);
        foreach (var lamp in NamePanelTransform.SelectMany(static lamps => lamps.All<Image>()))
            lamp.enabled = false;
        _trails.ForEach(static trail => trail.Destroy());
        _trails.Clear();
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
            if (lampIndex[side])
                StartRoutine(SkillTrail(card, side));
        }
    }

    IEnumerator<Wait> SkillTrail(BattleCard? card, int side)
    {
        var (camera, lamp) = (Find<Camera>("Main Camera"), lampImage[side]!);
        var start = card?.obj.Position ?? Find($"3D/Card/{BattleDefine.GROUP_NAME[side]}/Formation_Base").Position with { Y = 0.35f };
        var trail = World.Templates.Copy("Prefab/Battle/SkillTrail");
        _trails.Add(trail);
        trail.Position = start;
        yield return Wait.Step;

        // The viewer's own light swings towards him on its way.
        var goal = PlaceOf(lamp, camera);
        var way = (start - goal) * (MathF.Abs(start.X) > 1 ? 1.5f : 1);
        var eye = camera.Object.Position;
        Vector3[] path = side == 0 ? [new(start.X - way.X / 2, eye.Y - 1, eye.Z + 3), goal] : [goal];
        yield return trail.MoveAlong(path, TrailTime, Ease.QuadIn);
        yield return Wait.All(SkillTrailComplete(trail, lamp));
    }

    IEnumerator<Wait> SkillTrailComplete(SceneObject trail, Image lamp)
    {
        SetAlpha(lamp, 1);
        var trailEnd = World.Templates.Copy("Prefab/Battle/Hud/TrailEnd", lamp.Object);
        PlaySound("se_battle_trap_shield_01");
        _trails.Add(trailEnd);
        yield return Wait.Seconds(TrailRest);
        trail.Destroy();
        trailEnd.Destroy();
    }

    /// <summary>Where a lamp is seen, as a place in space before the camera.</summary>
    static Vector3 PlaceOf(Image lamp, Camera camera)
    {
        var area = lamp.Object.Above<Canvas>()!.ToPixels(lamp.Object);
        var ray = camera.RayAt(new Vector2(area.MidX, area.MidY));
        return ray.Start + ray.Direction * LampDepth;
    }
}
