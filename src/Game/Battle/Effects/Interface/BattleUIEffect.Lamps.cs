namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;

/// <summary>Lamps on the plates of both names: one for each thing that makes a side stronger. A light flies there from the card that caused it.</summary>
public partial class BattleUIEffect
{
    const float TrailTime = 0.8f, TrailRest = 0.5f, LampDepth = 3;

    /// <summary>By side, the viewer's first.</summary>
    readonly SceneObject[] _lamps = new SceneObject[2];

    /// <summary>Skills that each side has shown.</summary>
    readonly int[] skillInvokeCount = new int[2];

    readonly List<SceneObject> _trails = [];

    void InitializeLamps()
    {
        _lamps[0] = Find("Content/Battle/HUD/NameAlly/Lamp");
        _lamps[1] = Find("Content/Battle/HUD/NameEnemy/Lamp");
        ResetLamps();
    }

    void ResetLamps()
    {
        Array.Clear(skillInvokeCount);
        foreach (var lamp in _lamps.SelectMany(static lamps => lamps.All<Image>()))
            lamp.enabled = false;
        _trails.ForEach(static trail => trail.Destroy());
        _trails.Clear();
    }

    /// <summary>The side's next lamp for skills; null when all are lit.</summary>
    Image? NextSkillLamp(int side) => _lamps[side].Find<Image>($"Skill/Lamp{++skillInvokeCount[side]}");

    /// <summary>Sends the light.</summary>
    /// <param name="card">Null: it comes from the whole side.</param>
    IEnumerator<Wait> SkillTrail(BattleCard? card, int side, Image lamp)
    {
        var camera = Find<Camera>("Main Camera");
        var goal = PlaceOf(lamp, camera);
        var start = card?.obj.Position ?? Find($"3D/Card/{BattleDefine.GROUP_NAME[side]}/Formation_Base").Position with { Y = 0.35f };
        var trail = World.Templates.Copy("Prefab/Battle/SkillTrail");
        _trails.Add(trail);
        trail.Position = start;
        yield return Wait.Step;

        // The viewer's own light swings towards him on its way.
        var way = start - goal;
        if (MathF.Abs(start.X) > 1)
            way *= 1.5f;
        var eye = camera.Object.Position;
        Vector3[] path = side == 0 ? [new(start.X - way.X / 2, eye.Y - 1, eye.Z + 3), goal] : [goal];
        yield return trail.MoveAlong(path, TrailTime, Ease.QuadIn);

        lamp.enabled = true;
        trail.Find("TrailEnd")?.IsActive = true;
        PlaySound("se_battle_trap_shield_01");
        yield return Wait.Seconds(TrailRest);
        trail.Destroy();
        _trails.Remove(trail);
    }

    /// <summary>Where a lamp is seen, as a place in space before the camera.</summary>
    static Vector3 PlaceOf(Image lamp, Camera camera)
    {
        var area = lamp.Object.Above<Canvas>()!.ToPixels(lamp.Object);
        var ray = camera.RayAt(new Vector2(area.MidX, area.MidY));
        return ray.Start + ray.Direction * LampDepth;
    }
}
