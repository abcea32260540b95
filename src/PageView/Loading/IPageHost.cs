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

    /// <summary>The size of the view in pixels.</summary>
    SKSizeI Size { get; }

    void Follow(PageDocument from, DocumentRequest request);

    /// <summary>Goes back through the pages that were shown before.</summary>
    void Go(int steps);

    /// <summary>Shows the player what a script has to say, or asks for a yes.</summary>
    /// <returns>Whether the player has just agreed.</returns>
    bool Ask(string text, bool isQuestion);

    /// <summary>Has the browser count as busy until a request is over.</summary>
    void Await(Task request);

    void Report(Exception error);
}
