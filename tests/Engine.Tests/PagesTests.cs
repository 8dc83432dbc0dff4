/*
 * Adds forty large pictures to Pages, so that more than one page is needed, then removes them all
 * and checks through the fake graphics that a single page remains.
 */
namespace Engine.Tests;

public sealed class PagesTests
{
    [Fact]
    public void An_additional_page_is_freed_with_its_last_picture()
    {
        const int Side = 511; // the largest pictures that share a page with others
        FakeGraphics paper = new();
        Pages pages = new(paper);
        Sprite[] pictures = [.. Enumerable.Range(0, 40).Select(static i => Sprite.Named($"picture {i}"))];
        foreach (var picture in pictures) pages.Add(picture, Side, Side, new byte[Side * Side * 4]);
        Assert.InRange(paper.Pages, 2, 3);
        foreach (var picture in pictures) pages.Remove(picture);
        Assert.Equal(1, paper.Pages);
    }
}
