using System.Security.Cryptography;

namespace Photography;

/// <summary>
/// A picture on disk. The file begins with hashes of its subject and its content. If it is
/// damaged, outdated or belongs to something else, it is not used, and the picture is taken again.
/// </summary>
static class PictureFile
{
    const int Part = PictureId.Length, Code = Part, Model = 2 * Part, Sum = 3 * Part, Head = 4 * Part; // positions in the file

    /// <summary>Returns null if there is no valid file. The caller has to dispose the result.</summary>
    public static NativeBuffer? Read(string path, PictureId id)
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
                UpdateCodeHash(path, id);
            }
            NativeBuffer picture = new((int)(file.Length - Head));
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

    /// <summary>
    /// Stores a picture. If this fails, there is a message on the console, and the picture is taken again at the next start.
    /// </summary>
    public static void Write(string path, PictureId id, ReadOnlySpan<byte> picture)
    {
        string draft = $"{path}.{Guid.NewGuid():N}"; // never an incomplete file under the final name; other instances may write it, too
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
            try { File.Delete(draft); } // the disk may be full
            catch (Exception second) when (second is IOException or UnauthorizedAccessException) { }
        }
    }

    /// <summary>
    /// Stores the hash of new code that still creates the same model, so that the model does not have to be built for the next comparison.
    /// </summary>
    static void UpdateCodeHash(string path, PictureId id)
    {
        using var file = File.Open(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        file.Position = Code;
        file.Write(id.Code);
    }
}
