namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Skills with a show of their own.</summary>
public sealed partial class BattleEffectManager
{
    /// <summary>How far a card is thrown back.</summary>
    const float PushDistance = 0.45f;

    const int RIZIZOVO_LAUNCH_INIT_COUNT = 19;

    /// <summary>The name of the backdrop behind the siege platform, on its card.</summary>
    internal const string StationSky = "RizizovoBg";

    /// <summary>The size of the backdrop, which stays within the card's frame.</summary>
    static readonly Vector2 SkySize = new(0.76f, 0.9f);

    /// <summary>The steps that it takes back and home again, for each speed of the replay.</summary>
    static readonly int[] PushFrames = [5, 4, 3, 2], ReturnFrames = [20, 18, 16, 12];

    static readonly Vector3 RIZIZOVO_STANBY_SCALE = new(2.14f, 1.5f, 1), RIZIZOVO_BG_POS = new(1.2f, 0.85f, 1);

    /// <summary>A leader raises a whole side, or falls. The light ends by itself.</summary>
    /// <param name="way">"Up" or "Down".</param>
    public void ShowLeaderMark(int side, string way) =>
        World.Templates.Copy($"{LEADER_SKILL_EFFECT_PATH}{way}", BattleBoard.GroupOf(side)).LocalPosition =
            CardPlace.OnStage(side, LEADER_SKILL_EFFECT_POS[side]);

    /// <summary>Shows that one card rules: it rises, and all others lose heart.</summary>
    void KravoltAshkarnMaster(SkillUse skill)
    {
        foreach (var card in CardsOf(skill.Targets))
        {
            if (card.unitID == skill.Unit)
                PowerUpEffectProc(card);
            else
                PlayEffectFunc(card, "SkillDownDefence", newObject: false);
        }
    }

    /// <summary>A grudge does to the others what a ruler does.</summary>
    void GludgeOfRevenge(SkillUse skill) => KravoltAshkarnMaster(skill);

    /// <summary>The master raises all whom he teaches.</summary>
    void PindrelGrandMaster(SkillUse skill) => Array.ForEach(CardsOf(skill.Targets), PowerUpEffectProc);

    /// <summary>The siege platform takes its place before the card and waits for the order to fire.</summary>
    void MervolkTheMerciless(SkillUse skill)
    {
        foreach (var card in CardsOf(skill.Targets))
            StandBy(card, skill);
    }

    void StandBy(BattleCard card, SkillUse skill)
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
            SetUpStation(card);
            Note($"MERVOLK MERCILESS LAUNCH COUNT {bMgr.SkillInfoList.ElementAtOrDefault(skill.Skill)?.Level}{RIZIZOVO_LAUNCH_INIT_COUNT}");
            StartRoutine(AutoMethod(platform, () => platform.Live?.Play("RizizovoStanby")));
            return;
        }

        if (card.mervolk_rizizovo_count > 0)
            platform.Object.LocalPosition = effectDic["RizizovoSet"];
        Note($"<color=lime>MERVOLK STANBY {card.mervolk_rizizovo_count}</color>");
        platform.Object.IsActive = true;
        platform.Play("RizizovoStanby");
        card.mervolk_rizizovo_count++;
    }

    void SetUpStation(BattleCard card)
    {
        var sky = card.obj_card.Find(StationSky) ?? World.Templates.Copy("Prefab/Battle/CardShadow", card.obj_card);
        var picture = sky.Get<Quad>()!;
        sky.Name = StationSky;
        sky.IsActive = true;
        picture.texture = World.The<Pictures>()["2DImage/Battle/SpriteSheet/Weapon/RizizovoBg"];
        picture.size = SkySize;
        picture.order = 0;
        sky.LocalPosition = effectDic["RizizovoBg"];
        sky.LocalRotation = Quaternion.Identity;
        sky.LocalScale = RIZIZOVO_BG_POS;
        sky.Get<Animator>()!.Play("Show");

        var platform = card.effect_weapon_anim.Object;
        platform.IsActive = true;
        platform.LocalPosition = Vector3.Zero;
        platform.LocalRotation = Quaternion.Identity;
        platform.LocalScale = RIZIZOVO_STANBY_SCALE;
        card.mervolk_rizizovo_count = 1;
    }

    /// <summary>The card is thrown back and returns.</summary>
    public IEnumerator<Wait> ShockPush(BattleCard card)
    {
        card.cardRootCoroutine?.Stop();
        int speed = bMgr.BattleSpeed, back = card.ally_enemy_flag ? -1 : 1;
        var wave = BattleObjectPool.Instance.Get("EfeShockPush", "Prefab/Battle/EfeShockPush");
        wave.Position = CardPlace.InGap(new Vector3(card.obj.Position.X, 0.65f, 1.7f));
        wave.WorldAngles = card.ally_enemy_flag ? new Vector3(0, 180, 0) : new Vector3(30, 0, 0);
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

        void Move(float way)
        {
            card.obj.Position += new Vector3(0, 0, way);
            card.Pushed += way;
        }
    }
}
