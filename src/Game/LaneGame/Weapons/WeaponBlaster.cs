namespace Orvo.Quest.Weapon;

/// <summary>A gun. Its attacks count only when the bullet arrives, and a blade deflects those that miss.</summary>
public sealed class WeaponBlaster : Component, IWeapon
{
    /// <summary>The animator of the flash at the muzzle.</summary>
    public Animator animator = null!;

    public Quad flash = null!;

    /// <summary>Colours of the flash, by <see cref="WeaponBlasterBullet.ColorType"/>.</summary>
    public Color[] colors = [];

    WeaponManager _manager = null!;
    QuestCardView _owner = null!;
    WeaponBlasterBullet.ColorType _bulletColor;

    /// <summary>The bullet that has just reached a card, until the hit or miss has decided its fate.</summary>
    (QuestCard Target, WeaponBlasterBullet Bullet)? _arrived;

    public string DamagedEffectState => CardEffect.BlasterHit;

    QuestCard Card => _owner.Card;

    public WeaponBlaster Begin(WeaponManager manager, QuestCardView owner, WeaponBlasterBullet.ColorType bulletColor)
    {
        _manager = manager;
        _owner = owner;
        _bulletColor = bulletColor;
        flash.color = colors[(int)bulletColor];
        Object.LocalScale = new Vector3(1, Card.Forward, 1);
        return this;
    }

    /// <summary>Fires at a card. When the target or the shooter has left the board meanwhile, the bullet flies on.</summary>
    public void AttackCard(QuestCard opp, float bias) => Fire(((QuestCardView)opp.View!).PositionCardBody, bullet =>
    {
        _arrived = (opp, bullet);
        opp.OnHit(Card, bias);
        _arrived = null;
    });

    public bool Resolve(QuestCard opp, bool isHit)
    {
        if (isHit || opp.Weapon is not WeaponVossel blade)
        {
            DestroyBullet(opp);
            return false;
        }

        ReflectBullet(opp);
        blade.Guard();
        return true;
    }

    public void DestroyBullet(QuestCard opp) => BulletAt(opp)?.Deactivate();

    public void ReflectBullet(QuestCard opp)
    {
        if (BulletAt(opp) is not { } bullet)
            return;
        bullet.Reflect();
        Card.Game.PlaySound(QuestSound.LABEL_REFLECT);
    }

    public void DamageCharacter() => Fire(_manager.board.GoalOf(_owner), bullet =>
    {
        _manager.board.PlayExplosion(bullet.Object.Position);
        Card.HurtOpponent();
        bullet.Deactivate();
    });

    WeaponBlasterBullet? BulletAt(QuestCard opp) => _arrived is var (target, bullet) && target == opp ? bullet : null;

    void Fire(Vector3 target, Action<WeaponBlasterBullet> onArrival)
    {
        _manager.Take<WeaponBlasterBullet>().Activate(_owner.PositionCardBody, target, _bulletColor, onArrival);
        animator.Play("Fire");
        Card.Game.PlaySound(QuestSound.LABEL_BLASTER);
    }
}
