namespace Orvo.Pages;

using System.Runtime.CompilerServices;
using AngleSharp.Dom;
using AngleSharp.Io;
using AngleSharp.Scripting;
using Jint;
using Jint.Native;

/// <summary>Runs the scripts of a page, and gives them sizes, places and scrolling before the first one runs.</summary>
sealed class PageScripts(JsScriptingService engines, ScriptView view) : IScriptingService
{
    static readonly string Additions = ReadAdditions();

    readonly ConditionalWeakTable<IDocument, Engine> _ready = [];

    public bool SupportsType(string mimeType) => ((IScriptingService)engines).SupportsType(mimeType);

    public Task EvaluateScriptAsync(IResponse response, ScriptOptions options, CancellationToken cancel)
    {
        EngineOf(options.Document);
        return ((IScriptingService)engines).EvaluateScriptAsync(response, options, cancel);
    }

    public void Execute(IDocument document, string script) => EngineOf(document).Execute(script);

    Engine EngineOf(IDocument document)
    {
        if (_ready.TryGetValue(document, out var known))
            return known;
        var engine = engines.GetOrCreateJint(document);
        _ready.Add(document, engine);
        engine.Invoke(engine.Evaluate(Additions), JsValue.Undefined, [JsValue.FromObject(engine, view)]);
        return engine;
    }

    static string ReadAdditions()
    {
        using var reader = new StreamReader(typeof(PageScripts).Assembly.GetManifestResourceStream("page.js")!);
        return reader.ReadToEnd();
    }
}
