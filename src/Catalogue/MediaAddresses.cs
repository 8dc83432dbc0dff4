using Basics;

namespace Catalogue;

/// <summary>Addresses of the pictures, sounds and models in the configuration.</summary>
/// <param name="Base">Without a slash at the end.</param>
/// <param name="BuildSuffix">Key suffix of the files for this platform, such as "_wn".</param>
/// <param name="PrefersBundles">False always uses the generic file, even if there is one for this platform.</param>
public sealed record MediaAddresses(string Base = "", string BuildSuffix = "", bool PrefersBundles = true)
{
    /// <summary>Returns the address of a file; null if the section doesn't contain it.</summary>
    public string? Of(Json? section, string key) =>
        (PrefersBundles ? section?[key + BuildSuffix] ?? section?[key] : section?[key])?.Text is { } file ? To(file) : null;

    /// <summary>Returns the address of the file for an asset bundle's item.</summary>
    public string? OfBundle(Items.ItemConf bundle) => bundle.data["C"]?["asb" + BuildSuffix]?.Text is { } file ? To(file) : null;

    /// <summary>Download size in bytes according to the configuration; 0 if unknown.</summary>
    public long SizeOf(Json? section, string key) => new Section(section).Long(key + BuildSuffix + "-sz");

    internal string To(string file) => $"{Base}/{file}";
}
