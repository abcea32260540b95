/*
 * Turns a recipe into one picture of an effect. Strip reads the effect's name and colour from the
 * first two words, gets the effect from Find, and lets that one object draw each frame at its own
 * time. An effect knows only its square of 256 units; Strip does the placing, scaling and
 * clipping.
 */
namespace Orvo.Art;

/// <summary>Draws effects as strips: frames of equal size side by side, as many as the picture is wider than high.</summary>
static class EffectPicture
{
    public static SKImage Strip(Recipe recipe)
    {
        var effect = Find(recipe.Words[0], Tones.Hex(recipe.Words[1]));
        // Whole division: 1024 by 128 gives 8 frames. A remainder stays empty at the right, and a
        // picture narrower than high gets no frame at all.
        int frames = recipe.Width / recipe.Height;
        return Layer.DrawCompact(recipe.Width, recipe.Height, canvas =>
        {
            var ink = new Ink(canvas);
            for (int i = 0; i < frames; i++)
            {
                canvas.Save();
                // The clip is set before the move and the scale, so it is in pixels of the strip.
                // It keeps glows from running into the next frame.
                canvas.ClipRect(SKRect.Create(i * recipe.Height, 0, recipe.Height, recipe.Height));
                canvas.Translate(i * recipe.Height, 0);
                canvas.Scale(recipe.Height / 256f);
                // Takes the middle of each frame: 8 frames run from 0.0625 to 0.9375, so 0 and 1
                // themselves are not drawn.
                effect.Draw(ink, (i + 0.5f) / frames);
                canvas.Restore();
            }
        });
    }

    /// <summary>
    /// The names are those that recipes use and must match exactly. Some differ only in an
    /// argument, such as the forms of Whirl.
    /// </summary>
    static Effect Find(string name, SKColor colour) => name switch
    {
        "slash" => new Slash(colour),
        "hit" => new Hit(colour),
        "explosion" => new Explosion(colour),
        "heal" => new Healing(colour),
        "lightning" => new Lightning(colour),
        "shield" => new Shield(colour),
        "drain" => new Drain(colour),
        "up" => new Surge(colour),
        "blaze" => new Blaze(colour),
        "whirl-single" => new Whirl(colour, Whirl.Form.Ring),
        "whirl" => new Whirl(colour, Whirl.Form.Sickles),
        "whirl-pair" => new Whirl(colour, Whirl.Form.Pair),
        "whirl-double" => new Whirl(colour, Whirl.Form.Saw),
        "sight" => new Sight(colour),
        "plasma" => new Plasma(colour),
        "skill" => new Awakening(colour),
        "daze" => new Daze(colour),
        "cut" => new Cut(colour),
        "impact" => new Impact(colour),
        "debris" => new Debris(colour),
        "arcs" => new Arcs(colour),
        "crackle" => new Crackle(colour),
        "pulse" => new Pulse(colour),
        "stun-rings" => new StunRings(colour),
        "stun-waves" => new StunWaves(colour),
        "dark-star" => new DarkStar(colour),
        "shockwave" => new Shockwave(colour),
        "gust" => new Gust(colour),
        "arrival" => new Arrival(colour),
        "jaws" => new Jaws(colour),
        "dizziness" => new Dizziness(colour),
        "aura" => new Aura(colour),
        "flame-jet" => new FlameJet(colour, sweeps: false),
        "flame-sweep" => new FlameJet(colour, sweeps: true),
        "chain-whip" => new ChainWhip(colour),
        "dash" => new Dash(colour),
        _ => throw new KeyNotFoundException($"No effect {name}"),
    };
}
