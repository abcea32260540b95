namespace Orvo.Host;
/// <summary>The purposes for which the program is started.</summary>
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
