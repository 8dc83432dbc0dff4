namespace Game;

/// <summary>Shows tips one after the other while the player is waiting.</summary>
public sealed class TipsCtrl : Component<Label>
{
    const float Seconds = 5, FadeSeconds = 0.35f;

    Routine? _running;

    /// <param name="tips">Shown in this order, again and again.</param>
    /// <param name="first">Index of the first tip.</param>
    public void Show(IReadOnlyList<string> tips, int first)
    {
        _running?.Stop();
        if (tips.Count > 0) _running = Run(Turn(tips, first));
    }

    IEnumerator<Wait> Turn(IReadOnlyList<string> tips, int index)
    {
        while (true)
        {
            Node.Text = tips[index % tips.Count];
            Tween(0, 1, FadeSeconds, Appear).InRealTime();
            yield return Wait.Seconds(Seconds);
            index++;
        }
    }

    void Appear(float part) => (Node.Alpha, Node.Offset) = (part, new(0, 8 * (part - 1)));
}
