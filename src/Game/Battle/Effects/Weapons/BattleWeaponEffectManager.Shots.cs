namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Bolts, salvos and missiles. They fly a way each frame, and their <see cref="BattleCollisionBullet"/> brings the results to the target.</summary>
public sealed partial class BattleWeaponEffectManager
{
    const float BLASTER_RANDOM_TIME = 0.5f, SalvoRandomTime = 1;

    /// <summary>How far before the gunner a shot begins; salvos of large guns start further away.</summary>
    const float CARD_BLASTER_DIFF = 0.3f, VEHICLE_BLASTER_DIFF = 0.7f;

    /// <summary>How far the bolts of a salvo are apart at most: one after another, or nearly side by side.</summary>
    const float SalvoLength = 3, AreaLength = 0.7f;

    /// <summary>A salvo that goes through a column flies in file: what was side by side is one behind the other.</summary>
    const float SpearWidth = 0.08f, SpearLength = 2.6f;

    const string GunSound = "se_battle_gun_fire", LaserSound = "se_battle_laser";

    /// <summary>An area salvo is wider, and its bolts are longer.</summary>
    static readonly Vector3 bulletParentScale = new(2, 1, 1), bulletChildScale = new(1, 2, 1);

    float BlasterSpeed => BLASTER_SPEED[bMgr.BattleSpeed];

    IEnumerator<Wait> CommonBlaster(Strike strike)
    {
        yield return Hesitate(BLASTER_RANDOM_TIME);
        var shot = Load(strike, "Prefab/Battle/EffectBlaster");
        shot.Get<Quad>()!.texture = PictureOf(strike.Attacker.Weapon, "BlasterBlue01", "Common_Blaster");
        var way = Aim(shot, strike, CARD_BLASTER_DIFF);
        if (strike.Attacker.Weapon.Has(WeaponTrait.Shield))
            Flourish.Show(strike.Attacker, "Cover", strike.Look.Color);
        shot.Rotate(new Vector3(90, 0, 0));
        PlayWeaponSound(GunSound);
        Fire(shot, strike, way * BlasterSpeed);
    }

    /// <summary>Bolts that overtake each other. Each is seen only between the gun and the target.</summary>
    IEnumerator<Wait> CommonBigBlaster(Strike strike)
    {
        float speed = BlasterSpeed;
        yield return Hesitate(SalvoRandomTime);
        var salvo = Load(strike, "Prefab/Battle/EffectBlasterArea");
        var way = Aim(salvo, strike, VEHICLE_BLASTER_DIFF) * speed;
        var picture = PictureOf(strike.Attacker.Weapon, "BlasterBlue02", "Common_Big_Blaster");
        for (int i = 0; i < salvo.Children.Count; i++)
        {
            var bolt = salvo.Children[i];
            float behind = i == 0 ? 0 : SalvoLength * World.Random.NextSingle();
            bolt.Get<Quad>()!.texture = picture;
            bolt.LocalPosition -= new Vector3(0, 0, behind);
            StartRoutine(MoveBlasterChild(bolt, (MathF.Abs(way.Z) + behind / 7) / 3, strike));
        }

        Fire(salvo, strike, way);
        PlayWeaponSound(LaserSound);
    }

    /// <summary>A broad salvo that sweeps straight down the board. The server has named everybody whom it hits.</summary>
    IEnumerator<Wait> CommonAreaBlaster(Strike strike, bool penetrates)
    {
        var salvo = Load(strike, "Prefab/Battle/EffectBlasterArea", penetrates);
        var picture = PictureOf(strike.Attacker.Weapon, "BlasterBlue02", "Common_Area_Blaster");
        salvo.LocalScale = bulletParentScale;
        foreach (var bolt in salvo.Children)
        {
            bolt.Get<Quad>()!.texture = picture;
            if (penetrates)
                bolt.LocalPosition = new Vector3(SpearWidth * bolt.LocalPosition.X, 0, SpearLength * bolt.LocalPosition.X);
            bolt.LocalPosition += new Vector3(0, 0, Scatter());
            bolt.LocalScale = bulletChildScale;
        }

        var way = new Vector3(0, 0, strike.Target.obj.Position.Z >= strike.Attacker.obj.Position.Z ? 1 : -1);
        Aim(salvo, strike, VEHICLE_BLASTER_DIFF);
        salvo.Rotation = Rotations.Towards(way, Vector3.UnitY);
        PlayWeaponSound(LaserSound);
        Fire(salvo, strike, way * BlasterSpeed);
        yield break;
    }

    IEnumerator<Wait> CommonShoot(Strike strike, Missile missile)
    {
        float speed = missile.Speed ?? BlasterSpeed;
        if (missile.Sound.Length > 0)
            PlayWeaponSound(missile.Sound);
        if (missile.Waits)
            yield return Hesitate(SalvoRandomTime);
        var shot = Load(strike, "Prefab/Battle/EffectFar");
        var way = Aim(shot, strike, 0);
        Dress(shot, missile);
        Fire(shot, strike, way * speed);
    }

    /// <summary>A projectile from the tables that come with battles.</summary>
    IEnumerator<Wait> CommonFar(Strike strike, AdditionalWeapon weapon)
    {
        var shot = Load(strike, weapon.prefabPath);
        var way = Aim(shot, strike, 0);
        shot.Rotate(weapon.rotation);
        if (weapon.isPlural)
        {
            foreach (var piece in shot.Children)
                piece.LocalPosition += new Vector3(0, 0, Scatter());
        }

        PlayWeaponSound(weapon.attackSoundLabel);
        Fire(shot, strike, way * (float)weapon.speed);
        yield break;
    }

    IEnumerator<Wait> CommonFarAnimation(Strike strike, AdditionalWeapon weapon)
    {
        var shot = Load(strike, "Prefab/Battle/EffectFar");
        var way = Aim(shot, strike, 0);
        Dress(shot, new Missile(weapon.attackAnim) { Material = weapon.attackShader, FacesCamera = weapon.isBillBoard });
        if (!weapon.isBillBoard && weapon.rotation != Vector3.Zero)
            shot.WorldAngles = weapon.rotation; // whatever the direction of flight
        PlayWeaponSound(weapon.attackSoundLabel);
        Fire(shot, strike, way * (float)weapon.speed);
        yield break;
    }

    /// <summary>Makes a projectile and gives it the results. From here on they are its business, and it counts itself.</summary>
    SceneObject Load(Strike strike, string template, bool penetrates = false)
    {
        var shot = World.Templates.Copy(template, null);
        var bullet = shot.GetOrAdd<BattleCollisionBullet>();
        bullet.SetBattleCard(bMgr, strike.Results, strike.Attacker, strike.Target);
        bullet.PenetrateFlag = penetrates;
        strike.IsDone = true;
        return shot;
    }

    /// <summary>Puts a projectile before the attacker and turns it towards the target.</summary>
    /// <returns>The direction, one unit long.</returns>
    static Vector3 Aim(SceneObject shot, Strike strike, float ahead)
    {
        var from = strike.Attacker.obj.Position;
        var way = strike.Target.obj.Position - from;
        way = way.LengthSquared() > 1e-6f ? Vector3.Normalize(way) : new Vector3(0, 0, strike.Forward);
        shot.Position = from + new Vector3(0, 0, ahead * strike.Forward);
        shot.Rotation = Rotations.Towards(way, Vector3.UnitY);
        return way;
    }

    void Dress(SceneObject shot, Missile missile)
    {
        var picture = shot.Get<Quad>()!;
        if (!string.IsNullOrEmpty(missile.Material))
            picture.material = missile.Material;
        picture.order = missile.Order ?? picture.order;
        var animator = shot.Get<Animator>()!;
        animator.Play(missile.State);
        animator.speed = missile.Pace;
        if (missile.FacesCamera)
            BillBoard(shot);
        else
            shot.Rotate(missile.Rotation);
    }

    void BillBoard(SceneObject shot) => shot.Add<BillboardCam>().targetCamera = cameraTransform?.Get<Camera>();

    void Fire(SceneObject shot, Strike strike, Vector3 step)
    {
        Lean(strike.Attacker, strike.Attacker.ally_enemy_flag ? "RecoilDown" : "RecoilUp");
        Flourish.Show(strike.Attacker, "Muzzle", strike.Look.Color).ComeFrom(strike.Target);
        if (shot.Find<Quad>("Glow") is { } glow)
        {
            glow.texture = World.The<Pictures>()[GlowOf(strike.Attacker.weaponCategory)];
            glow.color = strike.Look.Color;
        }

        var bullet = shot.Get<BattleCollisionBullet>()!;
        StartRoutine(MoveBlaster(bullet, bullet.InTimeFor(strike.Target.obj.Position.Z, step), strike));
        StartRoutine(bullet.HitCheck());
    }

    IEnumerator<Wait> MoveBlaster(BattleCollisionBullet bullet, Vector3 step, Strike strike)
    {
        var shot = bullet.Object;
        var streak = Streak.Show(strike.Attacker.obj.Position, shot.Position, strike.Look.Color);
        int id = bullet.bulletid;
        while (bullet.Exists && bullet.moveFlag && bullet.bulletid == id)
        {
            shot.Position += step;
            if (bullet.enterFlag)
                streak.DrawTo(shot.Position);
            yield return Wait.Step;
        }

        shot.Live?.Find("Glow")?.IsActive = false;
        if (strike.Attacker.Weapon.Hit == null)
            TouchAll(strike with { Look = new WeaponLook(strike.Look.Color, strike.Look.Color) });
    }

    static IEnumerator<Wait> MoveBlasterChild(SceneObject bolt, float speed, Strike strike)
    {
        float from = strike.Attacker.obj_card.Position.Z * strike.Forward + VEHICLE_BLASTER_DIFF;
        while (bolt.Exists)
        {
            float depth = bolt.Position.Z * strike.Forward;
            bolt.Get<Quad>()!.enabled = depth >= from && depth < strike.Target.obj_card.Position.Z * strike.Forward;
            bolt.LocalPosition += new Vector3(0, 0, speed);
            yield return Wait.Step;
        }
    }

    /// <param name="usual">The picture for weapons that name none.</param>
    /// <param name="launcher">The name that the log gives to the attack.</param>
    Picture PictureOf(Weapon weapon, string usual, string launcher)
    {
        string path = weapon.Bolt.Length > 0 ? weapon.Bolt : $"2DImage/Battle/Effect/{usual}";
        if (!Weapon.All.ContainsKey(weapon.Type))
            World.Log.Note("battle", $"{launcher} Weapon_TYPE Missing! {path}");
        return World.The<Pictures>()[path];
    }

    float Scatter() => AreaLength * (World.Random.NextSingle() - 0.5f);
}
