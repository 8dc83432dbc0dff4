using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>One number for each pixel of a picture, with an empty margin that can be read, too.</summary>
sealed class Plane
{
    public const int Rim = 24; // width of the margin in pixels

    float[] _values = [];

    public int Width { get; private set; }
    public int Height { get; private set; }
    public int Stride { get; private set; }

    /// <summary>Clears the plane and changes its size.</summary>
    public void Size(int width, int height)
    {
        (Width, Height, Stride) = (width, height, (width + 2 * Rim + 7) / 8 * 8);
        int length = Stride * (height + 2 * Rim) + 8;
        if (_values.Length < length) _values = new float[length];
        else Array.Clear(_values, 0, length);
    }

    public ref float this[int x, int y] => ref _values[(y + Rim) * Stride + x + Rim];

    /// <summary>Blurs the plane horizontally and vertically. The other plane is only used for the intermediate result.</summary>
    /// <param name="kernel">Weights from the middle outwards.</param>
    public void Blur(Plane other, ReadOnlySpan<float> kernel)
    {
        other.Size(Width, Height);
        Blur(this, other, kernel, 1);
        Blur(other, this, kernel, Stride);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Blur(Plane from, Plane to, ReadOnlySpan<float> kernel, int step)
    {
        for (int y = 0; y < from.Height; y++)
        {
            for (int x = 0; x < from.Width; x += 8)
            {
                ref float at = ref from[x, y];
                var sum = Vector256.LoadUnsafe(ref at) * kernel[0];
                for (int i = 1; i < kernel.Length; i++)
                    sum += (Vector256.LoadUnsafe(ref Unsafe.Add(ref at, i * step))
                        + Vector256.LoadUnsafe(ref Unsafe.Add(ref at, -i * step))) * kernel[i];
                sum.StoreUnsafe(ref to[x, y]);
            }
        }
        for (int y = 0; y < from.Height; y++) for (int x = from.Width; x < (from.Width + 7) / 8 * 8; x++) to[x, y] = 0;
    }

    /// <summary>
    /// Returns the weights for several blurs in a row, from the middle outwards.
    /// Each blur has nine weights with the given distance between them.
    /// </summary>
    public static float[] Kernel(params ReadOnlySpan<float> distances)
    {
        float[] weights = [0.227f, 0.1946f, 0.1216f, 0.054f, 0.0162f];
        var result = new float[2 * Rim + 1];
        result[Rim] = 1;
        foreach (float distance in distances)
        {
            var next = new float[result.Length];
            for (int i = 0; i < result.Length; i++)
            {
                if (result[i] == 0) continue;
                for (int k = -4; k <= 4; k++)
                {
                    float at = i + k * distance;
                    int low = (int)MathF.Floor(at);
                    float part = at - low, weight = result[i] * weights[Math.Abs(k)];
                    if (low >= 0 && low < next.Length) next[low] += weight * (1 - part);
                    if (low + 1 >= 0 && low + 1 < next.Length) next[low + 1] += weight * part;
                }
            }
            result = next;
        }
        int reach = Rim;
        while (reach > 0 && result[Rim + reach] < 1e-5f) reach--;
        return result[Rim..(Rim + reach + 1)];
    }
}
