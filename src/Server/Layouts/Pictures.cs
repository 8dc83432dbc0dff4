namespace Server;

/// <summary>Pictures that clients have uploaded. They are stored as files, which clients can download.</summary>
sealed class Pictures(string folder, Action<string> tell)
{
    public const string Path = "/pictures/";

    const int Largest = 500_000;

    static readonly byte[] JpegBegins = [0xFF, 0xD8, 0xFF];

    public string Folder => folder;

    /// <param name="base64">A JPEG file.</param>
    /// <returns>False if it is another format or too large.</returns>
    public bool Save(string name, string base64)
    {
        byte[] bytes = new byte[base64.Length * 3 / 4];
        if (!Convert.TryFromBase64String(base64, bytes, out int length) || length > Largest
            || !bytes.AsSpan(0, length).StartsWith(JpegBegins)) return false;
        SafeFile.Write(System.IO.Path.Combine(folder, name), bytes.AsSpan(0, length));
        return true;
    }

    public void Remove(string name)
    {
        if (name == "") return;
        try { File.Delete(System.IO.Path.Combine(folder, name)); }
        catch (IOException error) { tell($"The picture {name} could not be deleted: {error.Message}"); }
    }
}
