/*
 * Checks that names ending in s take only an apostrophe, even when closing tags follow the last
 * letter.
 */
using Basics;

namespace Engine.Tests;

public sealed class SentenceTests
{
    [Theory]
    [InlineData("Salty Simon", "Salty Simon's hat")]
    [InlineData("Clyde Clams", "Clyde Clams' hat")]
    [InlineData("<color=#FFF><b>Clyde Clams</b></color>", "<color=#FFF><b>Clyde Clams</b></color>' hat")]
    public void The_possessive_s_depends_on_the_name(string name, string told) => Assert.Equal(told, Sentences.Fill("{0}'s hat", name));
}
