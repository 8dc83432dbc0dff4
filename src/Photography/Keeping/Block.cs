using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// Bytes outside the managed heap, for what is large and needed only for a moment: hundreds of megabytes come and go in a start, and
/// would leave the heap twice as large as what is in it. Whoever has it gives it back.
/// </summary>
sealed unsafe class Block(int length) : IDisposable
{
    byte* _bytes = (byte*)NativeMemory.Alloc((nuint)length);

    public Span<byte> Bytes => new(_bytes, length);

    public UnmanagedMemoryStream Read() => new(_bytes, length);

    public void Dispose()
    {
        NativeMemory.Free(_bytes);
        _bytes = null;
    }
}
