namespace Orvo.Quest.Weapon;

using static WeaponVossel.ColorType;
using static WeaponVossel.VosselType;

/// <summary>Gives cards their weapons, and keeps bullets and shells for the next shot.</summary>
public sealed class WeaponManager : Component
{
    public const int WEAPON_TYPE_VEHICLE_BOMB_LASER = 1000;
    public const int WEAPON_TYPE_VEHICLE_BOMB_MISSILE = 2000;

    const string Folder = "Prefab/Quest/Weapon/";

    /// <summary>The shape of each blade weapon, and the colours of its blades. A single colour is that of all.</summary>
    static readonly Dictionary<int, (WeaponVossel.VosselType Shape, WeaponVossel.ColorType[] Colors)> Blades = new()
    {
        [1] = (Noraml, [Blue]),
        [2] = (Noraml, [Red]),
        [3] = (Noraml, [Green]),
        [4] = (Noraml, [Purple]),
        [11] = (TwoSwords, [Green, Blue]),
        [12] = (DoubleEdges, [Red]),
        [13] = (DoubleEdges, [Green]),
        [14] = (DoubleEdges, [Purple]),
        [15] = (TwoSwords, [Blue]),
        [16] = (TwoSwords, [Red]),
        [17] = (TwoSwords, [Green]),
        [18] = (TwoSwords, [Purple]),
        [21] = (FourSwords, [Green, Blue, Blue, Green]),
        [22] = (FourSwords, [Red]),
        [23] = (FourSwords, [Green]),
        [24] = (FourSwords, [Purple]),
        [215] = (TwoSwords, [Green, Blue]),
        [241] = (Cross, [Blue]),
        [242] = (Cross, [Red]),
        [243] = (Cross, [Green]),
        [244] = (Cross, [Purple]),
        [251] = (Noraml, [Yellow]),
        [252] = (Noraml, [White]),
        [261] = (DoubleEdges, [Yellow]),
        [262] = (DoubleEdges, [White]),
        [271] = (TwoSwords, [Yellow]),
        [272] = (TwoSwords, [White]),
    };

    static readonly Dictionary<int, WeaponBlasterBullet.ColorType> Blasters = new()
    {
        [41] = WeaponBlasterBullet.ColorType.Blue,
        [42] = WeaponBlasterBullet.ColorType.Red,
        [43] = WeaponBlasterBullet.ColorType.Green,
        [46] = WeaponBlasterBullet.ColorType.Red,
    };

    public QuestBoard board = null!;

    /// <summary>The pools: all bullets and shells that were ever made, by their kind. What is switched off is free.</summary>
    readonly Dictionary<Type, List<SceneObject>> _pools = [];

    public bool BulletsActived => _pools.GetValueOrDefault(typeof(WeaponBlasterBullet))?.Exists(static bullet => bullet.IsActive) ?? false;

    internal static bool Knows(int type) => Blades.ContainsKey(type) || Blasters.ContainsKey(type);

    /// <returns>The weapon of a card. Null for a type that has none: its card strikes with bare hands.</returns>
    public IWeapon? Create(QuestCardView owner, int type)
    {
        if (Blades.TryGetValue(type, out var blade))
            return Attach<WeaponVossel>(WeaponVossel.TemplateOf(blade.Shape), owner).Begin(owner, blade.Colors);
        if (Blasters.TryGetValue(type, out var color))
            return Attach<WeaponBlaster>("Blaster", owner).Begin(this, owner, color);
        return type switch
        {
            WEAPON_TYPE_VEHICLE_BOMB_LASER => new WeaponVehicleBomb(owner.Card, Take<WeaponVehicleBombLaserShell>),
            WEAPON_TYPE_VEHICLE_BOMB_MISSILE => new WeaponVehicleBomb(owner.Card, Take<WeaponVehicleBombMissileShell>),
            _ => null,
        };
    }

    /// <summary>
    /// Takes an idle bullet or shell from its pool, switched on. Switching it off gives it back. Its template has the name of its
    /// class, less "Weapon".
    /// </summary>
    public T Take<T>() where T : Component
    {
        if (!_pools.TryGetValue(typeof(T), out var pool))
            _pools[typeof(T)] = pool = [];
        var item = pool.Find(static item => !item.IsActive);
        if (item == null)
        {
            item = World.Templates.Copy(Folder + typeof(T).Name.Replace("Weapon", "", StringComparison.Ordinal), Object);
            pool.Add(item);
        }

        item.IsActive = true;
        return item.Get<T>()!;
    }

    /// <summary>Checks the table of weapons: a wrong number in it would only leave a card with bare hands.</summary>
    protected override void OnStart()
    {
        foreach (var weapon in Shared.Weapon.All.Values.Where(static weapon => weapon.Lane > 0 && !Knows(weapon.Lane)))
            World.Log.Error(weapon.Row.Wrong("lane").Message);
    }

    T Attach<T>(string template, QuestCardView owner) where T : Component => World.Templates.Copy(Folder + template, owner.anchorWeapon).Get<T>()!;
}
