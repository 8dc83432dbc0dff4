namespace Game;

/// <summary>Stands in a list that has nothing to show, and says so.</summary>
public sealed class EmptyLineCtrl : Component<Box>
{
    [Part] public Label Text;
    [Part] public Image Picture, Glow;

    public string Message { set => Text.Text = value; }

    /// <summary>What the list would be about.</summary>
    public Sprite Icon
    {
        set
        {
            const float Size = 92;
            (Picture.Sprite, Picture.Tint, Glow.Active) = (value, Color.White, true);
            (Picture.Width, Picture.Height) = (Size, Size);
        }
    }

    /// <summary>There will be something soon.</summary>
    public bool IsBusy
    {
        set
        {
            if (!value) return;
            Picture.Sprite = Sprite.Named("arrow-clockwise-bold");
            Picture.Attach<SpinnerCtrl>();
        }
    }
}
