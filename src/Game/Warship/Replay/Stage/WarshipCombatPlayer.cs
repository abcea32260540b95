namespace Orvo.WarshipCombat;

/// <summary>One of the two warships, with the guns, pods and fighters that the script gives it.</summary>
public sealed class WarshipCombatPlayer : Component
{
    const string VehiclePrefab = "Prefab/WarshipCombat/Battle/Vehicle", PodPrefab = "Prefab/Effect/EffectBoardingShip";
    const string KalvorinPrefab = "Prefab/Effect/EffectKalvorin", LaserCannonPrefab = "Prefab/Effect/EffectwarshipLaser";
    const int MaxVehicleNum = 9, MaxPodNum = 3;
    const float PodPositionRange = 1.5f;

    /// <summary>The colour of this ship's fire.</summary>
    public Color light;

    /// <summary>The colour of the fire that hits it.</summary>
    public Color enemyLight;

    public Animator WarShipAnim = null!;

    /// <summary>The ship's picture, and the pieces into which it breaks.</summary>
    public SceneObject Hull = null!;

    public SpriteRenderer Whole = null!;

    public SceneObject WarShipBillboard = null!, Pod = null!, Vehicle = null!, VehicleLocator = null!;
    public ShipEffects Effects = null!;

    readonly List<ReplayEffect> _kalvorinList = [], _laserCannonList = [], _pods = [];
    readonly List<ReplayVehicle> _vehicles = [];
    WarshipCombatBattleManager _manager = null!;

    public enum Controller
    {
        Player = 1,
        Enemy = 2,
    }

    /// <summary>The number of this ship's <see cref="Controller"/>.</summary>
    public int index { get; private set; }

    public WarshipCombatPlayer enemy { get; private set; } = null!;

    /// <summary>The number of fighters that the ship has now.</summary>
    public int vehicleNum { get; internal set; }

    /// <summary>The fighters, lost ones too; cloaked ones stand last.</summary>
    public IReadOnlyList<ReplayVehicle> VehicleList => _vehicles;

    public IReadOnlyList<ReplayEffect> PodList => _pods;

    /// <summary>Whether the explosions that break the ship still burn. The wreck drifts on after them.</summary>
    internal bool IsBreaking => WarShipAnim is { State: "Kill", Progress: < 0.25f };

    /// <summary>The direction in which the bow points: to the left for the enemy's ship.</summary>
    int Direction => index == (int)Controller.Enemy ? -1 : 1;

    ReplayScript Script => _manager.Script;

    ReplayShip Ship => Script.Ship(index);

    public void Initialize(int side, WarshipCombatPlayer opponent, WarshipCombatBattleManager manager)
    {
        index = side;
        enemy = opponent;
        _manager = manager;
        InitializeWarship();
        InitializeNearAction();
        InitializeVehicle();
        InitializeEffect();
        manager.wcTurnAction.Smoke(this, Ship.Gauges.Hull.Target ?? 0);
    }

    public bool isAttackNear(int turn) => Does("attack_near", turn);

    public bool isAttackVehicle(int turn) => Does("attack_vehicle", turn);

    public void GameStart() => show();

    public void show() => WarShipAnim.Play("Show");

    public void ExecuteTurn(int turn) => _manager.wcTurnAction.Execute(this, enemy, turn);

    public void Kill() => WarShipAnim.Play("Kill");

    public void FireKalvorin() => _kalvorinList.ForEach(static emitter => emitter.Play());

    public void FireLaserCannon() => _laserCannonList.ForEach(static emitter => emitter.Play());

    public void ResetLaserCannon() => _laserCannonList.ForEach(static emitter => emitter.SwitchOff());

    bool Does(string effect, int turn) => Script[turn].Side == index && Script[turn].Effect == effect;

    /// <returns>The first turn of which something holds; 0 for none, which is a turn that names nothing.</returns>
    int FirstTurn(Func<int, bool> isIt) => Enumerable.Range(1, Script.Steps.Count).FirstOrDefault(isIt);

    void InitializeNearAction() => CreatePod(FirstTurn(isAttackNear));

    void InitializeVehicle() => CreateVehicle(FirstTurn(isAttackVehicle));

    void InitializeEffect() => Effects.Place(Ship);

    void InitializeWarship()
    {
        var ship = Ship;
        if (ship.warshipNumber == 0)
            return;
        Hull.LocalAngles = new Vector3(0, 0, ship.Angle * Direction);
        foreach (var position in ship.MainCannons)
            _kalvorinList.Add(Mount($"{KalvorinPrefab}{index}", position));
        foreach (var position in ship.LaserCannons)
        {
            var emitter = Mount(LaserCannonPrefab, position);
            if (index == (int)Controller.Enemy)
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

    void CreatePod(int turn)
    {
        for (int i = 0; i < Math.Min(Script[turn].Pods ?? 0, MaxPodNum); i++)
        {
            var pod = World.Templates.Copy(PodPrefab, Pod);
            pod.LocalPosition = new Vector3(0, Spread(), Spread());
            _pods.Add(pod.Get<ReplayEffect>()!);
        }

        float Spread() => (World.Random.NextSingle() * 2 - 1) * PodPositionRange;
    }

    void CreateVehicle(int turn)
    {
        var ship = Ship;
        vehicleNum = Math.Min(Script[turn].Vehicles ?? 0, MaxVehicleNum);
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
