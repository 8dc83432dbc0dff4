using SoundForge;

namespace Content.Tests;

public sealed class SoundTests
{
    /// <summary>The list in "asked" contains only old names. The tests of the game find missing sounds for new names.</summary>
    [Fact]
    public void Every_requested_sound_exists() => Authored.None(Authored.Asked("sounds").Select(static row => row["sound"])
        .Concat(Authored.All("SOUND_ASSETS").Concat(Authored.All("TUTORIAL_SOUND_ASSETS")).Select(static item => item.name))
        .Where(static sound => SoundBook.Seconds(sound) is null).Select(static sound => $"there is no sound for {sound}"));
}
