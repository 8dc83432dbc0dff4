namespace SoundForge;

/// <summary>A voice that mumbles, so that players understand the mood rather than the words.</summary>
/// <param name="Hz">Average pitch in hertz.</param>
/// <param name="FormantScale">Factor for the formants. Higher values sound like a smaller person:
/// 1.3 for a child, 0.85 for a giant.</param>
/// <param name="Rough">Roughness of the voice, from 0 to 1.</param>
/// <param name="Pace">Speech sounds per second.</param>
sealed record Speaker(double Hz, double FormantScale, double Rough, double Pace)
{
    public static readonly Speaker Babe = new(208, 1.17, 0.05, 13), Vin = new(108, 0.98, 0.6, 11.5),
        Zovor = new(82, 0.88, 0.35, 10.5), Biggie = new(96, 0.83, 0.5, 10);
    public static readonly Speaker Man = new(135, 1, 0.3, 11);

    public double Seconds(string text) => SpeechSound.Read(text).Sum(phone => phone.Length) / Pace + 0.1;

    /// <summary>Speaks a text.</summary>
    /// <param name="text">An exclamation mark makes the speech livelier, and a question mark raises the pitch at the end.</param>
    public Strip Say(string text)
    {
        var phones = SpeechSound.Read(text);
        double length = phones.Sum(static phone => phone.Length) / Pace, lively = text.Contains('!') ? 1.6 : 1, rise = text.EndsWith('?') ? 0.35 : -0.08;
        Strip speech = new(Seconds(text));
        Track track = new(phones, Pace);
        Curve hz = time => Hz * (1 + lively * (0.09 * Math.Sin(time * 5.3 + 0.7) + 0.05 * Math.Sin(time * 11.7) + 0.09 * track.Stress(time)) - 0.12 * time / length
            + rise * Math.Max(0, 1 - (length - time) * 4) + 0.03 * Rough * Math.Sin(time * 410));
        double phase = 0;
        Filter[] mouth = [new(Pass.Band, 6), new(Pass.Band, 9), new(Pass.Band, 11)];
        double[] openness = [1, 0.9, 0.65];
        Filter cords = new(Pass.Low), teeth = new(Pass.Band, 1.4);
        uint noise = 12345;
        for (int i = 0; i < (int)(length * Wave.Rate); i++)
        {
            double time = (double)i / Wave.Rate, step = hz(time) / Wave.Rate;
            phase += step;
            phase -= Math.Floor(phase);
            noise = noise * 1664525 + 1013904223;
            double breath = noise / 2147483648.0 - 1;
            track.MoveTo(time);
            double source = cords.Next(Saw(phase, step), 1500 + 900 * lively) * (1 - Rough * 0.35 * (1 + Math.Sin(time * Math.Tau * 38))) + breath * (0.04 + 0.08 * Rough);
            double heard = 0;
            for (int formant = 0; formant < 3; formant++)
                heard += mouth[formant].Next(source * track.Voice, track.Formants[formant] * FormantScale) * openness[formant];
            heard += teeth.Next(breath, track.NoiseAt) * track.Noise * 0.22;
            speech.Samples[i] = (float)heard;
        }
        return speech.ApplyFilter(Pass.High, 90);
    }

    /// <summary>Position of the mouth over time. It moves smoothly from one speech sound to the next.</summary>
    sealed class Track(IReadOnlyList<SpeechSound> phones, double pace)
    {
        const double Ease = 0.0016; // part of the remaining distance to the next mouth position, per sample

        readonly double[] _formants = [500, 1500, 2500];
        int _at;
        double _end = phones[0].Length / pace;

        public ReadOnlySpan<double> Formants => _formants;
        public double Voice { get; private set; }
        public double Noise { get; private set; }
        public double NoiseAt { get; private set; } = 3000;

        /// <summary>Raises the pitch of vowels.</summary>
        public double Stress(double time) => phones[_at].Voice * Math.Sin(Math.Clamp((_end - time) * pace / phones[_at].Length, 0, 1) * Math.PI);

        public void MoveTo(double time)
        {
            while (time > _end && _at < phones.Count - 1) _end += phones[++_at].Length / pace;
            var phone = phones[_at];
            for (int i = 0; i < 3; i++) _formants[i] += (phone.Formants[i] - _formants[i]) * Ease;
            bool isLeaving = _at == phones.Count - 1 && _end - time < 0.06;
            Voice += ((isLeaving ? 0 : phone.Voice) - Voice) * Ease * 1.6;
            Noise += ((isLeaving ? 0 : phone.Noise) - Noise) * Ease * 3;
            if (phone.Noise > 0) NoiseAt = phone.NoiseAt;
        }
    }
}
