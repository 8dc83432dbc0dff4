using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// Memory outside the managed heap, for large data that is only needed for a moment. During a start, this adds up
/// to hundreds of megabytes, and the heap would remain twice as large as its content. The owner has to dispose it.
/// </summary>
sealed unsafe class NativeBuffer(int length) : IDisposable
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
