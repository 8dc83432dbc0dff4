using Catalogue;

namespace Game;

public sealed class ProfileWindowOptions : ClosableWindowOptions
{
    public required UserBase user;

    public required TabsWidgetTabOptions[] pages;

    /// <summary>
    /// Id of the open page. Updated when the player switches, so that the same page opens when the player returns to this window.
    /// </summary>
    public string tab = "stats";
}

/// <summary>Profile of a player, with a model, several pages, and buttons for visiting, attacking and respecting the player.</summary>
public sealed class ProfileWindowCtrl : RoomWindowCtrl
{
    const float IdleSeconds = 2.4f;

    UserBase _user = User.instance;

    [Part] public ModelView Figure;
    [Part] public StageTabsCtrl Tabs;
    [Part] public Label Level, PlayerName, Gang;

    /// <summary>Talent of the player, and the code with which others can add the player to their mob.</summary>
    [Part] public Label About;

    /// <summary>Relation to the user. Only visible for members of the user's family.</summary>
    [Part] public Label Relation;

    /// <summary>On the user's own profile, this is the EDIT button.</summary>
    [Part] public Button VisitButton;

    [Part] public Button AttackButton, RespectButton;

    /// <summary>Only visible on the user's own profile.</summary>
    [Part] public Button FamilyButton;
    [Part] public Box Ways;

    bool IsMe => _user == User.instance;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ProfileWindowOptions own) return;
        Tabs.OnTabRendered = index =>
        {
            own.tab = own.pages[index].buttonId!;
            own.pages[index].badgeText = null; // the player sees now what was new
        };
        Show(own.user, own.pages, own.tab);
        UserStore.instance.GetOrFetchProfileData(own.user.userId, () =>
        {
            if (IsGone) return;
            ShowHead(); // the server may have sent newer data
            if (own.tab != "wall") Tabs.SelectButton(Tabs.GetSelectedIndex());
        });
    }

    public void Show(UserBase user, TabsWidgetTabOptions[] pages, string tab)
    {
        _user = user;
        ShowHead();
        Figure.Model.Play("idle", IdleSeconds);
        bool isThere = !user.info.isDeleted;
        (Tabs.Node.Active, Ways.Active, Figure.Tint) =
            (isThere, isThere && !user.isBossFight && !user.isNPC, isThere ? Color.White : Hue.Dusk);
        foreach (var page in pages) page.selected = page.buttonId == tab;
        if (isThere) Tabs.SetOptions(new TabsWidgetOptions { buttonPrefab = Templates.SubTabsWidgetTab_IconTopSmall, buttons = pages });
    }

    public void OnClickVisitButton()
    {
        if (IsMe) UIController.instance?.ShowProfileEditWindow();
        else if (SceneController.instance is { } scene && scene.sceneUser != _user) scene.sceneLoadHelper.LoadUserSceneForVisit(_user);
        else Close(); // the user is already in this player's hood
    }

    public void OnClickAttackButton()
    {
        bool isMate = User.instance.info.clan is { } gang && _user.info.clanId == gang.clanId;
        SceneController.instance?.sceneLoadHelper.LoadUserSceneForAttack(
            _user, isMate ? AttackInfo.AttackType.ClanFriendlyFight : AttackInfo.AttackType.Visit);
    }

    public void OnClickFamilyButton() => UIController.instance?.ShowCrimeFamilyWindow();

    /// <summary>
    /// Gives the player respect, or takes it back. On the user's own profile, the button opens the list of respected players instead.
    /// </summary>
    public void OnClickRespectButton()
    {
        if (IsMe)
        {
            UIController.instance?.ShowLikesWindow();
            return;
        }
        var likes = User.instance.profileLikes;
        bool wasLiked = likes.IsLiked(_user.userId);
        RespectButton.Interactable = false;
        if (wasLiked) likes.Unlike(_user.userId, Answer);
        else likes.Like(_user.userId, Answer);

        void Answer(bool isDone)
        {
            if (isDone) _user.stats[Stat.Likes] += wasLiked ? -1 : 1; // also if the player has closed the window
            if (IsGone) return;
            RespectButton.Interactable = true;
            if (!isDone) return;
            ShowHead();
            if (!wasLiked) AnimateRespectButton();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        User.instance.OnInfoUpdate += ShowHead; // the name and portrait of the player, and the relation to others
        Gang.Frame = Styles.Bare.Frame; // clicks like a button
        Gang.Click += () => { if (_user.info.clan is { } clan) UIController.instance?.VisitClan(clan, asksFirst: false); };
    }

    void ShowHead()
    {
        var info = _user.info;
        Figure.Look = PlayerModels.Of(_user);
        Level.Text = $"{_user.stats.level}";
        PlayerName.Text = $"{Texts.EscapeMarkup(info.name).ToUpperInvariant()} {Util.GetCountryFlagEmojiFromCode(info.countryCode)}";
        (About.Text, About.Active) =
            ($"{info.GetRaceName()}, code {Util.FormatMobCode(info.mobCode, 3)}", info is { raceItemConf: not null, isDeleted: false });
        (Gang.Text, Gang.Active) = (Texts.EscapeMarkup(info.clan?.info.name ?? ""), info.clan is not null);
        (Relation.Text, Relation.Active) = ($"Your {_user.relation}", _user.relation is not null);
        (VisitButton.Text, VisitButton.Icon) = IsMe ? ("EDIT", Sprite.Named("pencil-simple-fill")) : ("VISIT", Sprite.Named("house-fill"));
        (AttackButton.Active, FamilyButton.Active, RespectButton.Text) = (!IsMe, IsMe, Texts.Short(_user.stats.likesCount));
        RespectButton.Style = User.instance.profileLikes.IsLiked(_user.userId) ? Styles.Gold : Styles.Plain;
    }

    /// <summary>Animates the button when the user has given respect.</summary>
    void AnimateRespectButton()
    {
        UiSounds.Play("gf_nice");
        Tween(1.25f, 1, 0.5f, size => RespectButton.Scale = new(size, size, 1), Ease.BackOut).InRealTime();
    }
}
