namespace Basics;

/// <summary>Pictures and sounds in a folder. The configuration names pictures without their kind: "lab/1" is lab/1.png.</summary>
public static class MediaFile
{
    static readonly string[] Endings = ["", ".png", ".jpg"];

    /// <summary>Null when there is none.</summary>
    /// <param name="folder">Where they lie.</param>
    /// <param name="name">Has to be proved harmless before: it may lead anywhere.</param>
    public static FileInfo? Find(string folder, string name)
    {
        string whole = Path.Combine([folder, .. name.Split('/')]);
        foreach (string ending in Endings) if (new FileInfo(whole + ending) is { Exists: true, LinkTarget: null } file) return file;
        return null;
    }
}
