namespace Game;

public enum LocaleLanguage { English, German, Chinese, Korean }

public enum LocaleType { Text, RawImage, Image }

/// <summary>
/// Base class of components with localised content for parts of a template.
/// They only store it: the content of the template itself is shown.
/// </summary>
public abstract class LocaleBase : Component;

/// <summary>A part of a template, with its content for each <see cref="LocaleLanguage"/>.</summary>
public abstract class LocaleEntry<T>
{
    public string key = "";

    public T?[] LocaleLanguageValues { get; } = new T?[Enum.GetValues<LocaleLanguage>().Length];
}

public sealed class LocaleTextClass : LocaleEntry<string>
{
    public Label? text;
}

public sealed class LocaleImageClass : LocaleEntry<Sprite>
{
    public Image? image;
}

public sealed class LocaleRawImageClass : LocaleEntry<Sprite>
{
    public Image? rawImage;
}

public sealed class LocaleText : LocaleBase
{
    public List<LocaleTextClass> LocaleTextList { get; } = [];
}

public sealed class LocaleImage : LocaleBase
{
    public List<LocaleImageClass> LocaleImages { get; } = [];
}

public sealed class LocaleRawImage : LocaleBase
{
    public List<LocaleRawImageClass> LocaleRawImages { get; } = [];
}
