namespace Orvo.Engine;

using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>Tells the player's language. The program itself runs in the invariant culture, so that numbers are the same everywhere.</summary>
public static class SystemLocale
{
    /// <summary>The language, with the country if it is known: "de_DE" or "de". "en" where the system doesn't tell.</summary>
    public static unsafe string Name
    {
        get
        {
            using var preferred = SDL_GetPreferredLocales();
            if (preferred is not { Count: > 0 } || Marshal.PtrToStringUTF8((nint)preferred[0].language) is not { Length: 2 or 3 } language)
                return "en";
            return Marshal.PtrToStringUTF8((nint)preferred[0].country) is { Length: > 0 } country ? $"{language}_{country}" : language;
        }
    }
}
