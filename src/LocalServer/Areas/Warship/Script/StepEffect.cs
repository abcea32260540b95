namespace Orvo.Server;

/// <summary>What a step of a war script shows.</summary>
enum StepEffect
{
    Idle,
    Charge,
    Repair,
    Shield,
    Board,
    Boarded,
    Launch,
    Dogfight,
    DogfightLoss,
    Flak,
    Run,
    RunHit,
    Salvo,
    SalvoHit,
}
