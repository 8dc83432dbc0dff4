using Catalogue;

namespace Game;

public sealed class EditProfilePanelOptions : WidgetItemOptions;

/// <summary>Lets the player change name, portrait and talent. A new portrait is free, a new name or talent costs diamonds.</summary>
public sealed class EditProfilePanelCtrl : WidgetItemCtrl
{
    [Part] public ProfileButtonCtrl Portrait;
    [Part] public Field NameBox;
    [Part] public PriceButtonCtrl RenameButton;
    [Part] public DataListCtrl Faces;
    [Part] public PriceTagCtrl RacePrice;
    [Part] public RaceSelectorPanelCtrl Races;

    static User.Info Info => User.instance.info;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        NameBox.Text = Info.name;
        var race = Action("CHANGE_RACE");
        Show(RacePrice.Show, race);
        Races.SetOptions(new RaceSelectorPanelOptions { itemConf = race, buttonPrefab = Templates.RaceSelectorButtonItem });
        Faces.RenderItems(new() { items = [User.instance, .. FindFaces()], componentPrefab = Templates.ProfileFace });
        Follow();
    }

    public void OnClickRenameButton()
    {
        if (!RenameButton.Button.Interactable || User.IsEditing || Action("RENAME_PLAYER") is not { } action) return;
        string name = NameBox.Text;
        if (!PlayerName.IsValid(name)) // checked here, too, so that the player is told before the question about the price
        {
            Explain(new() { [Refused.Code] = Refused.BadName }, action);
            return;
        }
        UIController.instance?.ConfirmPrice("New Name", $"Do you want to be called <b>{Texts.EscapeMarkup(name)}</b>?",
            User.GetEditPrice(action), () => { if (!IsGone) Send(action, name); }, FocusName);
    }

    /// <param name="face">Character whose portrait the player has chosen; null for the portrait of the player's own talent.</param>
    internal void Choose(Items.ItemConf? face) => Send(Action("SET_AVATAR"), face is null ? "na" : $"item:{face.itemId}");

    protected override void OnCreate()
    {
        NameBox.Changed += _ => Follow();
        NameBox.Done += _ => OnClickRenameButton();
        RenameButton.Button.Click += OnClickRenameButton;
        User.instance.OnInfoUpdate += Follow;
        User.instance.OnStatsUpdate += Follow;
    }

    static Items.ItemConf? Action(string name) => Items.instance.GetGroupItem("USER_ACTIONS", name);

    static void Show(Action<Currency, long, bool> show, Items.ItemConf? action)
    {
        long price = User.GetEditPrice(action);
        show(Currency.Diamonds, price, User.instance.stats.specialCash >= price);
    }

    /// <summary>Returns the characters of the game whose portraits the player can choose. Each portrait only occurs once.</summary>
    static IEnumerable<Items.ItemConf> FindFaces() => ((string[])["NPCS", "BOSS_FIGHTS"])
        .SelectMany(static group => Items.instance.GetGroup(group)?.items ?? [])
        .Where(static item => item.info.thumbUrl is not null).DistinctBy(static item => item.info.thumbUrl);

    void Follow()
    {
        Portrait.SetUser(User.instance);
        Show(RenameButton.Show, Action("RENAME_PLAYER"));
        RenameButton.Button.Interactable = NameBox.Text != "" && NameBox.Text != Info.name && Node.Interactable;
        foreach (var face in Faces.GetInstances()) face.Refresh();
    }

    void Send(Items.ItemConf? action, string text)
    {
        if (action is null || !Node.Interactable || User.IsEditing) return;
        Node.Interactable = false;
        Follow();
        User.Edit(action, text, callback: reply =>
        {
            if (IsGone) return;
            Node.Interactable = true;
            Follow();
            if (reply.IsAccepted) SoundController.instance.Play("gf_nice");
            else Explain(reply.json, action);
        });
    }

    void Explain(Json? refusal, Items.ItemConf action) =>
        IOErrors.ShowError(refusal, whenRead: () => { if (action == Action("RENAME_PLAYER")) FocusName(); });

    /// <summary>Lets the player type another name.</summary>
    void FocusName()
    {
        if (!IsGone) NameBox.Focus();
    }
}
