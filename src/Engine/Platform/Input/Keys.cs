namespace Orvo.Engine;

using SDL;

/// <summary>Turns SDL's names and codes into <see cref="Key"/>.</summary>
public static class Keys
{
    /// <summary>Reads a key's name as SDL writes it, with or without its blanks: "Escape", "Page Up", "a", "7", "AC Back".</summary>
    public static bool TryParse(string name, out Key key)
    {
        key = From(SDL3.SDL_GetKeyFromName(name));
        return key != Key.None || (name is [>= 'A', ..] && Enum.TryParse(name.Replace(" ", ""), ignoreCase: true, out key));
    }

    internal static Key From(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_KP_ENTER => Key.Return,
        _ => (Key)key,
    };
}
