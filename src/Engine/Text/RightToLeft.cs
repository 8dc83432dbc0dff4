using System.Text;

namespace Engine;

/// <summary>
/// Arranges the letters of a line in reading order. Hebrew and Arabic run from right to left; numbers and
/// other scripts within them run from left to right. The first letter determines the direction of the line.
/// </summary>
static class RightToLeft
{
    const string Brackets = "()[]{}<>«»";

    enum Kind { Open, Right, Left, Digit }

    public static bool Is(int character) =>
        character is >= 0x590 and < 0x660 or >= 0x66E and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFEFF;

    /// <param name="letters">All letters of the paragraph, positioned from left to right.</param>
    public static void Order(List<Letter> letters, int first, int end)
    {
        var kinds = new Kind[end - first];
        for (int i = 0; i < kinds.Length; i++) kinds[i] = KindOf(letters[first + i]);
        bool isLeftward = Array.Find(kinds, static kind => kind is Kind.Right or Kind.Left) == Kind.Left;
        int[] levels = new int[kinds.Length]; // odd levels run from right to left and contain the higher levels
        for (int i = 0; i < kinds.Length; i++)
        {
            var kind = kinds[i];
            if (kind is Kind.Open or Kind.Digit)
                kind = i > 0 && i + 1 < kinds.Length && kinds[i - 1] == Kind.Digit && kinds[i + 1] == Kind.Digit ? Kind.Digit : kind;
            Kind before = Near(i, -1), after = Near(i, 1), around = isLeftward ? Kind.Left : Kind.Right;
            levels[i] = kind switch
            {
                Kind.Left => 1,
                Kind.Right => isLeftward ? 2 : 0,
                Kind.Digit => before == Kind.Left ? 2 : isLeftward ? 2 : 0,
                _ => (before == after ? before : around) == Kind.Left ? 1 : isLeftward ? 2 : 0,
            };
        }
        for (int level = 2; level > 0; level--)
            for (int i = 0; i < levels.Length; i++)
            {
                int start = i;
                while (i < levels.Length && levels[i] >= level) i++;
                if (i > start) Turn(letters, first + start, first + i);
            }
        for (int i = 0; i < levels.Length; i++)
        {
            var letter = letters[first + i];
            if (levels[i] == 1)
                letters[first + i] = letter with
                {
                    IsTurned = true,
                    Character = Brackets.IndexOf((char)letter.Character) is var at and >= 0 ? Brackets[at ^ 1] : letter.Character
                };
        }

        Kind Near(int i, int step)
        {
            do i += step;
            while (i >= 0 && i < kinds.Length && kinds[i] is Kind.Open or Kind.Digit);
            return i < 0 || i >= kinds.Length ? isLeftward ? Kind.Left : Kind.Right : kinds[i];
        }
    }

    static Kind KindOf(in Letter letter) =>
        Is(letter.Character) ? Kind.Left : !Rune.IsValid(letter.Character) || letter.Sprite is not null ? Kind.Open
        : Rune.IsDigit(new(letter.Character)) ? Kind.Digit : Rune.IsLetter(new(letter.Character)) ? Kind.Right : Kind.Open;

    /// <summary>Mirrors the positions of some letters, so that the leftmost becomes the rightmost.</summary>
    static void Turn(List<Letter> letters, int first, int end)
    {
        float ends = float.MaxValue, far = float.MinValue;
        for (int i = first; i < end; i++) (ends, far) = (MathF.Min(ends, letters[i].Area.X), MathF.Max(far, letters[i].Area.Right));
        for (int i = first; i < end; i++)
            letters[i] = letters[i] with { Area = letters[i].Area with { X = ends + far - letters[i].Area.Right } };
    }
}
