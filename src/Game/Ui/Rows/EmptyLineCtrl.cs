namespace Game;

/// <summary>Stands in a list that has nothing to show, and says so.</summary>
public sealed class EmptyLineCtrl : Component<Box>
{
    [Part] public Label Text;
    [Part] public Image Picture;

    public string Message { set => Text.Text = value; }

    public Sprite Icon { set => (Picture.Sprite, Picture.Tint) = (value, Color.White); }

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
