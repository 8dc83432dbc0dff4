/*
 * Carries the folder's path to the catcher, with the underlying error as InnerException.
 */
namespace Server;

public sealed class DataFolderInUseException(string folder, Exception cause)
    : Exception($"Another server already works in {folder}.", cause)
{
    public string Folder { get; } = folder;
}
