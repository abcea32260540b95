/*
 * Checks composed music from its notes to its packed form. A short test piece is rendered to judge
 * the seam and the level, while all music in the catalogue is composed to test long notes against
 * the chords and cymbals against the start of a round. The last test sends a made-up signal
 * through packing and the mixer and measures what was lost. Stereo samples alternate between left
 * and right, so neighbours in one channel are two apart.
 */
namespace Orvo.Art.Tests;

public class MusicTests
{
    const string Waltz = "mood=bright bpm=240 key=Am bars=2 chords=Am,E parts=strings,bass4,arp8,drive lead1/4=1,3,7,5";

    [Fact]
    public void PiecesRepeatWithoutASeamAndAreNeverSilentOrCut()
    {
        float[] music = Orchestra.Play(Composer.Write("test", MusicDesign.Parse(Waltz), shortest: 8), "test");
        // The steepest step inside the piece is the measure for the seam: going from the last
        // frame to the first may not jump further than the music does anyway.
        float steepest = 0;
        for (int i = 2; i < music.Length; i++)
            steepest = Math.Max(steepest, MathF.Abs(music[i] - music[i - 2]));
        Assert.InRange(MathF.Abs(music[0] - music[^2]), 0, steepest);
        Assert.InRange(MathF.Abs(music[1] - music[^1]), 0, steepest);
        Assert.InRange(music.Max(MathF.Abs), 0.3f, 0.8f);
        // One chunk is a second of stereo; a shorter rest at the end is held to the same limits.
        foreach (float[] second in music.Chunk(Orchestra.Rate * 2))
            Assert.InRange(second.Max(MathF.Abs), 0.1f, 0.8f);
    }

    [Fact]
    public void StepsOfTheMelodyAgreeWithTheChords()
    {
        Assert.All(SoundCatalog.All.Where(design => design.Category == SoundCategory.Music), design =>
        {
            var piece = MusicDesign.Parse(design.Recipe);
            // Only notes of one and a half beats or more are judged; shorter ones may pass through
            // any pitch.
            foreach (var note in Composer.Write(design.Label, piece).Notes.Where(note => note.Beats >= 1.5f))
            {
                // The chords repeat, one to a bar: with four chords, bar 5 counted from zero uses
                // chord 1.
                var chord = piece.Chords[(int)(note.Beat / MusicDesign.BeatsPerBar) % piece.Chords.Length];
                // A note outside the chord is allowed unless a chord note lies one step below it.
                // Over C major, in semitones, F fails because of E, while D passes.
                Assert.True(chord.HasNote(note.Pitch) || !chord.HasNote(note.Pitch - 1), $"{design.Label}: {note.Pitch} grates at beat {note.Beat}");
            }
        });
    }

    [Fact]
    public void CymbalsAreLoudestWhereTheNextRoundBegins()
    {
        Assert.All(SoundCatalog.All.Where(design => design.Category == SoundCategory.Music), design =>
        {
            var piece = MusicDesign.Parse(design.Recipe);
            float round = piece.BarSeconds * piece.Chords.Length;
            foreach (var stroke in Composer.Write(design.Label, piece).Strokes.Where(stroke => stroke.Drum == Drum.Cymbal))
            {
                const int blocksPerSecond = 20;
                float[] samples = Drums.Render(stroke, Orchestra.Rate, new RandomStream(design.Label, "cymbal"));
                // Finds the loudest twentieth of a second by the sum of its absolute samples,
                // which a single spike can't sway as it would a peak.
                int loudest = samples.Chunk(Orchestra.Rate / blocksPerSecond).Select(block => block.Sum(MathF.Abs)).Index().MaxBy(block => block.Item).Index;
                // Half a block is added to aim at the block's middle.
                float at = stroke.Beat * 60 / piece.Bpm + (loudest + 0.5f) / blocksPerSecond;
                // The remainder is the signed distance to the nearest start of a round: with
                // rounds of 8 seconds, 7.9 gives -0.1 and 8.1 gives 0.1, so early and late count
                // alike.
                Assert.InRange(MathF.IEEERemainder(at, round), -0.15f, 0.15f);
            }
        });
    }

    [Fact]
    public void PackedMusicSoundsLikeTheOriginal()
    {
        float[] samples = new float[48000];
        for (int i = 0; i < samples.Length; i += 2)
        {
            // Left and right get different tones, so swapped or mixed channels would show up as
            // error.
            samples[i] = 0.4f * MathF.Sin(i * 0.02f) + 0.1f * MathF.Sin(i * 0.2f);
            samples[i + 1] = 0.3f * MathF.Sin(i * 0.03f);
        }

        var clip = SoundFile.Read("test", WavFile.Packed(samples, 2, Mixer.Rate));
        Assert.Equal((24000, 2, Mixer.Rate), (clip.Frames, clip.Channels, clip.Rate));

        var mixer = new Mixer();
        var heard = new List<float>();
        mixer.Heard = output => heard.AddRange(output);
        new Voice(mixer) { Clip = clip }.Play();
        // Must outlast the clip and the delay of the output, or the comparison below would run out
        // of samples.
        mixer.Advance(0.6);
        // Packing and playing may delay the sound; the first audible sample on each side gives the
        // shift.
        int late = heard.FindIndex(sample => sample != 0) - Array.FindIndex(samples, sample => MathF.Abs(sample) > 0.0001f);
        double error = 0;
        // The shift is rounded down to an even number, 5 to 4, so that left is compared with left.
        for (int i = 0; i < samples.Length; i++)
            error += Math.Pow(heard[i + late / 2 * 2] - samples[i], 2);
        Assert.InRange(Math.Sqrt(error / samples.Length), 0, 0.002);
    }
}
