/*
 * Clicks the send button of a feed post and the recruit button of a mob widget while their text
 * fields are untouched, and expects the click to focus the field.
 */
namespace Game.Tests;

public sealed class EmptyFieldTests
{
    [Fact]
    public void Sending_without_text_focuses_the_empty_field()
    {
        using TestGame stage = new();
        var post = Templates.FeedPostWidget.Create(stage.Screen);
        stage.Play(0.1f);
        stage.Click(post.SendButton);
        Assert.True(post.MessageBox.IsFocused);
        post.Node.Destroy();

        var code = Templates.MobAddWidget.Create(stage.Screen);
        stage.Play(0.1f);
        stage.Click(code.RecruitButton);
        Assert.True(code.CodeBox.IsFocused);
    }
}
