namespace Orvo.Engine;

using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>Tells the player's language. The program itself runs in the invariant culture, so that numbers are the same everywhere.</summary>
public static class SystemLocale
{
    /// <summary>Finds the player's language, with the country if it is known: "de_DE" or "de". "en" where the system doesn't tell.</summary>
    /// <param name="spoken">What the program speaks. Who has set several languages gets the first of these, and else the first of all.</param>
    public static unsafe string Find(IReadOnlyCollection<string> spoken)
    {
        using var preferred = SDL_GetPreferredLocales();
        var locales = new List<string>();
        for (int i = 0; i < preferred?.Count; i++)
        {
            string language = Marshal.PtrToStringUTF8((nint)preferred[i].language) ?? "";
            locales.Add(Marshal.PtrToStringUTF8((nint)preferred[i].country) is { Length: > 0 } country ? $"{language}_{country}" : language);
        }

        return Choose(locales, spoken);
    }

    internal static string Choose(IReadOnlyList<string> locales, IReadOnlyCollection<string> spoken)
    {
        if (locales.FirstOrDefault(locale => spoken.Contains(LanguageOf(locale))) is { } known)
            return known;
        return locales is [var first, ..] && LanguageOf(first).Length is 2 or 3 ? first : "en";
    }

    static string LanguageOf(string locale) => locale.Split('_')[0];
}
