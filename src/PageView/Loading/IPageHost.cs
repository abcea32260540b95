namespace Orvo.Pages;

using AngleSharp.Io;

/// <summary>What pages need from the browser round them. They may call it from any thread and in the middle of a script: the browser acts at its next step.</summary>
interface IPageHost
{
    PageLoader Loader { get; }

    Viewport View { get; }

    /// <summary>An address that is meant for the game.</summary>
    void Send(string message);

    void Follow(PageDocument from, DocumentRequest request);

    /// <summary>Back through the pages that were shown before.</summary>
    void Go(int steps);

    void Report(Exception error);
}
