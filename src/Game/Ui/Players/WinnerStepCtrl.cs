namespace Game;

/// <summary>One of the three best, himself, on his step.</summary>
public sealed class WinnerStepCtrl : Component<Box>
{
    UserBase? _user;

    [Part] public Box Rising, Step, Prize;
    [Part] public ModelView Body;
    [Part] public Image Badge, Picture;
    [Part] public Label PlayerName, Points, Cash;

    /// <param name="picture">Of the points.</param>
    /// <param name="cash">That he got for them; 0 for none.</param>
    /// <param name="delay">Seconds until he rises; below 0 he stands there at once.</param>
    public void Show(UserBase user, int place, string picture, long points, long cash, float delay)
    {
        const float Sunk = 24, Deep = 450, Rise = 0.5f; // so deep that no hat looks out
        _user = user;
        float high = place switch { 1 => 208, 2 => 168, _ => 140 };
        Step.Style = place switch { 1 => Styles.PackCardGold, 2 => Styles.PackCardSky, _ => Styles.PackCardHot };
        (Step.Height, Body.Margin, Badge.Margin) = (high, new(0, 0, 0, high - Sunk - 18), new(0, 0, 0, high - 46));
        (Badge.Sprite, Picture.Sprite, Prize.Active) = (Sprite.Named($"icon_rank_badge_{place}"), Sprite.Named(picture), cash > 0);
        PlayerName.Text = Texts.Plain(user.info.name).ToUpperInvariant();
        (Points.Text, Cash.Text) = (Texts.Short(points), Util.FormatPoints(cash, "###.#"));
        (Body.Look, Body.Turn) = (Bodies.Of(user), place switch { 1 => 0, 2 => 16, _ => -16 });
        Body.Diorama.Air = 0.17f; // they jump for joy
        Body.Model.Play("idle", 2.2f + 0.2f * place);
        if (delay < 0) return;
        Rising.Offset = new(0, -Deep);
        Tween(-Deep, 0, Rise, y => Rising.Offset = new(0, y), Ease.BackOut).InRealTime().Delay(delay).Then(() =>
        {
            UiSounds.Play("leaderboard_point_up");
            Body.Model.Play("victory", 1 + 0.1f * place);
        });
    }

    protected override void OnCreate() => Node.Click += () => { if (_user is not null) UIController.instance?.ShowProfile(_user); };
}
