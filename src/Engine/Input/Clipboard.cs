namespace Engine;

/// <summary>A clipboard in memory. The window replaces it with that of the operating system.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
