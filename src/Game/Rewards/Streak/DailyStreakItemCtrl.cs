namespace Game;

/// <summary>A day of the daily streak. The current day is larger and golden.</summary>
public sealed class DailyStreakItemCtrl : DataListItemCtrl
{
    [Part] public Label DayName, Cash, Product;
    [Part] public Image Picture, Taken, Gem;

    /// <param name="ahead">Number of days from the current one; negative for past days.</param>
    public void Show(StreakDay day, int ahead)
    {
        (DayName.Text, Cash.Text) = (day.Name.ToUpperInvariant(), $"${Util.FormatPoints(day.Cash, "###.#")}");
        Product.Text = Util.FormatPoints(day.Sauce, "###.#");
        Picture.Sprite = ahead == 0 ? day.Picture : Sprite.Named("cash");
        Node.Style = ahead == 0 ? Styles.PackCardGold : day.Diamonds > 0 ? Styles.PackCardHot : Styles.PackCard;
        Node.Alpha = ahead < 0 ? 0.6f : 1;
        (Taken.Active, Gem.Active) = (ahead < 0, day.Diamonds > 0 && ahead >= 0);
        if (ahead == 0) (Node.Width, Node.Height, Picture.Width, Picture.Height) = (140, 152, 84, 76);
    }
}
