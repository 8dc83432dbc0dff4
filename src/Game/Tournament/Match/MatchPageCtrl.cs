using Catalogue;

namespace Game;

/// <summary>One rival at a time: attack him, or pay for another. While the server looks for one, faces run past.</summary>
public sealed partial class MatchPageCtrl : WidgetItemCtrl
{
    UserBase? _rival;

    [Part] public Box Stage, Name, Loot;
    [Part] public ModelView Opponent;
    [Part] public FaceReelCtrl Faces;
    [Part] public Label Level, OpponentName, Gang, Searching, Description;

    /// <summary>What a match may bring him besides points.</summary>
    [Part] public Label Warning;
    [Part] public StatTileCtrl CashLoot, ProductLoot, Defense;
    [Part] public Button AttackButton;

    /// <summary>Who would come along.</summary>
    [Part] public Row Crew;

    /// <summary>What the player himself has done so far.</summary>
    [Part] public TournamentPlayerProfilePanelCtrl Record;

    [Part] public PriceButtonCtrl FindOpponentButton;

    /// <summary>The player wants another rival, or this one.</summary>
    public Signal Wanted, Attacked;

    /// <summary>Nobody has been looked for yet.</summary>
    /// <param name="cost">Cash for each search.</param>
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

    /// <param name="faces">Addresses of the pictures of whoever may come.</param>
    public void Search(IReadOnlyList<string> faces)
    {
        Searching.Text = "LOOKING AROUND...";
        Switch(isFound: false, isSearching: true);
        Faces.Start(faces);
    }

    /// <summary>The faces come to rest, and he steps forward.</summary>
    /// <param name="face">His, of those that run past.</param>
    public void Find(UserBase user, int face, string cash, string product, string defense)
    {
        const float Hidden = 0.01f; // so small that nobody sees him: he is built while the faces come to rest
        _rival = user;
        (Opponent.Active, Opponent.Scale, Opponent.Look) = (true, new(Hidden), Bodies.Of(user));
        Faces.Stop(face, () =>
        {
            UiSounds.Play("message_pop");
            Show(user, cash, product, defense);
            Tween(0.6f, 1, 0.3f, size => Opponent.Scale = new(size), Ease.BackOut);
            Rest();
        });
    }

    public void Show(UserBase user, string cash, string product, string defense)
    {
        const float Blow = 1.2f, Breath = 2.4f;
        _rival = user;
        (Level.Text, OpponentName.Text, Gang.Text) = ($"{user.stats.level}",
            Texts.Plain(user.info.name).ToUpperInvariant(), Texts.Plain(user.info.clan?.info.name ?? ""));
        Gang.Active = Gang.Text != "";
        CashLoot.Show("cash", cash, "Cash to take");
        ProductLoot.Show("icon_product", product, "Product to take");
        Defense.Show("icon_trnm_defensewins", defense, "Tournament defenses");
        FindOpponentButton.Text = "NEXT OPPONENT";
        Switch(isFound: true, isSearching: false);
        (Opponent.Look, Opponent.Model.Tint, Opponent.Scale) = (Bodies.Of(user), Color.White, new(1));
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

    /// <summary>Nobody pays for the next one before he has had a look at this one.</summary>
    void Rest()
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
        Searching.Active = Description.Active = Warning.Active = Record.Node.Active = !isFound;
        AttackButton.Active = isFound;
        FindOpponentButton.Button.Interactable = !isSearching;
        bool isOver = TournamentManager.instance.currentTournament is { status: not CupField.Active }; // pressed, it says so
        FindOpponentButton.Button.Style = isOver ? Styles.Plain : Styles.Gold;
    }
}
