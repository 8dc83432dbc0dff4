namespace Game;

/// <summary>A player in a list. What is not said about him takes no room.</summary>
public sealed class PlayerRowCtrl : DataListItemCtrl
{
    UserBase? _user;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Place, Name, Crew, Score;
    [Part] public Image ScorePicture;
    [Part] public Button Action;

    /// <summary>What a tap on him does instead of leading to his profile.</summary>
    public Action<UserBase>? Chosen;

    /// <summary>For rows that are filled again and again: wins over what the button has done so far.</summary>
    public Action? OnClickAction;

    /// <param name="place">In a ranking; 0 for none.</param>
    /// <param name="crew">Below the name; null for nothing.</param>
    /// <param name="score">Null for none.</param>
    /// <param name="isMe">The player himself.</param>
    /// <param name="action">What the button says; null for no button.</param>
    public void Show(UserBase user, string? crew = null, int place = 0, long? score = null, string? action = null, bool isMe = false)
    {
        _user = user;
        Node.Style = isMe ? Styles.MyCard : Styles.Card;
        Profile.SetUser(user);
        Name.Text = Texts.Plain(user.info.name);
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
