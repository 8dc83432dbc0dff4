namespace Game;

/// <summary>A line of news: the text runs out on the left and comes back on the right, for ever.</summary>
public sealed class TextAutoScroll : Component<Box>
{
    [Part] public Box containerRect, scrollRect;

    /// <summary>Units a second.</summary>
    public float speed = 50;

    protected override void OnUpdate()
    {
        float x = scrollRect.Offset.X - speed * App.Clock.Delta;
        scrollRect.Offset = scrollRect.Offset with { X = x < -scrollRect.Size.X ? containerRect.Size.X : x };
    }
}
