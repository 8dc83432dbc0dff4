/*
 * Copies a player's data into whichever parts the template has, and remembers the player for a
 * later click. SetUser does the filling and reads options such as ShowLevel and maxNameLength only
 * then, so they must be set before it. A player with a portrait gets the thumb and its frames;
 * without one, the race picture is shown instead.
 */
namespace Game;

/// <summary>Frame colour for the portraits of players with this talent.</summary>
public sealed record RaceColorConfiguration(string Race, Color RaceColor);

/// <summary>Portrait and level of a player. A click opens the profile. Parts that the template lacks are ignored.</summary>
public sealed class ProfileButtonCtrl : Component<Box>
{
    UserBase? _user;

    [Part] public Image? RaceFrame;
    [Part] public Box? PlayerThumbRaceFrame, ThumbFrame, PlayerThumbBg, LevelPanel, ProfileButton;
    [Part] public ImageItemCtrl? PlayerThumb;
    [Part] public Label? Name, CountryFlag, Level;

    /// <summary>Maximum number of characters; longer names are cut.</summary>
    public int maxNameLength = 15;

    public string LevelPrefix = "";
    public bool ShowLevel = true;

    /// <summary>Asks the player before the profile opens.</summary>
    public bool ConfirmProfileVisit;

    public List<RaceColorConfiguration> raceFrameConfigs = [new("c", new(0xFFC845)), new("p", new(0x7BEE4A)), new("s", new(0xFF6A5A))];

    /// <summary>
    /// Null changes nothing: the previous player stays visible and remains the target of a click.
    /// </summary>
    public void SetUser(UserBase? user)
    {
        if (user is null) return;
        _user = user;
        var info = user.info;
        bool hasThumb = !string.IsNullOrEmpty(info.thumbUrl);
        // Cut before escaping, so that the limit counts characters of the real name and no escape
        // sequence is split.
        if (Name is not null) Name.Text = Texts.EscapeMarkup(Util.ShortString(info.name, maxNameLength, "...") ?? "");
        if (CountryFlag is not null) CountryFlag.Text = Util.GetCountryFlagEmojiFromCode(info.countryCode);
        if (RaceFrame is not null) (RaceFrame.Sprite, RaceFrame.Active) = (info.raceSprite, !hasThumb);
        // Copies the frame and replaces only its edge colour. A race that has no entry in
        // raceFrameConfigs leaves the current colour.
        if (PlayerThumbRaceFrame is { Frame: { } frame } && raceFrameConfigs.Find(config => config.Race == info.race) is { } color)
            PlayerThumbRaceFrame.Frame = frame with { Edge = color.RaceColor };
        foreach (var part in new[] { PlayerThumbRaceFrame, ThumbFrame, PlayerThumbBg }) if (part is not null) part.Active = hasThumb;
        if (PlayerThumb is not null)
        {
            PlayerThumb.Node.Active = hasThumb;
            PlayerThumb.SetUrl(info.thumbUrl);
        }
        if (Level is not null) Level.Text = $"{LevelPrefix}{user.stats.level}";
        // NPCs show no level, even if ShowLevel is true.
        if (LevelPanel is not null) LevelPanel.Active = ShowLevel && !user.isNPC;
        if (ProfileButton is not null) ProfileButton.Touchable = !user.isNPC || user.fighter is not null; // otherwise there is no profile
    }

    /// <summary>
    /// Swaps only the picture. The frames and the race picture keep the visibility that SetUser
    /// gave them, and a click still opens the same player.
    /// </summary>
    public void UpdatePlayerThumb(string thumbUrl)
    {
        if (PlayerThumb is null) return;
        PlayerThumb.Node.Active = true;
        PlayerThumb.SetUrl(thumbUrl);
    }

    public void OnClickProfileButton()
    {
        if (_user is not null) UIController.instance?.VisitProfile(_user, ConfirmProfileVisit);
    }
}
