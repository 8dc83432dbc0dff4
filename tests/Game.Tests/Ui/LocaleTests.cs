/*
 * Writes a translation to a temporary file, reads it back, and checks that a foreign document is
 * turned down.
 */
namespace Game.Tests;

public class LocaleTests
{
    [Fact]
    public void Translation_files_can_be_saved_and_loaded()
    {
        string path = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.xml");
        try
        {
            // The value contains an umlaut, angle brackets and an ampersand, so both the encoding
            // and the XML escaping must survive the round trip.
            LocaleTextXML texts =
                new() { TextKeyItems = { new() { key = "title", instanceID = 7,
                    LanguageSupported = { new() { language = "German", value = "Über <uns> & euch" } } } } };
            texts.Save(path);
            texts.Save(path); // overwrites the file
            // Single also fails if the second Save had appended instead of overwritten.
            var item = LocaleTextXML.Load(path)!.TextKeyItems.Single();
            Assert.Equal(("title", 7, "German", "Über <uns> & euch"),
                (item.key, item.instanceID, item.LanguageSupported[0].language, item.LanguageSupported[0].value));

            // A different root element gives null, not an exception.
            File.WriteAllText(path, "<Other/>");
            Assert.Null(LocaleTextXML.Load(path));
        }
        finally
        {
            File.Delete(path); // fails if the file is still open
        }
    }
}
