namespace Orvo.Pages;

using AngleSharp.Io;

/// <summary>
/// What pages need from the browser round them. They may call it from any thread and in the middle of a script: the browser acts at
/// its next step.
/// </summary>
interface IPageHost
{
    PageLoader Loader { get; }

    PagePictures Pictures { get; }

    /// <summary>In pixels.</summary>
    SKSizeI Size { get; }

    void Follow(PageDocument from, DocumentRequest request);

    /// <summary>Back through the pages that were shown before.</summary>
    void Go(int steps);

    /// <summary>A script wants to tell the player something, or to have it confirmed.</summary>
    /// <returns>Whether the player has just agreed.</returns>
    bool Ask(string text, bool isQuestion);

    /// <summary>The browser counts as busy until it is over.</summary>
    void Await(Task request);

    void Report(Exception error);
}
