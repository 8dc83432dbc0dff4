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
        if (_clan is not { } clan || TutorialManager.instance.tutorialActive) return;
        if (!ConfirmProfileVisit) Open();
        else
        {
            string title = $"Visit Gang <color=#66FF00><b>{Texts.Plain(clan.info.name)}</b></color>?";
            UIController.instance?.Confirm(title, "", ["Cancel", "Yes, Continue"], answer => { if (answer == 1) Open(); });
        }

        void Open() => UIController.instance?.ShowClanWindowSingle(clan.clanId);
    }
}
