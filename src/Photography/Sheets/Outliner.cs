namespace Photography;

/// <summary>Finds the strips that contain the visible part of a picture.</summary>
sealed class Outliner
{
    /// <summary>
    /// Margin in pixels around the visible part, because smaller copies of a picture
    /// are blurred, and number of pixels that an additional strip has to save.
    /// </summary>
    static readonly (int Margin, int Worth) OfThings = (4, 400), OfShadows = (2, 25); // shadows have far fewer pixels for the same area

    /// <summary>Highest opacity and brightness, of 255, that count as invisible.</summary>
    const int Faint = 3, FaintLight = 1;

    readonly List<Strip> _found = [];

    /// <summary>Number of empty pixels on the left and right of each row.</summary>
    int[] _left = [], _right = [];

    /// <summary>Rows at which the convex hull below all values has its corners.</summary>
    int[] _hull = [];

    int _margin, _worth;

    public Strip[] Found => [.. _found];

    /// <summary>Adds the strips of a picture to <see cref="Found"/>.</summary>
    /// <param name="isLight">True for the parts that glow at night, false for the thing itself.</param>
    public Strips Find(Cut cut, bool isLight, bool isShadow)
    {
        (_margin, _worth) = isShadow ? OfShadows : OfThings;
        int first = _found.Count;
        Measure(cut, isLight);
        Split(cut.Width, Fit(cut.Width, 0, cut.Height));
        return new(first, _found.Count - first);
    }

    /// <summary>Counts the empty pixels on both sides of each row, without the margin.</summary>
    void Measure(Cut cut, bool isLight)
    {
        var (width, height) = (cut.Width, cut.Height);
        if (_left.Length < height) (_left, _right, _hull) = (new int[height], new int[height], new int[height + 1]);
        var (left, right) = (new int[height], new int[height]);
        for (int y = 0; y < height; y++)
        {
            int from = 0, to = width;
            while (from < width && IsEmpty(from, y)) from++;
            while (to > from && IsEmpty(to - 1, y)) to--;
            (left[y], right[y]) = (from, width - to);
        }
        for (int y = 0; y < height; y++)
        {
            (_left[y], _right[y]) = (width, width);
            for (int near = Math.Max(0, y - _margin); near <= Math.Min(height - 1, y + _margin); near++)
                if (left[near] < width) (_left[y], _right[y]) = (Math.Min(_left[y], left[near] - _margin), Math.Min(_right[y], right[near] - _margin));
            if (_left[y] == width) (_left[y], _right[y]) = y == 0 ? (width / 2, width - width / 2) : (_left[y - 1], _right[y - 1]); // empty
            else (_left[y], _right[y]) = (Math.Max(0, _left[y]), Math.Max(0, _right[y]));
        }

        bool IsEmpty(int x, int y)
        {
            int at = (y * width + x) * 4;
            return isLight ? (cut.Glow[at] | cut.Glow[at + 1] | cut.Glow[at + 2]) <= FaintLight : cut.Day[at + 3] <= Faint;
        }
    }

    /// <summary>Splits a strip in two where this saves the most pixels, and then each half again.</summary>
    void Split(int width, Strip whole)
    {
        const int Places = 12, Least = 8;
        var (best, upper, lower) = (whole.Area - 2 * _worth, whole, whole);
        for (int place = 1; place < Places; place++)
        {
            int row = whole.Top + (whole.Bottom - whole.Top) * place / Places;
            if (row - whole.Top < Least || whole.Bottom - row < Least) continue;
            Strip above = Fit(width, whole.Top, row), below = Fit(width, row, whole.Bottom);
            if (above.Area + below.Area < best) (best, upper, lower) = (above.Area + below.Area, above, below);
        }
        if (upper == whole)
        {
            _found.Add(whole);
            return;
        }
        Split(width, upper);
        Split(width, lower);
    }

    /// <summary>Returns the smallest strip that contains the visible part of these rows.</summary>
    Strip Fit(int width, int top, int bottom)
    {
        var (upperLeft, lowerLeft) = Slope(_left, top, bottom);
        var (upperRight, lowerRight) = Slope(_right, top, bottom);
        return new((short)top, (short)bottom, (short)upperLeft, (short)lowerLeft, (short)(width - upperRight), (short)(width - lowerRight));
    }

    /// <summary>Returns the straight side that leaves out the most pixels, as the values at its two ends.</summary>
    /// <param name="free">Number of pixels that may be left out in each row.</param>
    (int Upper, int Lower) Slope(int[] free, int top, int bottom)
    {
        // The side must stay below all values. It leaves out the most if it is as
        // high as possible in the middle, so it is an edge of the convex hull.
        int height = bottom - top, corners = 0;
        for (int at = 0; at <= height; at++)
        {
            while (corners > 1 && IsAbove(_hull[corners - 2], _hull[corners - 1], at)) corners--;
            _hull[corners++] = at;
        }
        int edge = 1;
        while (_hull[edge] * 2 < height) edge++;
        float from = _hull[edge - 1], to = _hull[edge], slope = (Free((int)to) - Free((int)from)) / (to - from);
        float upper = Free((int)from) - slope * from, lower = upper + slope * height;
        if (upper < 0) (upper, lower) = (0, Steepest(fromTop: true));
        else if (lower < 0) (upper, lower) = (Steepest(fromTop: false), 0);
        return ((int)(upper + 0.001f), (int)(lower + 0.001f));

        // Between two rows, the lower value counts.
        int Free(int at) => at == 0 ? free[top] : at == height ? free[bottom - 1] : Math.Min(free[top + at - 1], free[top + at]);

        bool IsAbove(int a, int b, int c) => (long)(Free(b) - Free(a)) * (c - a) >= (long)(Free(c) - Free(a)) * (b - a);

        float Steepest(bool fromTop)
        {
            float end = float.MaxValue;
            for (int at = 1; at <= height; at++) end = MathF.Min(end, Free(fromTop ? at : height - at) * (float)height / at);
            return end;
        }
    }
}
