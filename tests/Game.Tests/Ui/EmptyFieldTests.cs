namespace Game.Tests;

public sealed class EmptyFieldTests
{
    [Fact]
    public void A_button_that_lacks_words_leads_to_where_they_are_written()
    {
        using Stage stage = new();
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
