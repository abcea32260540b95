/*
 * Moves the game world on in fixed steps, either for a time or until a condition holds. RunUntil
 * gives up after a limit of game time and fails the test with a description of the screen, so a
 * wait can serve as an assert.
 */
namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;

/// <summary>Lets game time pass.</summary>
static class WorldRuns
{
    const int StepsPerSecond = 60;

    /// <summary>
    /// Rounded, because a product such as 8.45 * 60 may fall just short of the whole number, and a
    /// cast alone would lose a step.
    /// </summary>
    public static void RunSeconds(this World world, double seconds) => world.Run((int)Math.Round(seconds * StepsPerSecond));

    /// <param name="condition">Filled in by the compiler, as the text of the condition. Helpers that take one of their own hand theirs on.</param>
    public static void RunUntil(
        this World world, Func<bool> isThere, int mostSeconds = 60, [CallerArgumentExpression(nameof(isThere))] string? condition = null)
    {
        for (int i = 0; i < mostSeconds * StepsPerSecond; i++)
        {
            // Checked before each step, so no time passes if the condition already holds.
            if (isThere())
                return;
            world.Run(1);
        }

        // The loop doesn't check after its last step, number 3600 by default, so this does.
        if (!isThere())
            Assert.Fail($"After {mostSeconds} seconds this still doesn't hold: {condition}\n{Describe(world)}");
    }

    static string Describe(World world)
    {
        var dialogs = Controller.Dialogs.Select(static dialog => $"{dialog.GetType().Name} \"{dialog.Caption}\"");
        var facts = world.All<IFacts>().Where(static screen => screen is Component { IsRunning: true }).Select(static screen => Json.Write(screen.Facts));
        return $"""
            scene: {world.Scenes.Current}, page: {Controller.Url}
            dialogs: {string.Join(", ", dialogs)}
            facts: {string.Join('\n', facts)}
            errors: {world.ErrorTexts()}
            """;
    }
}
