namespace Orvo.WarshipCombat;

/// <summary>The reason why a command is grey, which a tap on it tells.</summary>
/// <param name="IsSystemDown">Whether the command's panel says too that its system is down.</param>
sealed record Refusal(string Title, string Text, bool IsSystemDown = false);

/// <summary>Tells for each command of the bridge why it can't be given; null means that it can.</summary>
sealed class CommandRules(BridgeState state, LanguageTable words)
{
    /// <summary>
    /// Whether the player has too few EP for power. The power button then leads to their recovery, unless it has a <see
    /// cref="Power"/> refusal.
    /// </summary>
    public bool LacksEp => (long)state.nowEp + state.nowEpCapsule < state.nowPowerCostEp;

    public Refusal? Power() => Refuse("GUILD_WARSHIP_BATTLE_CAPS_GAIN_POWER_DIALOG_ENABLE_TITLE",
        state.nowPower == state.maxPower ? "GUILD_WARSHIP_BATTLE_TXT_MAX_POWER_CELLS"
        : state.nowPowerGetRestCount == 0 ? "GUILD_WARSHIP_BATTLE_TXT_GAIN_POWER_DIALOG_COUNT_LIMIT"
        : null);

    public Refusal? Abordage() => Refuse("GUILD_WARSHIP_BATTLE_CAPS_BORDING_ATTACK_DIALOG_ENABLE_TITLE",
        state.isAbordage ? null : "GUILD_WARSHIP_BATTLE_TXT_BORDING_ATTACK_DIALOG_COUNT_LIMIT");

    public Refusal? MainCannonFire() => Refuse("GUILD_WARSHIP_BATTLE_CAPS_KALVORIN_DIALOG_FIRE_TITLE", state switch
    {
        { isMainCannonFire: true } => state.isMainCannonFireUser ? null : "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_NO_AUTHORITY",
        { isMainCannonFireReady: true } => state.isMainCannonFireCancelUser ? null : "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_WAIT_DISCHARGE",
        { isMainCannonFireCoolDown: true } => "GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_KALVORIN_COOL_DOWN",
        { nowSystemDownType: ChargeType.MainCannon } => "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_SYSTEM_DOWN",
        _ => "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_FIRE_REQUIREMENT",
    });

    public Refusal? VehicleSally() => Refuse("GUILD_WARSHIP_BATTLE_CAMEL_STARFIGHTER_ENABLE_DISPATCH",
        state[ChargeType.Vehicle].Now > 0 || state.isSallyVehicle ? null
        : state.nowHangerNum == 0 ? "GUILD_WARSHIP_BATTLE_TXT_STARFIGHTER_DIALOG_NO_VEHICLE"
        : "GUILD_WARSHIP_BATTLE_TXT_STARFIGHTER_DIALOG_DISPATCH_REQUIREMENT");

    public Refusal? Vehicle(HangarEntry entry) => Refuse("GUILD_WARSHIP_BATTLE_CAMEL_STARFIGHTER_IN_ACTION",
        entry.IsDestroyed ? "GUILD_WARSHIP_BATTLE_TXT_STARFIGHTER_DESTROYED"
        : !entry.IsSallyAble ? "GUILD_WARSHIP_BATTLE_TXT_STARFIGHTER_CANT_USE_IN_SPACE"
        : null);

    public Refusal? ChargeCommand(ChargeType type) => Refuse("GUILD_WARSHIP_BATTLE_CAPS_CHARGE_COMMAND",
        !state.isTitleUser ? "GUILD_WARSHIP_BATTLE_TXT_CHARGE_COMMAND_ERROR_NOT_TITLE_USER"
        : state.IsDown(type) ? "GUILD_WARSHIP_BATTLE_TXT_CHARGE_COMMAND_ERROR_SYSTEMDOWN"
        : null);

    public Refusal? Charge(ChargeType type)
    {
        var system = ShipSystem.Of(type);
        var charge = state[type];
        if (charge.IsOpen && (type != ChargeType.Vehicle || (!state.isSallyVehicle && state.nowHangerNum > 0)))
            return Refuse(system.Title, state.nowPower < state.oneSharePower ? "GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_NOT_ENOUGH_POWER" : null);
        if (ReasonOfSystem(type) is { } reason)
            return new Refusal(words.getLang(system.Title), reason);
        if (state.IsDown(type))
            return new Refusal(words.getLang(system.Title), words.getLang(system.SystemDown), IsSystemDown: true);
        return Refuse(system.Title,
            charge.Now == charge.Max ? "GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_CHARGE_MAX" : "GUILD_WARSHIP_BATTLE_TXT_PHASE_CHARGE_LIMIT");
    }

    /// <summary>Finds a reason that only one of the systems can have. These come before the general ones.</summary>
    string? ReasonOfSystem(ChargeType type) => type switch
    {
        ChargeType.Hp when state.nowMyShipHp >= state.maxMyShipHp => words.getLang("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_REPAIR_HP_MAX"),
        ChargeType.MainCannon when state.isMainCannonFireCoolDown => words.getLang("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_KALVORIN_COOL_DOWN") + "\n"
            + words.Format("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_KALVORIN_COOL_DOWN_UNTIL", state.nowRestMainCannonCoolDownTurn),
        ChargeType.Vehicle when state.nowHangerNum == 0 => words.getLang("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_STARFIGHTER_NO_VEHICLE"),
        ChargeType.Vehicle when state.isSallyVehicle => words.getLang("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_STARFIGHTER_LAUNCHED"),
        _ => null,
    };

    Refusal? Refuse(string title, string? reason) => reason == null ? null : new Refusal(words.getLang(title), words.getLang(reason));
}
