namespace Orvo.Shared;

/// <summary>Swords and staffs of a fixed look. Their templates in <c>assets/Prefab/Battle</c> have the same names.</summary>
enum HeldWeapon
{
    /// <summary>The staff. It has no trail, and can be held beside a blade.</summary>
    Koltren,

    Tressik,
    RiotControlBaton,
    Tonfa,
    WoodenStaff,
    Obrelle,
}
