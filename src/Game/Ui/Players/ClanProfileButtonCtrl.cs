namespace Game;

/// <summary>Emblem and level of a gang. A click opens the gang's page.</summary>
public sealed class ClanProfileButtonCtrl : Component<Box>
{
    ClanBase? _clan;

    [Part] public Box? ThumbFrame, LevelPanel;
    [Part] public ImageItemCtrl ClanThumb;
    [Part] public Label? Level;

    public bool ShowLevel = true;

    /// <summary>Asks the player before the page opens.</summary>
    public bool ConfirmProfileVisit;

    public void SetClan(ClanBase clan)
    {
        _clan = clan;
        if (ThumbFrame is not null) ThumbFrame.Active = true;
        ClanThumb.Node.Active = !string.IsNullOrEmpty(clan.info.thumbUrl);
        ClanThumb.SetUrl(clan.info.thumbUrl);
        if (Level is not null) Level.Text = $"Level {clan.stats.level}";
        if (LevelPanel is not null) LevelPanel.Active = ShowLevel;
    }

    public void OnClickClanProfileButton()
    {
        if (_clan is not null) UIController.instance?.VisitClan(_clan, ConfirmProfileVisit);
    }
}
