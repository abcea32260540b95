namespace Orvo.Server;

/// <summary>The roles in a guild, with the numbers of their pictures. They change no numbers of a war.</summary>
enum WarRole
{
    None = 0,
    Boarder = 2,
    Raider = 5,
    Engineer = 20,
    Pilot = 23,
}
