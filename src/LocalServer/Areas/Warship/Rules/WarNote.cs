namespace Orvo.Server;

/// <summary>A line of a war's logs. It is kept in English and translated when it is read.</summary>
/// <param name="Text">One of <see cref="WarWords"/>; {0} stands for the number and {1} for the system.</param>
sealed record WarNote(string Text, int Number = 0, ShipSystem System = ShipSystem.None);

/// <summary>A line of the action log: what somebody on the own ship did.</summary>
/// <param name="Actor">Who did it; empty for what nobody in particular did.</param>
sealed record CrewAction(string Actor, WarRole Role, WarNote Note, DateTimeOffset At);

/// <summary>A line of the combat log: what one of the ships did when a turn was resolved.</summary>
sealed record CombatEvent(int Turn, WarSide Side, WarNote Note);
