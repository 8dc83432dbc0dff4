using Basics;

namespace Catalogue;

/// <summary>Where the pictures, sounds and models of the configuration lie.</summary>
/// <param name="Base">Without a slash at its end.</param>
/// <param name="BuildSuffix">Of the files made for this system alone, such as "_wn".</param>
/// <param name="PrefersBundles">Off: the plain file is taken even where there is one for this system.</param>
public sealed record MediaAddresses(string Base = "", string BuildSuffix = "", bool PrefersBundles = true)
{
    /// <summary>Null when the section names no such file.</summary>
    public string? Of(Json? section, string key) =>
        (PrefersBundles ? section?[key + BuildSuffix] ?? section?[key] : section?[key])?.Text is { } file ? To(file) : null;

    /// <summary>Of an item that stands for a bundle.</summary>
    public string? OfBundle(Items.ItemConf bundle) => bundle.data["C"]?["asb" + BuildSuffix]?.Text is { } file ? To(file) : null;

    /// <summary>Bytes to load, as the configuration tells; 0 when it does not.</summary>
    public long SizeOf(Json? section, string key) => new Section(section).Long(key + BuildSuffix + "-sz");

    internal string To(string file) => $"{Base}/{file}";
}
