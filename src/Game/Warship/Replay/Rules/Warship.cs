namespace Orvo.WarshipCombat;

/// <summary>The classes of ships, with the numbers that scripts and pictures give them.</summary>
public enum Warship
{
    Hathrell_Corvette = 3,
    Dalvesk_Corvette = 4,
    Drommund_Class_BattleShip = 5,
    Fennimar_Class_Star_Frigate = 7,
    Lanzeth_Class_Vorpallan = 8,
    Brivane_Class_Light_Destroyer = 9,
    Regent_Class_Vorpallan = 10,
    Pelmarrow_Frigate = 11,
    Regent_2_Class_Vorpallan = 12,
    Quellmar_Class_Carrier_Destroyer = 13,
    Corambel_Type_Star_Cruiser = 14,
    Thornvast_Class_Colvorax = 15,
    Tessaroon_Type_Star_Cruiser = 16,
}
