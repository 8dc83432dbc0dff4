namespace Game;

/// <summary>A news ticker: the text moves out to the left, and comes back from the right.</summary>
public sealed class TextAutoScroll : Component<Box>
{
    [Part] public Box containerRect, scrollRect;

    /// <summary>Units per second.</summary>
    public float speed = 50;

    protected override void OnUpdate()
    {
        float x = scrollRect.Offset.X - speed * App.Clock.Delta;
        scrollRect.Offset = scrollRect.Offset with { X = x < -scrollRect.Size.X ? containerRect.Size.X : x };
    }
}
