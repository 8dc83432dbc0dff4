namespace SoundForge;

enum Pass { Low, Band, High }

/// <summary>Low-pass, band-pass or high-pass filter. Its corner frequency can change with every sample.</summary>
/// <param name="sharpness">From 0.5 for a flat response to about 10, which resonates at the corner frequency.</param>
struct Filter(Pass pass, double sharpness = 0.7)
{
    readonly double _damping = 1 / sharpness;
    double _first, _second, _corner, _gain;

    public double Next(double value, double corner)
    {
        if (corner != _corner)
        {
            _corner = corner;
            _gain = Math.Tan(Math.PI * Math.Clamp(corner, 10, 20000) / Wave.Rate);
        }
        double band = (_first + _gain * (value - _second)) / (1 + _gain * (_gain + _damping));
        double low = _second + _gain * band;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        return pass switch { Pass.Low => low, Pass.Band => band * _damping, _ => value - _damping * band - low };
    }
}
