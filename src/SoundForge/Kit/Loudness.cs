namespace SoundForge;

/// <summary>Measures the perceived loudness of a sound (ITU-R BS.1770). People hear high notes better than deep ones.</summary>
static class Loudness
{
    /// <summary>
    /// Loudness of the loudest 0.4 seconds in decibels, relative to the maximum. A shorter sound counts as correspondingly quieter.
    /// </summary>
    public static double Peak(float[] samples) => Steps(samples).DefaultIfEmpty(-100).Max();

    /// <summary>Loudness of a whole track in decibels, without its silent and quiet parts.</summary>
    public static double Whole(float[] left, float[] right)
    {
        var powers = Steps(left).Zip(Steps(right), static (one, other) => Power(one) + Power(other)).ToList();
        double gate = powers.DefaultIfEmpty(0).Average() / 10;
        return Decibels(powers.Where(power => power >= gate).DefaultIfEmpty(0).Average());
    }

    static double Power(double decibels) => Math.Pow(10, (decibels + 0.691) / 10);

    static double Decibels(double power) => 10 * Math.Log10(power + 1e-10) - 0.691;

    static IEnumerable<double> Steps(float[] samples)
    {
        const int Step = Wave.Rate / 10;
        Biquad head = new(1.5308412, -2.6509800, 1.1690791, -1.6636551, 0.7125954), ear = new(1, -2, 1, -1.9891697, 0.9891990); // the standard's filters at 44.1 kHz
        double[] sums = new double[samples.Length / Step + 4];
        for (int i = 0; i < samples.Length; i++)
        {
            double heard = ear.Next(head.Next(samples[i]));
            for (int window = 0; window < 4; window++) sums[i / Step + window] += heard * heard;
        }
        return sums.Select(static sum => Decibels(sum / (4 * Step)));
    }

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double _first, _second;

        public double Next(double value)
        {
            double result = b0 * value + _first;
            _first = b1 * value - a1 * result + _second;
            _second = b2 * value - a2 * result;
            return result;
        }
    }
}
