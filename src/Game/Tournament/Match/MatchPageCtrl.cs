using Catalogue;

namespace Game;

/// <summary>
/// Shows one opponent at a time, whom the player can attack or replace
/// by paying for another search. Portraits run past during a search.
/// </summary>
public sealed partial class MatchPageCtrl : WidgetItemCtrl
{
    UserBase? _rival;

    [Part] public Box Stage, Name, Loot;
    [Part] public ModelView Opponent;
    [Part] public FaceReelCtrl Faces;
    [Part] public Label Level, OpponentName, Gang, Searching, Description;

    /// <summary>Warns the player that participants can be attacked even if they have a shield.</summary>
    [Part] public Label Warning;
    [Part] public StatTileCtrl CashLoot, ProductLoot, Defense;
    [Part] public Button AttackButton;

    /// <summary>The units that take part in the attack.</summary>
    [Part] public Row Crew;

    /// <summary>The player's own results in this tournament.</summary>
    [Part] public TournamentPlayerProfilePanelCtrl Record;

    [Part] public PriceButtonCtrl FindOpponentButton;

    /// <summary>Raised when the player wants another opponent, or attacks the current one.</summary>
    public Signal Wanted, Attacked;

    /// <summary>Shows the page without an opponent.</summary>
    /// <param name="cost">Amount of cash that each search costs.</param>
    public void ShowIdle(string description, long cost)
    {
        _rival = null;
        Description.Text = description;
        FindOpponentButton.Text = "FIND OPPONENT";
        FindOpponentButton.Show(Currency.Cash, cost, cost <= User.instance.stats.cash);
        (Opponent.Look, Opponent.Model.Tint, Opponent.Scale, Searching.Text) = ("race_none", Hue.Grape, new(1), "WHO'S NEXT?");
        Opponent.Model.Play("idle", 2.4f);
        Switch(isFound: false, isSearching: false);
    }

    /// <param name="faces">Addresses of the portraits that run past.</param>
    public void Search(IReadOnlyList<string> faces)
    {
        Searching.Text = "LOOKING AROUND...";
        Switch(isFound: false, isSearching: true);
        Faces.Start(faces);
    }

    /// <summary>Stops at the opponent's portrait, then shows the opponent.</summary>
    /// <param name="face">Index of the opponent's portrait.</param>
    public void Find(UserBase user, int face, string cash, string product, string defense)
    {
        const float Hidden = 0.01f; // practically invisible: the model is created while the portraits slow down
        _rival = user;
        (Opponent.Active, Opponent.Scale, Opponent.Look) = (true, new(Hidden), PlayerModels.Of(user));
        Faces.Stop(face, () =>
        {
            UiSounds.Play("message_pop");
            Show(user, cash, product, defense);
            Tween(0.6f, 1, 0.3f, size => Opponent.Scale = new(size), Ease.BackOut);
            DelayNextSearch();
        });
    }

    public void Show(UserBase user, string cash, string product, string defense)
    {
        const float Blow = 1.2f, Breath = 2.4f;
        _rival = user;
        (Level.Text, OpponentName.Text, Gang.Text) = ($"{user.stats.level}",
            Texts.EscapeMarkup(user.info.name).ToUpperInvariant(), Texts.EscapeMarkup(user.info.clan?.info.name ?? ""));
        Gang.Active = Gang.Text != "";
        ShowChances(cash, product, defense);
        FindOpponentButton.Text = "NEXT OPPONENT";
        Switch(isFound: true, isSearching: false);
        (Opponent.Look, Opponent.Model.Tint, Opponent.Scale) = (PlayerModels.Of(user), Color.White, new(1));
        Opponent.Model.Play("attack", Blow, repeats: false);
        After(Blow, () => Opponent.Model.Play("idle", Breath));
    }

    public void OnClickButtonAttack() => Attacked.Raise();

    protected override void OnCreate()
    {
        (FindOpponentButton.Caption.FontSize, FindOpponentButton.Amount.FontSize) = (28, 23);
        FindOpponentButton.Button.Click += () => Wanted.Raise();
        Stage.Click += () =>
        {
            if (_rival is { } rival) UIController.instance?.VisitProfile(rival, asksFirst: false);
        };
    }

    /// <summary>Shows what the player can expect from an attack on the opponent.</summary>
    void ShowChances(string cash, string product, string defense)
    {
        CashLoot.Show("cash", cash, "Cash to take");
        ProductLoot.Show("icon_product", product, "Product to take");
        Defense.Show("icon_trnm_defensewins", defense, "Tournament defenses");
    }

    /// <summary>Disables the search for a few seconds, so that players look at this opponent before they pay for the next one.</summary>
    void DelayNextSearch()
    {
        const float Look = 3.5f;
        FindOpponentButton.Button.Interactable = false;
        After(Look, () => FindOpponentButton.Button.Interactable = !Faces.Node.Active && AttackButton.Interactable);
    }

    void Switch(bool isFound, bool isSearching)
    {
        Faces.Node.Active = isSearching;
        Opponent.Active = !isSearching;
        Stage.Touchable = isFound;
        Name.Active = Loot.Active = Defense.Node.Active = isFound;
        Searching.Active = Description.Active = Record.Node.Active = !isFound;
        Warning.Active = !isFound && TournamentManager.instance.currentTournament is not { status: CupField.Over };
        AttackButton.Active = isFound;
        FindOpponentButton.Button.Interactable = !isSearching;
        bool isOver = TournamentManager.instance.currentTournament is { status: not CupField.Active }; // a click explains it
        FindOpponentButton.Button.Style = isOver ? Styles.Plain : Styles.Gold;
    }
}
