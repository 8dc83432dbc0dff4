using System.Xml;
using System.Xml.Serialization;

namespace Game;

/// <summary>Texts by key and language, in a file that translators can work on.</summary>
public sealed class LocaleTextXML
{
    static readonly XmlSerializer Serializer = new(typeof(LocaleTextXML));

    public List<TextItem> TextKeyItems { get; } = [];

    /// <returns>Null when the file holds something else.</returns>
    public static LocaleTextXML? Load(string path)
    {
        using var reader = XmlReader.Create(path);
        return Serializer.CanDeserialize(reader) ? (LocaleTextXML?)Serializer.Deserialize(reader) : null;
    }

    public void Save(string path)
    {
        using var file = File.Create(path);
        Serializer.Serialize(file, this);
    }
}

public sealed class TextItem
{
    public string key = "";

    /// <summary>Tells the part of the template that the text belongs to.</summary>
    public int instanceID;

    public List<LanguageSupport> LanguageSupported { get; } = [];
}

public sealed class LanguageSupport
{
    public string language = "", value = "";
}
