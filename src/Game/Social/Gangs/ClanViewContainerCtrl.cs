using Catalogue;

namespace Game;

public sealed class ClanViewContainerOptions : WidgetItemOptions
{
    /// <summary>Id of the gang; "myclan" for the player's own.</summary>
    public string clanId = "myclan";
}

/// <summary>Page of a gang, with a group picture, the list of members, and the buttons for joining and leaving.</summary>
public sealed class ClanViewContainerCtrl : WidgetItemCtrl
{
    /// <summary>Maximum number of members in the group picture.</summary>
    const int MaxMembersInPicture = 5;

    ClanBase? _clan;
    string[] _models = [];

    [Part] public ImageItemCtrl Emblem;
    [Part] public LineUpCtrl Members;
    [Part] public Label Level, Name, TagLine, AccessInfo;
    [Part] public Box Page, Loading, NoGang;
    [Part] public ScrollList List;
    [Part] public Button JoinButton, OpenGangsButton, LeaveButton;

    /// <summary>Returns the models of the group picture. There are few portraits, but each of them only occurs once.</summary>
    public static string[] ChooseModels(IEnumerable<UserBase> members) =>
        [.. members.Select(PlayerModels.Of).Distinct().Take(MaxMembersInPicture)];

    /// <summary>Returns the members, highest level first. The server lists players after all residents, because of their rank.</summary>
    public static IReadOnlyList<UserBase> GetMembersByLevel(ClanBase gang) =>
        [.. gang.members.list.Select(static member => member.user).OrderByDescending(static user => user.stats.level)];

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        string id = options is ClanViewContainerOptions { clanId: not "myclan" } own ? own.clanId : User.instance.info.clanId;
        (NoGang.Active, Loading.Active) = (id == "", id != "");
        if (id == "") return;
        if (ClanStore.instance.GetClan(id) is { members.list.Count: > 0 } known
            && !known.members.list.Any(static member => member.user.isPlaceholder)) Show(known); // until the current data has been loaded
        ClanStore.instance.GetOrFetchclan(id, gang => { if (!IsGone && gang is not null) Show(gang); }, forceRefresh: true);
    }

    public void OnClickGangListButton() => UIController.instance?.ShowClanListWindow();

    public void OnClickOpenGangsButton() => UIController.instance?.ShowClanListWindow("open");

    public void OnClickJoinButton() => Ask(JoinButton, "clans/join", new() { ["clid"] = _clan?.clanId }, (gang, isOpen) =>
    {
        UiSounds.Play("collect_reward");
        UIController.instance!.Flier($"You belong to <b>{Texts.EscapeMarkup(gang.info.name)}</b> now!");
        if (isOpen) UIController.instance.ShowClanProfile();
    });

    public void OnClickLeaveButton()
    {
        if (_clan is null) return;
        string question = $"Do you want to leave <b>{Texts.EscapeMarkup(_clan.info.name)}</b>?\n"
            + $"No other gang will take you in for <b>{Texts.Time(Items.GangJoinCooldown)}</b>.";
        UIController.instance!.Confirm("Leave Gang", question, ["Stay", "Yes, Leave"], answer =>
        {
            if (answer == 1 && this.IsAlive())
                Ask(LeaveButton, "clans/leave", [], static (gang, isOpen) =>
                {
                    if (isOpen) UIController.instance!.ShowClanWindowSingle(gang.clanId);
                });
        }, ends: true);
    }

    /// <param name="members">Sorted by level, with the highest first.</param>
    public void Show(ClanBase clan, IReadOnlyList<UserBase> members, GangAccess access)
    {
        _clan = clan;
        (Page.Active, Loading.Active) = (true, false);
        (Level.Text, Name.Text, TagLine.Text) = ($"{clan.stats.level}",
            Texts.EscapeMarkup(clan.info.name).ToUpperInvariant(), Texts.EscapeMarkup(clan.info.tagLine));
        TagLine.Active = TagLine.Text != "";
        if (clan.info.thumbUrl is { } emblem) Emblem.SetUrl(emblem);
        else Emblem.RawImage.Sprite = Sprite.Named("icon_badges");
        ShowAccess(access);
        ShowPicture(ChooseModels(members));
        (UserBase User, int Place)[] rows = [.. members.Select(static (member, i) => (member, i + 1))];
        List.Show<PlayerRowCtrl, (UserBase User, int Place)>(rows, (row, member) =>
        {
            string? rank = clan.members.GetMemberItem(member.User.userId)?.rankConf?.locale.name;
            row.Show(member.User, rank ?? $"Level {member.User.stats.level}", member.Place, isMe: member.User == User.instance);
        });
    }

    void Show(ClanBase gang)
    {
        Show(gang, GetMembersByLevel(gang), GangAccess.Of(gang));
        List.LayoutNow();
        RestoreScrollPosition(List);
    }

    void ShowPicture(string[] models)
    {
        if (models.SequenceEqual(_models)) return; // they are still waving
        _models = models;
        Members.Show(models);
        Members.Play("wave", 1.8f, repeats: false);
        After(2.6f, () => Members.Play("idle", 2.4f));
    }

    void ShowAccess(GangAccess access)
    {
        (AccessInfo.Text, AccessInfo.Active) = (access.Explanation ?? "", access.Explanation is not null);
        (JoinButton.Active, LeaveButton.Active) = (access.CanJoin, access.IsMember);
        JoinButton.Style = access.IsTooSoon ? Styles.Plain : Styles.Act;
        OpenGangsButton.Active = !access.CanJoin && User.instance.info.clanId == ""
            && Items.instance.CanJoinGang(User.instance);
    }

    /// <summary>Asks the server to let the player join or leave the gang.</summary>
    /// <param name="then">
    /// Called on success, after closing the window, because its content is outdated. Receives false if
    /// the player had already closed it: another window may be open now, which must stay.
    /// </param>
    void Ask(Button button, string path, Dictionary<string, string?> fields, Action<ClanBase, bool> then)
    {
        if (_clan is not { } gang || !button.Interactable) return;
        button.Interactable = false;
        IO.Api(path, fields, reply =>
        {
            GangAccess.OnAnswered(reply, isLeaving: button == LeaveButton);
            if (reply.IsAccepted)
            {
                bool isOpen = !IsGone;
                if (isOpen) Close();
                then(gang, isOpen);
                return;
            }
            if (!IsGone)
            {
                button.Interactable = true;
                ShowAccess(GangAccess.Of(gang));
            }
            IOErrors.ShowError(reply.json);
        }, IORequestOptions.Signed);
    }
}
