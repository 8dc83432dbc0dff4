namespace Game;

/// <summary>A gang's emblem with its level. A click leads to its page.</summary>
public sealed class ClanProfileButtonCtrl : Component<Box>
{
    ClanBase? _clan;

    [Part] public Box? ThumbFrame, LevelPanel;
    [Part] public ImageItemCtrl ClanThumb;
    [Part] public Label? Level;

    public bool ShowLevel = true;

    /// <summary>Asks before it opens the page.</summary>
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
