namespace Orvo.Host;
/// <summary>What the program is started for.</summary>
enum Mode
{
    Play,
    Gallery,
    Drive,
    Monkey,
    Serve,
    Bench,
    Help,
}
