namespace Orvo.WarshipCombat;

/// <summary>A row of the hangar dialog.</summary>
public sealed class HangarRow : Component
{
    [At("ThumbWrapper")]
    public SceneObject GameObjectImageVehicle = null!;

    [At("ThumbWrapper/Thumb")]
    public BundledImage ImageVehicle = null!;

    public Text TextName = null!, TextLevel = null!, TextHp = null!, TextEva = null!;
    public Text TextAtk = null!, TextAtkBase = null!, TextDef = null!, TextDefBase = null!;
    public SceneObject Chosen = null!, GameObjectListDisable = null!, GameObjectSpecial = null!, GameObjectEnforce = null!;

    Action? _onTap;

    internal void Show(HangarEntry entry, bool isChosen, Action<HangarEntry> onTap)
    {
        _onTap = () => onTap(entry);
        TextName.Set(entry.Name);
        TextLevel.Set(entry.Level);
        Show(entry.Attack, TextAtk, TextAtkBase);
        Show(entry.Defence, TextDef, TextDefBase);
        TextHp.Set(entry.Hp);
        TextEva.Set(entry.Evasion);
        GameObjectImageVehicle.IsActive = !entry.IsEmpty;
        ImageVehicle.setImage(entry.IsEmpty ? "" : entry.Thumb);
        Chosen.IsActive = isChosen;
        GameObjectListDisable.IsActive = !entry.CanFly;
        GameObjectSpecial.IsActive = entry.IsSpecial;
        GameObjectEnforce.IsActive = entry.IsEnforced;
    }

    protected override void OnCreated()
    {
        Chosen.Get<Image>()!.color = WarshipCombat.vehicleSelectedColor;
        Object.Get<Button>()!.onClick.Add(() => _onTap?.Invoke());
    }

    void Show(HangarValue value, Text now, Text start)
    {
        now.Set(value.Now);
        now.color = value.IsUp ? WarshipCombat.vehicleStatuUpsColor : Color.White;
        start.Set($"/{value.Base}");
    }
}
