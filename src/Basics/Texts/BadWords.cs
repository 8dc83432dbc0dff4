/*
 * Searches text for listed words and masks them with stars. The static constructor sorts the
 * embedded list into whole words, beginnings of words and parts that count anywhere. Find checks
 * each run of letters against the first two sets and then the whole text against the parts;
 * ContainedIn and Hide both build on its result.
 */
using System.Globalization;

namespace Basics;

/// <summary>Finds offensive words in names and messages. They are listed in bad-words.txt.</summary>
public static class BadWords
{
    /// <summary>
    /// Both sets ignore case, unlike the search for Parts.
    /// </summary>
    static readonly HashSet<string> Words = new(StringComparer.OrdinalIgnoreCase), Stems = new(StringComparer.OrdinalIgnoreCase);
    static readonly List<string> Parts = [];

    static BadWords()
    {
        using StreamReader file = new(typeof(BadWords).Assembly.GetManifestResourceStream("bad-words.txt")!);
        while (file.ReadLine() is { } line)
        {
            if (line.StartsWith('#')) continue;
            foreach (string entry in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                // The leading star is tested first, so "*abc*" and "*abc" are parts, "abc*" is a
                // stem and "abc" a whole word.
                if (entry[0] == '*') Parts.Add(entry.Trim('*'));
                else if (entry[^1] == '*') Stems.Add(entry[..^1]);
                else Words.Add(entry);
            }
        }
    }

    public static bool ContainedIn(string text) => Find(text).Count > 0;

    /// <summary>Replaces each letter of an offensive word by a star.</summary>
    public static string Hide(string text)
    {
        if (Find(text) is not { Count: > 0 } found) return text;
        char[] letters = text.ToCharArray();
        // Ranges may overlap, which only writes the same stars twice. The text keeps its length.
        foreach (var (start, length) in found) letters.AsSpan(start, length).Fill('*');
        return new(letters);
    }

    static List<(int Start, int Length)> Find(string text)
    {
        List<(int, int)> found = [];
        // Continues behind the character that ended the run. Two separators in a row give an empty
        // run, which is skipped.
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            for (end = start; end < text.Length && IsOfWord(text[end]);) end++;
            if (end > start && IsBad(text.AsSpan(start, end - start))) found.Add((start, end - start));
        }
        foreach (string part in Parts)
        {
            // Matches can span spaces and punctuation, and must have the same case as the entry.
            for (int at = 0; (at = text.IndexOf(part, at, StringComparison.Ordinal)) >= 0; at += part.Length) found.Add((at, part.Length));
        }
        return found;
    }

    static bool IsBad(ReadOnlySpan<char> word)
    {
        // The alternate lookup takes the span directly, without creating a string for each word.
        if (Words.GetAlternateLookup<ReadOnlySpan<char>>().Contains(word)) return true;
        var stems = Stems.GetAlternateLookup<ReadOnlySpan<char>>();
        // Tries each beginning from three letters up to the whole word, so shorter stems have no
        // effect. The stem "abc" matches "abcde" at length 3.
        for (int length = 3; length <= word.Length; length++) if (stems.Contains(word[..length])) return true;
        return false;
    }

    /// <summary>Some languages write vowels as combining marks, which belong to the word, too.</summary>
    static bool IsOfWord(char letter) => char.IsLetter(letter)
        || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
}
