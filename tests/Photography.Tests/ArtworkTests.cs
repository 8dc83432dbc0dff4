using Engine.Raylib;
using RL = Raylib_cs.Raylib;

namespace Photography.Tests;

/// <summary>Decoding the pictures of the interface.</summary>
public sealed class ArtworkTests
{
    /// <summary>A PNG file with 2 x 2 pixels and without alpha.</summary>
    const string Opaque = "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAIAAAD91JpzAAAAFklEQVR4nGPgEpHTMLJhcAuI+sXACgAPiwLCYRGmMQAAAABJRU5ErkJggg==";

    [Fact]
    public unsafe void A_picture_without_alpha_keeps_its_colours_and_becomes_opaque()
    {
        var image = Artwork.Unpack(Convert.FromBase64String(Opaque));
        byte[] pixels = new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4).ToArray();
        RL.UnloadImage(image);
        Assert.Equal([10, 20, 30, 255, 40, 50, 60, 255, 70, 80, 90, 255, 250, 0, 5, 255], pixels);
    }
}
