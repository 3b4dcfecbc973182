namespace GaleHarbour.Art;

/// <summary>One instrument's line: notes as "D5/2" (length in beats), "-/1" for a rest, "|" only for the eye.</summary>
sealed record Line(Instruments.Player Player, float Gain, float Pan, string Notes, int From = 0);

/// <summary>A piece of music: parts follow one another, each with chords and lines, and the whole loops.</summary>
sealed record Score(float BeatsPerMinute, int Seed, Score.Part[] Parts, float Room = 0.35f)
{
    /// <param name="Chords">One chord a bar, as "D Bm G A".</param>
    /// <param name="Backing">The pattern that accompanies the chords.</param>
    public sealed record Part(string Chords, Backing Backing, params Line[] Lines);

    /// <summary>Seconds.</summary>
    public float Length => Parts.Sum(part => part.Chords.Split(' ').Length * part.Backing.Beats) * 60 / BeatsPerMinute;

    public Take Play()
    {
        float beat = 60 / BeatsPerMinute;
        var take = new Take(Length, Seed);
        var random = new Random(Seed);
        float start = 0;
        foreach (var part in Parts)
        {
            var chords = part.Chords.Split(' ');
            for (int bar = 0; bar < chords.Length; bar++)
                foreach (var stroke in part.Backing.Strokes)
                    Note(stroke.Player, Pitch(chords[bar], stroke), start + (bar * part.Backing.Beats + stroke.At) * beat,
                        stroke.Beats * beat, stroke.Gain, stroke.Pan);
            foreach (var line in part.Lines)
            {
                float at = line.From * part.Backing.Beats;
                foreach (var word in line.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                {
                    if (word == "|") continue;
                    int slash = word.IndexOf('/');
                    float beats = float.Parse(word.AsSpan(slash + 1), System.Globalization.CultureInfo.InvariantCulture);
                    if (word[0] != '-')
                        Note(line.Player, Pitch(word.AsSpan(0, slash)), start + at * beat, beats * beat * 0.96f, line.Gain, line.Pan);
                    at += beats;
                }
            }
            start += chords.Length * part.Backing.Beats * beat;
        }
        return take.Room(Room, 0.82f, loop: true).Finish(0.6f, loop: true);

        void Note(Instruments.Player player, float pitch, float at, float sec, float gain, float pan) =>
            take.Add(at + random.NextSingle() * 0.008f, player(pitch, sec, random), gain * (0.9f + 0.2f * random.NextSingle()),
                pan, wrap: true);
    }

    static readonly int[] Steps = [9, 11, 0, 2, 4, 5, 7];   // A to G above C

    /// <summary>The frequency of a name such as "F#4".</summary>
    static float Pitch(ReadOnlySpan<char> name)
    {
        int note = Steps[name[0] - 'A'] + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0) + 12 * (name[^1] - '0');
        return 440 * MathF.Pow(2, (note - 57) / 12f);
    }

    /// <summary>A tone of a chord: step 0 is its root, 1 the third, 2 the fifth, 3 the root above, and so on.</summary>
    static float Pitch(string chord, Stroke stroke)
    {
        if (stroke.Step < 0) return -stroke.Step;   // a drum has its own pitch
        bool flat = chord.Length > 1 && chord[1] is '#' or 'b';
        bool minor = chord.EndsWith('m');
        int root = Steps[chord[0] - 'A'] + (flat ? chord[1] == '#' ? 1 : -1 : 0);
        int tone = (stroke.Step % 3) switch { 0 => 0, 1 => minor ? 3 : 4, _ => 7 } + 12 * (stroke.Step / 3);
        return 440 * MathF.Pow(2, (root + tone + 12 * stroke.Octave - 57) / 12f);
    }
}

/// <summary>One stroke of an accompaniment within its bar; a negative step is a drum's pitch.</summary>
sealed record Stroke(Instruments.Player Player, float At, float Beats, int Step, int Octave, float Gain, float Pan = 0);

sealed record Backing(int Beats, params Stroke[] Strokes);
