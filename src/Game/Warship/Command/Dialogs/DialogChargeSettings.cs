namespace Orvo.WarshipCombat;

/// <summary>The dialog in which the player chooses how many cells go into a system.</summary>
public sealed class DialogChargeSettings : DialogBaseSettings
{
    public Picture SpriteChargeMainCannon = null!, SpriteChargeSubCannon = null!, SpriteChargeShield = null!;
    public Picture SpriteChargeHp = null!, SpriteChargeVehicle = null!;
    public Image ImageSystem = null!, ImageChargeBeforeStockGauge = null!, ImageChargeAfterStockGauge = null!;
    public Text TextSystemName = null!, TextChargeDescription = null!, TextChargePowerL = null!, TextChargePowerS = null!;
    public NumSettings ChargeNumInfo = null!;
    public Gauge ImageChargeBeforeGauge = null!, ImageChargeAfterGauge = null!, ImageOverChargeGauge = null!;
    public SceneObject ImageBackgroundGauge = null!, Stock = null!, GameObjectOverCharge = null!;
    public ChangeRow PowerNumInfo = null!;
    public Button ButtonChargePlusInfo = null!, ButtonChargeMinusInfo = null!, ButtonChargeInfo = null!;

    ChargeChoice? _choice;

    /// <summary>The cells chosen last, which the confirmation of an over-charge sends again.</summary>
    internal int addCharge => _choice?.addCharge ?? 0;

    ChargeChoice Choice => _choice!;

    /// <summary>Opens the dialog for a system.</summary>
    internal void setChargeDialogInfo(ChargeType type)
    {
        _choice = new ChargeChoice(type, State);
        Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonChargePlusInfo.onClick.Add(() => Change(Choice.Add));
        ButtonChargeMinusInfo.onClick.Add(() => Change(Choice.Take));
        ButtonChargeInfo.onClick.Add(Charge);
    }

    protected override void Fill()
    {
        var system = ShipSystem.Of(Choice.Type);
        TextTitle.Set(Words.getLang(system.Title));
        TextSystemName.Set(Words.getLang(system.Name));
        TextChargeDescription.Set(Words.getLang(system.Description));
        ChargeNumInfo.Show(State[system.Type].Now, State[system.Type].Max);
        Stock.IsActive = system.Type == ChargeType.MainCannon;
        ImageSystem.sprite = system.Type switch
        {
            ChargeType.MainCannon => SpriteChargeMainCannon,
            ChargeType.SubCannon => SpriteChargeSubCannon,
            ChargeType.Shield => SpriteChargeShield,
            ChargeType.Hp => SpriteChargeHp,
            _ => SpriteChargeVehicle,
        };
        setChargeGauge();
    }

    void Change(Action step)
    {
        step();
        setChargeGauge();
    }

    void setChargeGauge()
    {
        TextChargePowerL.Set($"{addCharge}");
        TextChargePowerS.Set($"+{addCharge}");
        PowerNumInfo.ShowLoss(addCharge, State.nowPower, State.nowPower - addCharge, State.maxPower);
        ImageChargeBeforeGauge.value = Choice.Before;
        ImageChargeAfterGauge.value = Choice.After;
        ImageOverChargeGauge.value = Choice.OverCharge;
        ImageChargeBeforeStockGauge.fill = Choice.StockBefore;
        ImageChargeAfterStockGauge.fill = Choice.StockAfter;
        ImageBackgroundGauge.IsActive = Choice.HasBackdrop;
        GameObjectOverCharge.IsActive = Choice.IsOverCharge;
        ButtonChargePlusInfo.interactable = Choice.CanAdd;
        ButtonChargeMinusInfo.interactable = Choice.CanTake;
    }

    void Charge()
    {
        var type = ("action_type", $"{(int)Choice.Type}");
        var cells = ("charge_power_resource", $"{addCharge}");
        if (Choice.Type == ChargeType.Vehicle)
            Send("charge", RequestKind.Hangar, type, ("vehicle_flag", "1"), cells);
        else
            Send("charge", RequestKind.Command, type, cells);
        FadeOut();
    }
}
