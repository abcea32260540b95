/*
 * Registers two templates in a world of its own, copies the larger one once untimed, and then
 * takes the median of 25 timed copies.
 */
namespace Orvo.Engine;

using System.Diagnostics;

/// <summary>Measures how long a copy of a large template takes once the template is known.</summary>
public static class TemplateBench
{
    /// <summary>Copies a template of 300 objects and 690 components.</summary>
    /// <returns>The milliseconds a copy.</returns>
    public static double CopyTime()
    {
        using var world = new World();
        world.Templates.Add("Bench/Cell", """
            <object size="49,70"><Image color="#1D2746"/><Group/><object name="Value" fill="2"><Image fill="0.5"/><Group alpha="0.9"/></object></object>
            """u8.ToArray());
        // The board, 149 cells of two objects each and the last one make 300 objects. The
        // components are 149 * 4, two masks more in each of 45 cells, and 4 in the last: 690.
        world.Templates.Add("Bench/Board", """
            <object fill="0" grid="6 49x70 gap 2">
              <object name="Plain{n}" repeat="1-104" cell="{n}" from="Bench/Cell"/>
              <object name="Masked{n}" repeat="105-149" cell="{n}" from="Bench/Cell"><Mask/><object name="Value"><Mask/></object></object>
              <object name="Last"><Group/><Mask/><Image/><Canvas/></object>
            </object>
            """u8.ToArray());
        // Work that only the first copy causes must not enter the times.
        world.Templates.Copy("Bench/Board");

        double[] times = new double[25];
        foreach (ref double time in times.AsSpan())
        {
            long start = Stopwatch.GetTimestamp();
            var copy = world.Templates.Copy("Bench/Board");
            time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Comes after the time is taken, so neither the removal nor the step counts.
            copy.Destroy();
            world.Step();
        }

        return times.Order().ElementAt(times.Length / 2);
    }
}
