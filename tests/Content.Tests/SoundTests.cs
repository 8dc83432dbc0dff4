using SoundForge;

namespace Content.Tests;

public sealed class SoundTests
{
    [Theory]
    [InlineData("SOUND_ASSETS"), InlineData("TUTORIAL_SOUND_ASSETS")]
    public void Every_sound_can_be_heard(string group) =>
        Game.None(Game.All(group).Where(static item => SoundBook.Seconds(item.name) is null).Select(static item => $"there is no sound for {item.name}"));
}
