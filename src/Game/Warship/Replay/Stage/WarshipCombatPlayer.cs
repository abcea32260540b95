namespace Orvo.WarshipCombat;

using System.Numerics;
using Orvo.Engine;

/// <summary>One of the two warships, with the guns, pods and fighters that the script gives it.</summary>
public sealed class WarshipCombatPlayer : Component
{
    const string VehiclePrefab = "Prefab/WarshipCombat/Battle/Vehicle", PodPrefab = "Prefab/Effect/EffectBoardingShip";
    const string KalvorinPrefab = "Prefab/Effect/EffectKalvorin", LaserCannonPrefab = "Prefab/Effect/EffectwarshipLaser";
    const int MaxVehicleNum = 9, MaxPodNum = 3;
    const float PodPositionRange = 1.5f;

    /// <summary>The colours of its own fire, and of that which hits it.</summary>
    public Color light, enemyLight;

    public Animator WarShipAnim = null!;

    /// <summary>The ship's picture, and the pieces into which it breaks.</summary>
    public SceneObject Hull = null!;

    public SpriteRenderer Whole = null!;

    public SceneObject WarShipBillboard = null!, Pod = null!, Vehicle = null!, VehicleLocator = null!;
    public ShipEffects Effects = null!;

    readonly List<ReplayEffect> _kalvorinList = [], _laserCannonList = [], _pods = [];
    readonly List<ReplayVehicle> _vehicles = [];
    WarshipCombatBattleManager _manager = null!;

    /// <summary>1 for the player's ship, 2 for the enemy's.</summary>
    public int index { get; private set; }

    public WarshipCombatPlayer enemy { get; private set; } = null!;

    /// <summary>The fighters that it has now.</summary>
    public int vehicleNum { get; internal set; }

    /// <summary>Lost ones too; cloaked ones stand last.</summary>
    public IReadOnlyList<ReplayVehicle> VehicleList => _vehicles;

    public IReadOnlyList<ReplayEffect> PodList => _pods;

    /// <summary>The enemy's ship points left.</summary>
    int Direction => index == 1 ? 1 : -1;

    public void Initialize(int side, WarshipCombatPlayer opponent, WarshipCombatBattleManager manager)
    {
        index = side;
        enemy = opponent;
        _manager = manager;
        var ship = manager.Script.Ship(side);
        if (ship.Number != 0)
            InitializeWarship(ship);
        CreatePods(manager.Script.First(side, "attack_near")?.Pods ?? 0);
        CreateVehicles(ship, manager.Script.First(side, "attack_vehicle")?.Vehicles ?? 0);
        Effects.Place(ship);
        manager.wcTurnAction.Smoke(this, ship.Gauges.Hull.Target ?? 0);
    }

    public void GameStart() => WarShipAnim.Play("Show");

    public void ExecuteTurn(int turn) => _manager.wcTurnAction.Execute(this, enemy, turn);

    public void Kill() => WarShipAnim.Play("Kill");

    public void FireKalvorin() => _kalvorinList.ForEach(static emitter => emitter.Play());

    public void FireLaserCannon() => _laserCannonList.ForEach(static emitter => emitter.Play());

    public void ResetLaserCannon() => _laserCannonList.ForEach(static emitter => emitter.SwitchOff());

    void InitializeWarship(ReplayShip ship)
    {
        Hull.LocalAngles = new Vector3(0, 0, ship.Angle * Direction);
        foreach (var position in ship.MainCannons)
            _kalvorinList.Add(Mount($"{KalvorinPrefab}{index}", position));
        foreach (var position in ship.LaserCannons)
        {
            var emitter = Mount(LaserCannonPrefab, position);
            if (index == 2)
                emitter.Object.LocalAngles = new Vector3(0, 270, 0);
            _laserCannonList.Add(emitter);
        }

        _manager.wcImage.SetImage($"p{index}_ship", picture => Whole.sprite = picture);
    }

    ReplayEffect Mount(string template, Vector3 position)
    {
        var emitter = World.Templates.Copy(template, WarShipBillboard);
        emitter.LocalPosition = position with { X = position.X * Direction };
        return emitter.Get<ReplayEffect>()!;
    }

    void CreatePods(int count)
    {
        for (int i = 0; i < Math.Min(count, MaxPodNum); i++)
        {
            var pod = World.Templates.Copy(PodPrefab, Pod);
            pod.LocalPosition = new Vector3(0, Spread(), Spread());
            _pods.Add(pod.Get<ReplayEffect>()!);
        }

        float Spread() => (World.Random.NextSingle() * 2 - 1) * PodPositionRange;
    }

    void CreateVehicles(ReplayShip ship, int count)
    {
        vehicleNum = Math.Min(count, MaxVehicleNum);
        foreach (int i in Enumerable.Range(0, vehicleNum).OrderBy(ship.IsCloaked))
        {
            var slot = VehicleLocator.Children[i % VehicleLocator.Children.Count];
            var item = World.Templates.Copy($"{VehiclePrefab}{index}", Vehicle);
            item.Name = $"Vehicle{i}";
            item.LocalPosition = slot.LocalPosition;
            item.LocalRotation = slot.LocalRotation;
            var vehicle = item.Get<ReplayVehicle>()!;
            if (ship.IsCloaked(i))
                vehicle.Cloak();
            _manager.wcImage.SetImage($"p{index}_vehicle[{i}]", vehicle.SetPicture);
            _vehicles.Add(vehicle);
        }
    }
}
