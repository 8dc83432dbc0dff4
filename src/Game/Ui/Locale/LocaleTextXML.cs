using System.Xml;
using System.Xml.Serialization;

namespace Game;

/// <summary>Texts by key and language, stored in an XML file for translators.</summary>
public sealed class LocaleTextXML
{
    static readonly XmlSerializer Serializer = new(typeof(LocaleTextXML));

    public List<TextItem> TextKeyItems { get; } = [];

    /// <returns>Null if the file has a different content.</returns>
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

    /// <summary>Identifies the part of the template that shows the text.</summary>
    public int instanceID;

    public List<LanguageSupport> LanguageSupported { get; } = [];
}

public sealed class LanguageSupport
{
    public string language = "", value = "";
}
