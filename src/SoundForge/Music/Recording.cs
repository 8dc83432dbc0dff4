/*
 * Turns a track into a stereo wave that can be looped. Make creates a recording, lets Play walk
 * through the parts of the track, and then calls Mix. Play hands each bar to the methods for
 * drums, bass, chords, pad and tunes, which translate figures into calls of Note, with time
 * counted in sixteenths. Note renders or reuses a sound, and Lay adds it to four shared buffers.
 * Mix changes these buffers in place, so it must run once, after all notes are laid.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace SoundForge;

/// <summary>Plays a track and mixes it in stereo.</summary>
sealed class Recording
{
    /// <summary>Seconds until the last note has faded away.</summary>
    const double Tail = 3;

    /// <summary>
    /// Perceived loudness of a track in decibels, relative to the maximum. The game plays music at less than half of that.
    /// </summary>
    const double Level = -16;

    /// <summary>Amount by which high frequencies are raised, so that the mix doesn't sound muffled.</summary>
    const double TrebleBoost = 0.7;

    /// <summary>Lowest key of the chords. The keys below belong to the bass.</summary>
    const int LowestChordKey = 59;

    /// <summary>Played when the full band begins a part.</summary>
    static readonly Player Accent = new(Drums.Crash, 0.22, -0.25, 0.3);

    readonly Track _track;
    readonly Score _score;
    readonly Dice _hands = new(7); // small variations in timing and force, as with human players
    /// <summary>
    /// The length is in twentieths of a second and the force in fifths, so notes that differ by
    /// less can share one sound.
    /// </summary>
    readonly Dictionary<(Instrument, double Key, int Length, int Force), float[]> _notes = [];
    /// <summary>
    /// The first pair is the direct sound. The second pair collects what is sent to the reverb,
    /// which Mix computes once for the whole band.
    /// </summary>
    readonly float[] _left, _right, _leftRoom, _rightRoom;

    Recording(Track track)
    {
        (_track, _score) = (track, track.Score);
        int length = (int)((track.Seconds + Tail) * Wave.Rate);
        (_left, _right, _leftRoom, _rightRoom) = (new float[length], new float[length], new float[length], new float[length]);
    }

    public static Wave Make(Track track)
    {
        Recording recording = new(track);
        recording.Play();
        return recording.Mix();
    }

    /// <summary>
    /// The first character of an entry selects the part of the score, and the letters switch
    /// players on: "Adbc" plays part A with drums, bass and chords.
    /// </summary>
    void Play()
    {
        for (int i = 0; i < _track.Parts.Length; i++)
        {
            string players = _track.Parts[i];
            var part = _score.Parts[players[0]];
            // The track repeats, so the last part leads to the chords of the first one.
            var following = _score.Parts[_track.Parts[(i + 1) % _track.Parts.Length][0]];
            int start = i * Track.Bars * 16;
            if (players.Contains('d') && players.Contains('x')) Note(Accent, start, 1, 0, 1);
            for (int bar = 0; bar < Track.Bars; bar++)
            {
                int at = start + bar * 16;
                var chords = part.Bars[bar];
                var next = bar + 1 < Track.Bars ? part.Bars[bar + 1][0] : following.Bars[0][0];
                bool isLast = bar == Track.Bars - 1;
                if (players.Contains('d')) Drum(_score.Band.Drums, at, isLast);
                if (players.Contains('x')) Drum(_score.Band.Extras, at, isLast);
                if (players.Contains('b')) Bass(at, chords, next);
                if (players.Contains('c')) Chords(_score.Band.Chords, at, chords);
                if (players.Contains('x') && _score.Band.Strum is { } strum) Chords(strum, at, chords);
                if (players.Contains('p')) Carpet(at, chords);
            }
            if (players.Contains('t')) Tune(_score.Band.Lead, part, part.Tune, start, players.Contains('h'));
            if (players.Contains('T')) Tune(_score.Band.Other, part, part.Other, start, players.Contains('h'));
        }
    }

    void Drum((Player Player, string Figure, string Fill)[] drums, int at, bool isLast)
    {
        foreach (var (player, figure, fill) in drums)
        {
            // In the last bar of a part, the fill replaces the figure.
            string bar = Bar(isLast ? fill : figure, at);
            for (int step = 0; step < 16; step++)
                if (bar[step] is >= '1' and <= '9' and var digit) Note(player, at + step, 1, 0, (digit - '0') / 9.0);
        }
    }

    /// <summary>
    /// A note that is the first on its chord within the bar plays the root, whatever its sign says.
    /// Setting last to -1 makes this hold for the first note of each bar too.
    /// </summary>
    void Bass(int at, Chord[] chords, Chord next)
    {
        var (player, figure) = _score.Band.Bass;
        int last = -1;
        foreach (var (step, length, sign) in Read(Bar(figure, at)))
        {
            // Chords divide the bar evenly: with two chords, steps 0 to 7 give index 0 and steps 8
            // to 15 give index 1. The target is the root of the chord that follows, if necessary
            // from the next bar.
            int chord = step * chords.Length / 16, root = Low(chords[chord]), target = Low(chord + 1 < chords.Length ? chords[chord + 1] : next);
            int[] tones = chords[chord].Tones;
            // The third is minor, major or, for a chord with neither such as "sus", the fourth.
            // The fifth is lowered if the chord contains a 6, as in "m7b5".
            int third = tones.Contains(3) ? 3 : tones.Contains(4) ? 4 : 5, fifth = tones.Contains(6) ? 6 : 7;
            int key = chord != last ? root : sign switch
            {
                '3' => root + third,
                '5' => root + fifth,
                '8' => root + 12,
                'n' => target > root ? target - 1 : target < root ? target + 1 : root + fifth,
                _ => root,
            };
            Note(player, at + step, length, key, step == 0 ? 0.9 : 0.72);
            last = chord;
        }

        // Folds each root into the keys 33 to 44: A gives 33, C gives 36 and G sharp gives 44.
        static int Low(Chord chord) => 33 + (chord.Root + 3) % 12; // small loudspeakers cannot reproduce deeper notes
    }

    void Chords((Player Player, string Figure) hands, int at, Chord[] chords)
    {
        foreach (var (step, length, sign) in Read(Bar(hands.Figure, at)))
        {
            var keys = chords[step * chords.Length / 16].Above(LowestChordKey);
            // Numbers beyond the size of the chord start again from its lowest note: with three
            // tones, 4 means the same as 1.
            if (sign != 'x') keys = keys.Skip((sign - '1') % keys.Count()).Take(1);
            foreach (int key in keys) Note(hands.Player, at + step, length, key, step == 0 ? 0.75 : 0.6);
        }
    }

    void Carpet(int at, Chord[] chords)
    {
        int length = 16 / chords.Length;
        for (int i = 0; i < chords.Length; i++)
            foreach (int key in chords[i].Above(60)) Note(_score.Band.Pad, at + i * length, length, key, 0.5);
    }

    void Tune(Player player, Part part, string tune, int start, bool isDoubled)
    {
        foreach (var (step, length, key) in Part.Read(tune))
        {
            Note(player, start + step, length, key, step % 16 == 0 ? 0.85 : 0.7);
            if (!isDoubled) continue;
            var chords = part.Bars[step / 16];
            // Finds the highest chord tone at least three keys below the tune. Above covers key -
            // 14 to key - 3, so there is a match for any chord with tones: for key 72 over C major
            // it yields 60, 64 and 67, and 67 is taken.
            int below = chords[step % 16 * chords.Length / 16].Above(key - 14).Last(tone => tone <= key - 3);
            Note(player with { Loudness = player.Loudness * 0.55, Pan = -player.Pan }, start + step, length, below, 0.6);
        }
    }

    /// <summary>Returns the current bar of a figure. The bars of longer figures take turns.</summary>
    static string Bar(string figure, int at) => figure.Substring(at % figure.Length, 16);

    /// <summary>
    /// Expects 16 characters: "x--.x" followed by dots yields (0, 3, x) and (4, 1, x). Bars are
    /// read separately, so a note ends at the bar line, and a dash with no note before it is
    /// silence.
    /// </summary>
    static IEnumerable<(int Step, int Length, char Sign)> Read(string figure)
    {
        for (int step = 0; step < 16; step++)
        {
            if (figure[step] is '.' or '-') continue;
            int end = step + 1;
            while (end < 16 && figure[end] == '-') end++;
            yield return (step, end - step, figure[step]);
        }
    }

    void Note(Player player, int step, int length, double key, double force)
    {
        double seconds = _score.At(step + length) - _score.At(step);
        // Each note is synthesised once and then reused.
        ref var note = ref CollectionsMarshal.GetValueRefOrAddDefault(_notes, (player.Instrument, key, (int)Math.Round(seconds * 20), (int)(force * 5)), out _);
        // The first note with a given key of the cache determines the sound for all later ones.
        // The instrument must not add to _notes, because the reference is valid only while the
        // dictionary stays unchanged.
        note ??= player.Instrument(key, seconds, force).Samples;
        // The exact force is applied here, outside the cached sound, so notes that share a sound
        // can still differ in loudness.
        double at = _score.At(step) + _hands.Between(0f, 0.007f), loudness = player.Loudness * force * _hands.Between(0.92f, 1.04f);
        Lay(note, at, loudness, player.Pan, player.Reverb);
        // Up to three echoes alternate between left and right, beginning on the left. With an Echo
        // of 0.3 they have 0.3, 0.09 and 0.027 of the loudness; with 0 the loop doesn't run.
        for (int i = 1; i <= 3 && player.Echo > 0; i++)
            Lay(note, at + i * 45 / _score.Tempo, loudness * Math.Pow(player.Echo, i), i % 2 == 0 ? 0.6 : -0.6, player.Reverb * 1.5);
    }

    void Lay(float[] note, double at, double loudness, double side, double far)
    {
        int start = (int)(at * Wave.Rate), end = Math.Min(note.Length, _left.Length - start);
        // Keeps the power constant across the stereo field, as the squares of sine and cosine add
        // up to 1. In the middle, both sides get about 0.71.
        float left = (float)(loudness * Math.Cos((side + 1) * Math.PI / 4)), right = (float)(loudness * Math.Sin((side + 1) * Math.PI / 4));
        // A note that starts at or after the end of the buffers has no samples to add, and a
        // negative length would make AsSpan throw.
        if (end <= 0) return;
        Add(_left, left);
        Add(_right, right);
        Add(_leftRoom, left * (float)far);
        Add(_rightRoom, right * (float)far);

        // PERF: several samples at a time, because a track has millions.
        void Add(float[] ear, float part)
        {
            var samples = ear.AsSpan(start, end);
            var wide = MemoryMarshal.Cast<float, Vector<float>>(samples);
            var notes = MemoryMarshal.Cast<float, Vector<float>>(note.AsSpan(0, end));
            for (int i = 0; i < wide.Length; i++) wide[i] += notes[i] * part;
            // Adds the samples left over when the length is not a multiple of the vector size:
            // with 8 floats per vector and 1003 samples, the last 3.
            for (int i = wide.Length * Vector<float>.Count; i < end; i++) samples[i] += note[i] * part;
        }
    }

    /// <summary>
    /// Mixes the track as a loop. After its end, the track begins again under the last echoes, and playback jumps from
    /// there to the same place after the beginning. So the first run starts in silence, and the repetition is inaudible.
    /// </summary>
    Wave Mix()
    {
        Room room = new(1.9);
        // A filter remembers earlier samples, so each channel and each purpose needs its own.
        Filter leftFloor = new(Pass.High), rightFloor = new(Pass.High), leftAir = new(Pass.High, 0.5), rightAir = new(Pass.High, 0.5);
        int length = _left.Length, once = length - (int)(Tail * Wave.Rate);
        for (int i = 0; i < length; i++)
        {
            var (left, right) = room.Next(_leftRoom[i], _rightRoom[i]);
            double leftAll = leftFloor.Next(_left[i] + left, 36), rightAll = rightFloor.Next(_right[i] + right, 36);
            _left[i] = (float)(leftAll + TrebleBoost * leftAir.Next(leftAll, 2500));
            _right[i] = (float)(rightAll + TrebleBoost * rightAir.Next(rightAll, 2500));
        }
        // Lays the beginning of the track under the fading end. This has to precede the
        // measurement of the loudness, which covers the finished buffers.
        for (int i = once; i < length; i++)
        {
            _left[i] += _left[i - once];
            _right[i] += _right[i - once];
        }
        // Converts a difference in decibels to a factor: a mix measured at -22 with a track level
        // of 0 needs 6 dB more, which is a gain of about 2.
        double gain = Math.Pow(10, (Level + _track.Level - Loudness.Whole(_left, _right)) / 20);
        short[] samples = new short[length * 2];
        for (int i = 0; i < length; i++)
        {
            samples[i * 2] = Round(_left[i] * gain);
            samples[i * 2 + 1] = Round(_right[i] * gain);
        }
        // The last argument is the length of the tail in samples per channel. A track of 60
        // seconds fills 63, and its end matches the sound 3 seconds after the start.
        return new(2, samples, length - once);
    }

    /// <summary>Compresses the loudest beats instead of clipping them.</summary>
    static short Round(double value)
    {
        const double Knee = 0.6;
        double size = Math.Abs(value);
        // The curve continues from the knee without a bend and approaches 0.89, so the conversion
        // to short cannot overflow. A size of 1 becomes about 0.855.
        if (size > Knee) value = Math.CopySign(Knee + (0.89 - Knee) * Math.Tanh((size - Knee) / (0.89 - Knee)), value);
        return (short)Math.Round(value * short.MaxValue);
    }
}
