using SoundForge;

namespace Content.Tests;

public sealed class SoundTests
{
    /// <summary>The list in "asked" only holds what has always been there; new names in code are found by the tests of the game.</summary>
    [Fact]
    public void Every_sound_can_be_heard() => Authored.None(Authored.Asked("sounds").Select(static row => row["sound"])
        .Concat(Authored.All("SOUND_ASSETS").Concat(Authored.All("TUTORIAL_SOUND_ASSETS")).Select(static item => item.name))
        .Where(static sound => SoundBook.Seconds(sound) is null).Select(static sound => $"there is no sound for {sound}"));
}
