using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Layout and drawing of the text.</summary>
public partial class Field
{
    /// <summary>Width of the caret in units, and seconds from one blink to the next.</summary>
    const float CaretWidth = 1.75f, Blink = 1.06f;

    static readonly Frame Marked = new(new(0x3F7DF0), new(0x3F7DF0)), Caret = new(Color.White, Color.White);

    readonly List<int> _stops = []; // valid positions of the caret: never inside an emoji or between a letter and its accent
    Vector2 _scrolled;
    bool _isBroken;
    float _brokenFor;

    float Room => Lines > 1 ? _page.Size.X : float.PositiveInfinity;

    /// <summary>Returns the text broken into lines. Only calculated again after a change.</summary>
    Paragraph Break()
    {
        if (_isBroken && _brokenFor == Room) return _paragraph;
        (_isBroken, _brokenFor) = (true, Room);
        string shown = Grouped && !IsFocused && long.TryParse(_text, NumberStyles.None, CultureInfo.InvariantCulture, out long number)
            ? number.ToString("#,0", CultureInfo.InvariantCulture) : _text;
        _paragraph.Set(shown, _font!, _size, Room, App?.Screen.PixelsPerUnit ?? 1, isPlain: true);
        _stops.Clear();
        for (int i = 0; i < _text.Length; i += StringInfo.GetNextTextElementLength(_text, i)) _stops.Add(i);
        _stops.Add(_text.Length);
        return _paragraph;
    }

    /// <summary>Returns the nearest valid caret position at or after this one.</summary>
    /// <param name="back">True returns the nearest one at or before it.</param>
    int Stop(int at, bool back = false)
    {
        Break();
        int i = _stops.BinarySearch(at);
        return i >= 0 ? at : _stops[Math.Clamp(back ? ~i - 1 : ~i, 0, _stops.Count - 1)];
    }

    int LineOf(int at)
    {
        var lines = Break().Lines;
        int line = lines.Count - 1;
        while (line > 0 && lines[line].Start > at) line--;
        return line;
    }

    /// <summary>Returns the last caret position in a line.</summary>
    int EndOf(int line)
    {
        var lines = Break().Lines;
        return line + 1 < lines.Count ? Stop(lines[line + 1].Start - 1, back: true) : _text.Length;
    }

    int LettersTo(int line) => line + 1 < _paragraph.Lines.Count ? _paragraph.Lines[line + 1].First : _paragraph.Letters.Count;

    /// <summary>Returns the distance from the left end of a line to a position in the text.</summary>
    float PenAt(int at, int line)
    {
        var letters = Break().Letters;
        float pen = 0;
        for (int i = _paragraph.Lines[line].First, end = LettersTo(line); i < end; i++)
        {
            if (letters[i].Index >= at) return StartOf(letters[i]);
            pen = letters[i].IsTurned ? letters[i].Area.X : letters[i].Area.Right;
        }
        return pen;
    }

    static float StartOf(in Letter letter) => letter.IsTurned ? letter.Area.Right : letter.Area.X;

    /// <summary>Returns the caret position nearest to a distance from the left end of a line.</summary>
    int At(float pen, int line)
    {
        int best = EndOf(line), end = LettersTo(line);
        float nearest = MathF.Abs(PenAt(best, line) - pen);
        for (int i = _paragraph.Lines[line].First; i < end; i++)
        {
            var letter = _paragraph.Letters[i];
            float distance = MathF.Abs(StartOf(letter) - pen);
            if (distance < nearest && Stop(letter.Index) == letter.Index) (best, nearest) = (letter.Index, distance);
        }
        return best;
    }

    /// <summary>Returns the caret position nearest to the pointer.</summary>
    int At(Pointer pointer)
    {
        var from = pointer.In(_page) - StartOf(_page.Area);
        return At(from.X, Math.Clamp((int)(-from.Y / _size), 0, Break().Lines.Count - 1));
    }

    /// <summary>Returns the upper left corner of the text, which may be outside the visible area.</summary>
    Vector2 StartOf(Rect area) => new(area.X - _scrolled.X, area.Top - (Lines > 1 ? 0 : (area.Height - _size) / 2) + _scrolled.Y);

    /// <summary>Scrolls only as far as necessary to show the caret.</summary>
    void Follow()
    {
        if (_page.Size == Vector2.Zero) return; // not laid out yet
        int line = LineOf(_caret);
        float pen = PenAt(_caret, line), top = line * _size;
        _scrolled = new(
            Math.Clamp(_scrolled.X, Math.Max(0, pen + CaretWidth - _page.Size.X), pen),
            Lines > 1 ? Math.Clamp(_scrolled.Y, Math.Max(0, top + _size - _page.Size.Y), top) : 0);
    }

    void PaintText(Painter painter, Rect area)
    {
        var start = StartOf(area);
        var lines = Break().Lines;
        int from = Math.Min(_anchor, _caret), to = Math.Max(_anchor, _caret);
        for (int line = 0; line < lines.Count; line++)
        {
            float foot = start.Y - lines[line].Depth;
            if (foot > area.Top || foot + _size < area.Y) continue;
            if (from < to && from <= EndOf(line) && to > lines[line].Start)
            {
                float one = PenAt(from, line), other = PenAt(to, line);
                painter.Frame(new(start.X + MathF.Min(one, other), foot, MathF.Abs(other - one), _size), Marked);
            }
            for (int i = lines[line].First, end = LettersTo(line); i < end; i++)
                painter.Letter(start, _paragraph.Letters[i], _color, 0, default);
        }
        if (!IsFocused || (App!.Clock.RealTime - _movedAt) % Blink > Blink / 2) return;
        int at = LineOf(_caret);
        painter.Frame(new(start.X + PenAt(_caret, at), start.Y - (at + 1) * _size, CaretWidth, _size), Caret);
    }

    protected internal override void Paint(Painter painter)
    {
        if (Frame is not null) painter.Frame(Area, IsFocused && _lit is not null ? _lit : Frame);
    }

    /// <summary>Draws the text above the frame of the field. The parent clips it at the inner edges.</summary>
    sealed class Page(Field field) : Box
    {
        protected internal override void Paint(Painter painter) => field.PaintText(painter, Area);
    }
}
