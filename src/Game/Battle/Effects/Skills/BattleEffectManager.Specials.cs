namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>Skills with a show of their own.</summary>
public sealed partial class BattleEffectManager
{
    /// <summary>How far a card is thrown back, and for each speed of the replay the frames out and home.</summary>
    const float PushDistance = 0.45f;

    static readonly int[] PushFrames = [5, 4, 3, 2], ReturnFrames = [20, 18, 16, 12];

    static readonly Vector3 RIZIZOVO_STANBY_SCALE = new(2.14f, 1.5f, 1), RIZIZOVO_BG_POS = new(1.2f, 0.85f, 1);

    /// <summary>One rules: he rises, everybody else loses heart.</summary>
    void KravoltAshkarnMaster(Json skill, BattleCard[] targets, string? sign)
    {
        int owner = ToInt(skill["unid"]);
        foreach (var card in targets)
        {
            if (card.unitID == owner)
                PowerUpEffectProc(card, sign);
            else
                PlayEffectFunc(card, "SkillDownDefence", newObject: false, sign);
        }
    }

    /// <summary>The siege platform takes its place before the card and waits for the order to fire.</summary>
    void MervolkTheMerciless(BattleCard card)
    {
        var platform = card.effect_weapon_anim;
        if (!platform.Has("RizizovoStanby"))
        {
            // Its bearer has another weapon in hand.
            PlayEffectFunc(card, "RizizovoStanby", newObject: false);
            return;
        }

        if (card.mervolk_rizizovo_count == -1)
        {
            var sky = World.Templates.Copy("Prefab/Battle/CardShadow", card.obj_card);
            var picture = sky.Get<Quad>()!;
            (picture.texture, picture.color, picture.order) = (World.The<Pictures>()["2DImage/Battle/SpriteSheet/Weapon/RizizovoBg"], Color.White, 0);
            (sky.LocalPosition, sky.LocalRotation, sky.LocalScale) = (effectDic["RizizovoBg"], Quaternion.Identity, RIZIZOVO_BG_POS);
            platform.Object.IsActive = true;
            (platform.Object.LocalScale, platform.Object.LocalRotation) = (RIZIZOVO_STANBY_SCALE, Quaternion.Identity);
            card.mervolk_rizizovo_count = 1;
            StartRoutine(StandBy(platform));
            return;
        }

        if (card.mervolk_rizizovo_count > 0)
            platform.Object.LocalPosition = effectDic["RizizovoSet"];
        platform.Play("RizizovoStanby");
        card.mervolk_rizizovo_count++;
    }

    /// <summary>When it has been set up.</summary>
    static IEnumerator<Wait> StandBy(Animator platform)
    {
        while (!HasPlayed(platform))
            yield return Wait.Step;
        platform.Live?.Play("RizizovoStanby");
    }

    /// <summary>The card is thrown back and returns.</summary>
    public IEnumerator<Wait> ShockPush(BattleCard card)
    {
        int speed = bMgr.BattleSpeed, back = card.ally_enemy_flag ? -1 : 1;
        var wave = BattleObjectPool.Instance.Get("EfeShockPush", "Prefab/Battle/EfeShockPush");
        wave.Position = new Vector3(card.obj.Position.X, 0.65f, 1.7f);
        wave.WorldTurn = card.ally_enemy_flag ? new Vector3(0, 180, 0) : new Vector3(30, 0, 0);
        wave.IsActive = true;
        var particles = wave.Get<Particles>();
        particles?.Play();
        StartRoutine(BattleUtil.AutoStop(particles));

        for (int i = 0; i < PushFrames[speed]; i++)
        {
            Move(PushDistance / PushFrames[speed] * back);
            yield return Wait.Step;
        }

        for (int i = 0; i < ReturnFrames[speed]; i++)
        {
            Move(-PushDistance / ReturnFrames[speed] * back);
            yield return Wait.Step;
        }

        void Move(float way) => card.obj.Position += new Vector3(0, 0, way);
    }
}
