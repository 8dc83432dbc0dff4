namespace Game;

/// <summary>A player in a list. Parts without a value are hidden and take no space.</summary>
public sealed class PlayerRowCtrl : DataListItemCtrl
{
    UserBase? _user;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Place, Name, Crew, Score;
    [Part] public Image ScorePicture;
    [Part] public Button Action;

    /// <summary>Called when the row is clicked. If null, the click opens the player's profile.</summary>
    public Action<UserBase>? Chosen;

    /// <summary>Action of the button. Rows are reused, so a new action replaces the previous one.</summary>
    public Action? OnClickAction;

    /// <param name="crew">Text below the name; null for none.</param>
    /// <param name="place">Rank of the player; 0 for none.</param>
    /// <param name="score">Null for none.</param>
    /// <param name="action">Text of the button; null for no button.</param>
    /// <param name="isMe">True if the row shows the current player.</param>
    public void Show(UserBase user, string? crew = null, int place = 0, long? score = null, string? action = null, bool isMe = false)
    {
        _user = user;
        Node.Style = isMe ? Styles.MyCard : Styles.Card;
        Profile.SetUser(user);
        Name.Text = Texts.EscapeMarkup(user.info.name);
        Fill(Place, place > 0 ? $"{place}" : null);
        Fill(Crew, crew);
        Fill(Score, score is { } points ? Texts.Number(points) : null);
        Crew.Color = isMe ? Hue.Cream : Styles.Quiet.Color!.Value;
        ScorePicture.Active = Score.Active;
        (Action.Text, Action.Active) = (action ?? "", action is not null);
    }

    public void OnClickRow()
    {
        if (Chosen is null) Profile.OnClickProfileButton();
        else if (_user is not null) Chosen(_user);
    }

    protected override void OnCreate() => Action.Click += () => OnClickAction?.Invoke();

    static void Fill(Label label, string? text) => (label.Text, label.Active) = (text ?? "", text is not null);
}
