/*
 * Checks with samples in several scripts that BadWords puts one asterisk for each character of a
 * bad word and spares harmless words that merely contain one.
 */
using Basics;

namespace Engine.Tests;

public sealed class BadWordTests
{
    [Theory]
    [InlineData("What a SHIT day, Dickens!", "What a **** day, Dickens!")]
    [InlineData("motherfucker_99 and Scunthorpe's cockpit", "************_99 and Scunthorpe's cockpit")]
    [InlineData("Ты ХУЙло? Педикюр", "Ты *****? Педикюр")]
    [InlineData("他说傻逼吗", "他说**吗")]
    [InlineData("मादरचोद!", "*******!")]
    [InlineData("He fitted a fitness room to his bank 😎", "He fitted a fitness room to his bank 😎")]
    public void Only_bad_words_are_replaced_by_asterisks(string text, string shown)
    {
        Assert.Equal(shown, BadWords.Hide(text));
        // Rows with two equal texts expect false here.
        Assert.Equal(text != shown, BadWords.ContainedIn(text));
    }
}
