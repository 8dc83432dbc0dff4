namespace Game;

/// <summary>Message that is shown instead of an empty list.</summary>
public sealed class EmptyLineCtrl : Component<Box>
{
    [Part] public Label Text;
    [Part] public Image Picture, Glow;

    public string Message { set => Text.Text = value; }

    /// <summary>Icon for the kind of things that the list would contain.</summary>
    public Sprite Icon
    {
        set
        {
            const float Size = 92;
            (Picture.Sprite, Picture.Tint, Glow.Active) = (value, Color.White, true);
            (Picture.Width, Picture.Height) = (Size, Size);
        }
    }

    /// <summary>Shows a spinner, because the content is still being loaded.</summary>
    public bool IsBusy
    {
        set
        {
            if (!value) return;
            Picture.Sprite = Sprite.Named("arrow-clockwise-bold");
            Picture.Attach<SpinnerCtrl>();
            Node.Attach<DelayedCtrl>();
        }
    }
}
