namespace Orvo.Pages;

using System.Runtime.CompilerServices;
using AngleSharp.Io;
using AngleSharp.Scripting;
using Jint;

/// <summary>Runs the scripts of a page, and gives them what browsers offer beyond the document before the first one runs.</summary>
sealed class PageScripts(JsScriptingService engines, ScriptView view, Func<Engine, ScriptWindow> windowOf) : IScriptingService, IAttributeObserver
{
    static readonly Prepared<Acornima.Ast.Script>[] Additions =
        [.. ((string[])["nesting.js", "window.js", "sizes.js", "elements.js"]).Select(name => Engine.PrepareScript(Embedded.Read(name), name))];

    readonly ConditionalWeakTable<IDocument, Engine> _ready = [];

    public bool SupportsType(string mimeType) => ((IScriptingService)engines).SupportsType(mimeType);

    public Task EvaluateScriptAsync(IResponse response, ScriptOptions options, CancellationToken cancel)
    {
        EngineOf(options.Document);
        return ((IScriptingService)engines).EvaluateScriptAsync(response, options, cancel);
    }

    /// <summary>Makes the engine ready when an element gets a handler such as <c>onclick</c>: the page may have no other script.</summary>
    public void NotifyChange(IElement host, string name, string? value)
    {
        if (name.StartsWith("on", StringComparison.Ordinal) && host.Owner is { } document && document == document.Context.Active)
            EngineOf(document);
    }

    public Engine EngineOf(IDocument document)
    {
        if (_ready.TryGetValue(document, out var known))
            return known;
        var engine = engines.GetOrCreateJint(document);
        _ready.Add(document, engine);
        var window = windowOf(engine);
        foreach (var addition in Additions)
            engine.Invoke(engine.Evaluate(addition), view, window);
        return engine;
    }
}
