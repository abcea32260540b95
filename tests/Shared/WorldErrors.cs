namespace Orvo.Tests;

using Orvo.Engine;

static class WorldErrors
{
    /// <summary>A line for each error, of the latest that the log keeps.</summary>
    public static string ErrorTexts(this World world) =>
        string.Join('\n', world.Log.Entries.Where(static entry => entry.Kind == "error").Select(static entry => entry.Message));

    /// <param name="known">Errors that had come before.</param>
    public static void AssertNoErrors(this World world, int known = 0)
    {
        if (world.Log.Errors != known)
            Assert.Fail($"{world.Log.Errors - known} errors:\n{world.ErrorTexts()}");
    }
}
