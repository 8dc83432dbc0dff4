namespace Game;

/// <summary>
/// An event in the city. A click on a name opens that player's profile; elsewhere, it opens the profile
/// of the player who caused the event. Some events have a button for visiting that player's hood.
/// </summary>
public sealed class EventRowCtrl : FeedRowCtrl
{
    /// <summary>Icons by the type of the event.</summary>
    static readonly Dictionary<string, string> Pictures = new()
    {
        ["raid"] = "icon_attack_button", ["match"] = "icon_attack_button", ["held"] = "icon_defense", ["boss"] = "icon_boss_button",
        ["job"] = "icon_missions_button", ["level"] = "icon_xp", ["mansion"] = "icon_upgrade", ["peace"] = "gift",
        ["freshstart"] = "icon_build", ["lead"] = "icon_trophy", ["cup"] = "icon_trophy",
    };

    FeedItem? _item;

    [Part] public Image Picture;
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Message, Time, Stars;
    [Part] public Button VisitButton;

    public override void Show(FeedItem item)
    {
        _item = item;
        string kind = item.more?["t"]?.Text ?? "";
        int stars = Util.GetInt(item.more, ["st"]);
        Picture.Sprite = Sprite.Named(Pictures.GetValueOrDefault(kind, "gg_icon_global"));
        Profile.SetUser(item.from);
        (Message.Text, Time.Text) = (item.FormattedText, item.Ago);
        (Stars.Text, Stars.Active) = (string.Concat(Enumerable.Repeat("⭐", stars)), stars > 0);
        VisitButton.Active = !item.isMine && kind is ("mansion" or "freshstart" or "lead" or "cup");
    }

    public void OnClickRow()
    {
        if (_item is not null && !OpenPlayerNamedIn(Message)) UIController.instance?.VisitProfile(_item.from, asksFirst: false);
    }

    public void OnClickVisitButton()
    {
        if (_item is null) return;
        Close();
        SceneController.instance?.sceneLoadHelper.LoadUserSceneForVisit(_item.from);
    }
}
