using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Reactions to the keyboard and the pointer.</summary>
public partial class Field
{
    /// <summary>Maximum seconds between the clicks of a double click, and number of changes that can be undone.</summary>
    const float DoubleClick = 0.35f;
    const int Memory = 100;

    readonly List<State> _past = [], _future = [];
    int _caret, _anchor, _clicks; // the text between caret and anchor is selected
    double _movedAt, _clickedAt = double.NegativeInfinity;
    float _column = Auto; // horizontal position that the caret keeps while it moves up and down
    bool _isTyping, _isSelecting;

    int Low => Math.Min(_anchor, _caret);
    int High => Math.Max(_anchor, _caret);

    readonly record struct State(string Text, int Caret);

    /// <summary>Replaces the selection, as if the text had been typed.</summary>
    public void Insert(string text) => Replace(Low, High, text);

    public void SelectAll() => (_anchor, _caret) = (0, _text.Length);

    /// <summary>
    /// Focuses the field and selects its text, so that the player can replace it by typing. Does nothing if the field is gone.
    /// </summary>
    public void OfferToReplace()
    {
        if (IsGone) return;
        Focus();
        SelectAll();
    }

    protected internal override bool Take(PointerStep step, Pointer pointer)
    {
        switch (step)
        {
            case PointerStep.Press:
                bool isNew = !IsFocused;
                Focus();
                TakePress(pointer);
                if (isNew && Grouped)
                {
                    SelectAll();
                    (_isSelecting, _clicks) = (false, 2); // if this is a double click, the second click selects everything again
                }
                return true;
            case PointerStep.Wheel when Lines > 1:
                float before = _scrolled.Y;
                _scrolled.Y = Math.Clamp(before - pointer.Wheel * 3 * _size, 0, Math.Max(0, Break().Size.Y - _page.Size.Y));
                return _scrolled.Y != before;
            default:
                return base.Take(step, pointer) || step != PointerStep.Wheel;
        }
    }

    protected internal override void TakeKeys(Keys keys)
    {
        if (_isSelecting) Select(At(App!.Pointer));
        _isSelecting &= App!.Pointer.IsDown;

        bool selects = keys.IsHeld(Key.Shift), commands = keys.IsHeld(Key.Control);
        if (keys.Typed != "") Replace(Low, High, keys.Typed, isTyped: true);

        if (keys.Strikes(Key.Left)) Go(commands ? WordBefore(_caret) : Low < High && !selects ? Low : Stop(_caret - 1, back: true));
        if (keys.Strikes(Key.Right)) Go(commands ? WordAfter(_caret) : Low < High && !selects ? High : Stop(_caret + 1));
        if (keys.Strikes(Key.Up)) GoLines(-1);
        if (keys.Strikes(Key.Down)) GoLines(1);
        if (keys.Strikes(Key.PageUp)) GoLines(-Lines);
        if (keys.Strikes(Key.PageDown)) GoLines(Lines);
        if (keys.Strikes(Key.Home)) Go(commands ? 0 : Break().Lines[LineOf(_caret)].Start);
        if (keys.Strikes(Key.End)) Go(commands ? _text.Length : EndOf(LineOf(_caret)));

        if (keys.Strikes(Key.Backspace)) Replace(Low < High ? Low : commands ? WordBefore(_caret) : Stop(_caret - 1, back: true), High, "");
        if (keys.Strikes(Key.Delete)) Replace(Low, Low < High ? High : commands ? WordAfter(_caret) : Stop(_caret + 1), "");
        if (commands) TakeCommand(keys, selects);
        if (keys.Strikes(Key.Escape)) TakeEscape(keys);
        if (keys.Strikes(Key.Tab)) GoToNext(back: selects);
        if (keys.Strikes(Key.Enter)) TakeEnter(commands);

        void Go(int to)
        {
            if (selects) Select(to);
            else _anchor = MoveTo(to);
        }

        void GoLines(int lines)
        {
            int line = LineOf(_caret), next = line + lines;
            float column = float.IsNaN(_column) ? PenAt(_caret, line) : _column;
            Go(next < 0 ? 0 : next >= _paragraph.Lines.Count ? _text.Length : At(column, next));
            _column = column;
        }
    }

    void TakeCommand(Keys keys, bool shift)
    {
        var clipboard = App!.Clipboard;
        if (keys.Strikes(Key.A)) SelectAll();
        if (Low < High && (keys.Strikes(Key.C) || keys.Strikes(Key.X))) clipboard.Text = _text[Low..High];
        if (keys.Strikes(Key.X)) Replace(Low, High, "");
        if (keys.Strikes(Key.V)) Replace(Low, High, clipboard.Text);
        if (keys.Strikes(Key.Z)) TakeBack(shift ? _future : _past, shift ? _past : _future);
        if (keys.Strikes(Key.Y)) TakeBack(_future, _past);
    }

    /// <summary>
    /// The first Escape only ends the input. In an empty field nothing would seem to happen, so it also closes the window.
    /// </summary>
    void TakeEscape(Keys keys)
    {
        if (_text == "") keys.PassOn(Key.Escape);
        keys.GiveTo(null);
    }

    void TakeEnter(bool commands)
    {
        if (Lines > 1 && !commands)
        {
            Replace(Low, High, "\n");
            return;
        }
        App!.Keys.GiveTo(null); // before the signal, so that a handler can set the focus again
        Done.Raise(_text);
    }

    /// <summary>The second click selects the word, the third one selects everything.</summary>
    void TakePress(Pointer pointer)
    {
        double now = App!.Clock.RealTime;
        int at = At(pointer);
        bool isAgain = now - _clickedAt < DoubleClick && (_clicks > 1 || at == _caret);
        _clicks = isAgain ? _clicks + 1 : 1;
        _clickedAt = now;
        _isSelecting = _clicks == 1;
        if (_clicks > 2) SelectAll();
        else if (_clicks == 2) (_anchor, _caret) = (WordBefore(Stop(at + 1)), WordEnd(at));
        else if (App.Keys.IsHeld(Key.Shift)) Select(at);
        else _anchor = MoveTo(at);
    }

    void Select(int to)
    {
        if (to != _caret) MoveTo(to);
    }

    int MoveTo(int to)
    {
        (_caret, _movedAt, _column, _isTyping) = (Stop(to), App?.Clock.RealTime ?? 0, Auto, false);
        Follow();
        return _caret;
    }

    /// <param name="isTyped">True for typed text: successive letters are undone together, word by word.</param>
    void Replace(int from, int to, string with, bool isTyped = false)
    {
        with = Clean(with, Limit - _text.Length + to - from);
        if (from == to && with == "") return;
        bool goesOn = isTyped && _isTyping && from == to && !(with == " " && from > 0 && _text[from - 1] != ' ');
        if (!goesOn) Remember(_past, new(_text, _caret));
        _future.Clear();
        Write(_text[..from] + with + _text[to..], from + with.Length);
        _isTyping = isTyped;
    }

    void TakeBack(List<State> from, List<State> to)
    {
        if (from.Count == 0) return;
        var state = from[^1];
        from.RemoveAt(from.Count - 1);
        Remember(to, new(_text, _caret));
        Write(state.Text, state.Caret);
    }

    static void Remember(List<State> states, State state)
    {
        if (states.Count == Memory) states.RemoveAt(0);
        states.Add(state);
    }

    /// <summary>Returns what the field accepts of a text.</summary>
    /// <param name="room">Maximum length of the result.</param>
    string Clean(string text, int room)
    {
        var clean = new StringBuilder(text.Length);
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            if (clean.Length + length > room) break;
            if (Numbers && !char.IsAsciiDigit(text[i])) continue;
            if (text[i] is '\r' or '\n') clean.Append(Lines > 1 ? '\n' : ' ');
            else if (text[i] == '\t') clean.Append(' ');
            else if (!char.IsControl(text[i])) clean.Append(text, i, length);
        }
        return clean.ToString();
    }

    int WordBefore(int at)
    {
        while (at > 0 && !IsWord(at - 1)) at--;
        while (at > 0 && IsWord(at - 1)) at--;
        return Stop(at, back: true);
    }

    int WordAfter(int at)
    {
        at = WordEnd(at);
        while (at < _text.Length && !IsWord(at)) at++;
        return Stop(at);
    }

    int WordEnd(int at)
    {
        while (at < _text.Length && IsWord(at)) at++;
        return Stop(at);
    }

    bool IsWord(int at) => char.IsLetterOrDigit(_text[at]) || char.GetUnicodeCategory(_text[at]) == UnicodeCategory.NonSpacingMark;

    /// <summary>Moves the keyboard focus to the next field that the player can reach. The first field follows the last one.</summary>
    void GoToNext(bool back)
    {
        var fields = App!.Screen.All<Field>();
        int here = fields.IndexOf(this);
        for (int step = 1; step < fields.Count; step++)
        {
            var next = fields[(here + (back ? fields.Count - step : step)) % fields.Count];
            if (!next.IsWithinReach()) continue;
            next.Focus();
            next.SelectAll();
            return;
        }
    }

    /// <summary>Returns true if nothing covers the field. It may be scrolled out of view.</summary>
    bool IsWithinReach()
    {
        for (Box? box = this; box is not null; box = box.Parent as Box) if (!box.Interactable) return false;
        var seen = Parent?.Up<Scroll>() ?? (Box)this;
        return Pointer.IsWithin(App!.Screen.Hit(seen.ToWorld(new(seen.Area.Center, 0))), seen);
    }
}
