/*
 * Measures how long layout, painting and scrolling take on one generated page. Run builds the
 * markup, shows it once through OnePage and passes three local functions to Median, one after the
 * other. They share the same screen, so each starts from the state that the one before has left.
 */
namespace Orvo.Pages;

using System.Diagnostics;

/// <summary>What a page of 300 elements costs: rows of cards as a game server writes them, with text in four languages.</summary>
public static class PageBench
{
    /// <summary>
    /// Each row makes ten elements: three div, b, table, the tbody that the HTML parser adds, tr,
    /// two td and a. 30 × 10 = 300.
    /// </summary>
    const int Rows = 30;

    const string Style = """
        <!DOCTYPE html><style>
        body { margin: 8px; background: #0A0F1E; color: #E8ECF8; font: 12px/16px sans-serif }
        .row { display: flex; align-items: center; gap: 8px; margin-bottom: 8px; padding: 8px; border: 1px solid #2C3B66;
            border-radius: 6px; background: linear-gradient(#18213D, #131B31) }
        .face { width: 28px; height: 40px; border-radius: 3px; background: #4EA3F0; box-shadow: 0 2px 4px #0008 }
        .row:nth-child(odd) .face { background: #B37BF2 } .text { flex: 1 } table { width: 100%; font-size: 10px; color: #9AA7C7 }
        a { padding: 5px 10px; background: #FFC857; color: #2A1A00; font-weight: bold; text-decoration: none }
        </style>
        """;

    /// <returns>Milliseconds, each the median of many times.</returns>
    public static (double Layout, double Paint, double Scroll) Run(int width, int height)
    {
        var rows = Enumerable.Range(1, Rows).Select(row =>
            $"<div class=row><div class=face></div><div class=text><b>Torwächter 門の番人 {row}</b>"
                + $"<table><tr><td>Attack {row * 37}<td>Défense {row * 29}</table></div><a href=#>Fight</a></div>");
        // Disposed only when Run returns, after all three medians have been taken.
        using var browser = OnePage.Show(Style + string.Concat(rows), width, height);
        var screen = browser.Screen;
        float way = 8;
        return (Median(LayOut), Median(Paint), Median(Scroll));

        void LayOut()
        {
            screen.MustLayOut();
            screen.LayOut();
        }

        void Paint()
        {
            screen.MustPaint();
            screen.Update(0, isHeld: true);
        }

        void Scroll()
        {
            // Turns round at either end, so that the runs don't get stuck there: with Most at 100
            // and the position at 96, 104 is too far and way becomes -8.
            way = screen.Scroll.Position + way is var next && next >= 0 && next <= screen.Scroll.Most ? way : -way;
            screen.Scroll.Drag(way);
            screen.Update(0, isHeld: true);
        }
    }

    static double Median(Action work)
    {
        // The first runs also pay for compiling the code; a median is hardly moved by such
        // outliers, as a mean would be.
        double[] times = new double[200];
        for (int i = 0; i < times.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        // Index 100 of 0 to 199, the upper of the two middle values.
        return times.Order().ElementAt(times.Length / 2);
    }
}
