using System.Security.Cryptography;

namespace Photography;

/// <summary>
/// A picture on disk. In front of it stands what it shows and the sum of its bytes: one that is damaged, older than its model or of
/// something else is never shown, but taken anew.
/// </summary>
static class KeptPicture
{
    const int Part = PictureId.Length, Code = Part, Model = 2 * Part, Sum = 3 * Part, Head = 4 * Part;

    /// <summary>Null when there is none of that. It belongs to the caller.</summary>
    public static Block? Read(string path, PictureId id)
    {
        try
        {
            if (!File.Exists(path)) return null;
            using FileStream file = new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
            byte[] head = new byte[Head];
            if (!Fill(head) || !Has(0, id.Title)) return null;
            if (!Has(Code, id.Code))
            {
                if (!Has(Model, id.Model)) return null;
                Renew(path, id);
            }
            Block picture = new((int)(file.Length - Head));
            if (Fill(picture.Bytes) && Has(Sum, SHA256.HashData(picture.Bytes))) return picture;
            picture.Dispose();
            return null;

            bool Fill(Span<byte> part) => file.ReadAtLeast(part, part.Length, throwOnEndOfStream: false) == part.Length;

            bool Has(int at, byte[] part) => head.AsSpan(at, Part).SequenceEqual(part);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Says on the console if it cannot be kept: then it is taken again at the next start.</summary>
    public static void Write(string path, PictureId id, ReadOnlySpan<byte> picture)
    {
        string draft = $"{path}.{Guid.NewGuid():N}"; // never a half-written file under the final name, and another game may write it, too
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var file = File.Create(draft))
            {
                foreach (byte[] part in new[] { id.Title, id.Code, id.Model, SHA256.HashData(picture) }) file.Write(part);
                file.Write(picture);
            }
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The picture {Path.GetFileName(path)} could not be kept: {error.Message}");
            try { File.Delete(draft); } // a full disk needs the room
            catch (Exception second) when (second is IOException or UnauthorizedAccessException) { }
        }
    }

    /// <summary>The model came out the same from the new code: next time it need not be built to know.</summary>
    static void Renew(string path, PictureId id)
    {
        using var file = File.Open(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        file.Position = Code;
        file.Write(id.Code);
    }
}
