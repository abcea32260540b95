namespace Orvo.Battle;

/// <summary>The fixed numbers, names and codes of the card battle.</summary>
public static partial class BattleDefine;
