namespace Orvo.Core;

/// <summary>The parameters that a page has sent with its call of a screen. One that is missing or unreadable is empty, and never fails.</summary>
public sealed class PageParams
{
    /// <param name="text">The JSON as the page wrote it; null when it sent none.</param>
    public PageParams(string? text)
    {
        Text = text;
        Root = text != null && Json.TryRead(text, out var root) ? root : default;
    }

    public string? Text { get; }

    public Json Root { get; }

    /// <summary>The texts, flags, addresses and data, by name.</summary>
    public Json Variable => Root["variable"];

    /// <summary>The addresses of pictures, by name.</summary>
    public Json Image => Root["image"];

    /// <summary>Whether there are variables. Without them a screen has neither words nor a way back.</summary>
    public bool HasVariables => Variable.IsObject;
}
