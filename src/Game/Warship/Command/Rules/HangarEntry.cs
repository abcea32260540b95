namespace Orvo.WarshipCombat;

/// <summary>A row of the player's hangar.</summary>
sealed record HangarEntry
{
    const string Unknown = "-";

    HangarEntry(Json row)
    {
        Id = row.TextAt("hanger_id");
        Name = row.TextAt("name") ?? "";
        Level = row.TextAt("level") is { } level ? "lvl." + level : "";
        Thumb = row.TextAt("thumb") ?? "";
        IsEmpty = row.TextAt("type") == "empty";
        IsEnforced = row.FlagAt("is_enforce") == true;
        IsSpecial = row.FlagAt("is_special") == true;
        IsSallyAble = row.FlagAt("is_sally_able") == true;
        IsDestroyed = row.FlagAt("is_destroy") == true;
        Attack = Compared("attack");
        Defence = Compared("defence");
        Hp = Shown("hp");
        Evasion = Shown("eva");

        string Shown(string key) => (CanFly ? row.TextAt(key) : null) ?? Unknown;

        HangarValue Compared(string key) => new(Shown(key), Shown(key + "_base"), (row.IntAt(key) ?? 0) >= (row.IntAt(key + "_base") ?? 0));
    }

    public string? Id { get; }

    public string Name { get; }

    public string Level { get; }

    public string Thumb { get; }

    public bool IsEmpty { get; }

    public bool IsEnforced { get; }

    public bool IsSpecial { get; }

    public bool IsSallyAble { get; }

    public bool IsDestroyed { get; }

    public bool CanFly => !IsEmpty && !IsDestroyed && IsSallyAble;

    public HangarValue Attack { get; }

    public HangarValue Defence { get; }

    public string Hp { get; }

    public string Evasion { get; }

    /// <summary>Lists the hangar. While a fighter is out, it is the only one that is listed.</summary>
    public static HangarEntry[] ListOf(Json reply, BridgeState state) =>
    [
        .. from row in reply["my_hanger"].Items
           where row.IsObject && (!state.isSallyVehicle || row.TextAt("card_serial") == state.nowSallyVehicleSerial)
           select new HangarEntry(row),
    ];
}

/// <summary>A vehicle's value beside the one that it began with.</summary>
/// <param name="IsUp">Whether the value is at least its base.</param>
readonly record struct HangarValue(string Now, string Base, bool IsUp);
