namespace Game;

/// <summary>Somebody from hat to shoe, and what he has done.</summary>
public sealed class ProfileWindowCtrl : RoomWindowCtrl
{
    const float Breath = 2.4f;

    UserBase? _user;

    [Part] public ModelView Figure;
    [Part] public TabsWidgetCtrl Tabs;
    [Part] public Label Level, PlayerName, Gang;

    /// <summary>Says EDIT on the player's own page.</summary>
    [Part] public Button VisitButton;

    [Part] public Button AttackButton, RespectButton;

    public void Show(UserBase user)
    {
        _user = user;
        var (info, stats, isMe) = (user.info, user.stats, user == User.instance);
        Level.Text = $"{stats.level}";
        PlayerName.Text = $"{Texts.Plain(info.name).ToUpperInvariant()} {Util.GetCountryFlagEmojiFromCode(info.countryCode)}";
        (Gang.Text, Gang.Active) = (Texts.Plain(info.clan?.info.name ?? ""), info.clan is not null);
        (VisitButton.Text, VisitButton.Icon) = isMe ? ("EDIT", Sprite.Named("pencil-simple-fill")) : ("VISIT", Sprite.Named("house-fill"));
        (AttackButton.Active, RespectButton.Text) = (!isMe, Texts.Short(stats.likesCount));
        Figure.Look = Bodies.Of(user);
        Figure.Model.Play("idle", Breath);
        Tabs.OnTabRendered = Open;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_IconTopSmall,
            buttons =
            [
                Tab("STATS", "icon_stats"), Tab("DOVA", "icon_attack_white"), Tab("REPS", "icon_badges"), Tab("WALL", "icon_comment"),
            ],
        });

        static TabsWidgetTabOptions Tab(string text, string icon) => new() { text = text, iconSprite = icon };
    }

    void Open(int page)
    {
        Tabs.ContentGroup.DestroyChildren();
        if (page == 0) ShowCareer(_user!.stats);
        else Templates.EmptyLine.Create(Tabs.ContentGroup).Message = "Nobody has written yet.";
    }

    void ShowCareer(User.Stats stats)
    {
        Add("ATTACK", ("icon_trnm_attackwins", stats.attackWon, "Attacks Won"),
            ("icon_trnm_attackwinpercent", stats.attackWon * 100 / Math.Max(1, stats.attackCount), "Of 100 attacks"),
            ("icon_splash_range", stats.attackCountKills, "Knockouts"), ("icon_cash", stats.attackCashGainEver, "Loot"));
        Add("DEFENSE", ("icon_trnm_defensewins", stats.defenseWon, "Defenses Won"),
            ("icon_hitlist_button", stats.hitlistBountiesClaimed, "Bounties Claimed"));
        Add("CAREER", ("icon_boss_button", stats.bossAttackWon, "Boss Fights Won"),
            ("icon_missions_button", stats.missionsCompleted, "Jobs Done"),
            ("icon_trophy", stats.tournamentRankOne, "Tournaments Won"), ("mob_friends_icon", stats.mobCount, "Mob Recruits"));
    }

    void Add(string group, params ReadOnlySpan<(string Picture, long Value, string Name)> figures)
    {
        Tabs.ContentGroup.Add(new Label { Style = Styles.StageHead, Text = group });
        var grid = Tabs.ContentGroup.Add(new Grid { Columns = 2, Gap = 8 });
        foreach (var (picture, value, name) in figures)
        {
            var tile = Templates.StatTile.Create(grid);
            tile.Show(picture, Texts.Short(value), name);
            tile.Node.Height = 74;
        }
    }
}
