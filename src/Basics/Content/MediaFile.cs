namespace Basics;

/// <summary>Finds pictures and sounds in a folder. The configuration omits the extension of pictures: "lab/1" means lab/1.png.</summary>
public static class MediaFile
{
    static readonly string[] Endings = ["", ".png", ".jpg"];

    /// <summary>Returns null if there is no such file.</summary>
    /// <param name="name">Must be validated before, because it could lead out of the folder.</param>
    public static FileInfo? Find(string folder, string name)
    {
        string whole = Path.Combine([folder, .. name.Split('/')]);
        foreach (string ending in Endings) if (new FileInfo(whole + ending) is { Exists: true, LinkTarget: null } file) return file;
        return null;
    }
}
