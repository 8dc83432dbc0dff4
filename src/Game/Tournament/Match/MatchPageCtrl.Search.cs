using Catalogue;

namespace Game;

public sealed class TournamentMatchMakerWidgetOptions : WidgetItemOptions;

/// <summary>Searches for an opponent and starts the attack.</summary>
public sealed partial class MatchPageCtrl
{
    /// <summary>Minimum number of seconds for which the portraits run.</summary>
    const float MinSearchSeconds = 1;

    const string SearchPath = "tournament_attacklist/find_opponent";

    int _searches;
    bool _isBusy;

    static TournamentManager Tournaments => TournamentManager.instance;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not TournamentMatchMakerWidgetOptions) return;
        if (SceneController.instance is { } scene)
        {
            scene.unitsHelper.OnCampUnitsUpdate += _ => ShowCrew();
            scene.trainingHelper.OnTrainingQueueUpdate += _ => ShowCrew();
        }
        ShowCrew();
        User.instance.OnStatsUpdate += ShowPrice;
        Wanted += OnClickButtonFindOpponent;
        Attacked += Attack;
        Tournaments.OnTournamentStatusUpdate += _ => ShowPresent();
        Tournaments.OnTournamentDataUpdate += _ =>
        {
            if (Tournaments.Opponent != _rival) ShowPresent(); // the server has reported the opponent later
            else if (_rival is not null) UpdateChances(_rival);
        };
        ShowPresent();
    }

    public void OnClickButtonFindOpponent()
    {
        if (_isBusy || Tournaments.currentTournament is not { } tournament) return;
        if (!IO.instance.HasArrived(SearchPath)) return; // the page may have been reopened meanwhile, and the player has already paid
        if (tournament.status != CupField.Active)
        {
            UIController.instance!.ShowError("Oops!", "Tournament not active. You can find an opponent once Tournament starts.");
            return;
        }
        _isBusy = true;
        long cost = tournament.findOpponentCost;
        string missing = Texts.Number(cost - User.instance.stats.cash); // the smallest refill can be larger
        UIController.instance!.PayOrRefill(new(Cash: cost), CheckUnits, Cancel,
            $"You need <b>{missing}</b> more Cash to find the Opponent.\nAre you sure that you want to refill {{0}}?");

        void CheckUnits() => SceneController.instance!.sceneLoadHelper.CheckUnitAvailabilityBeforeAttack(isReady =>
        {
            if (isReady && !IsGone) Search(tournament);
            else Cancel();
        });
    }

    /// <summary>Called when the player has cancelled a search or an attack. The tournament may have ended during the question.</summary>
    void Cancel()
    {
        _isBusy = false;
        if (IsGone) return;
        AttackButton.Interactable = FindOpponentButton.Button.Interactable = true;
        if (Tournaments.currentTournament is not { status: CupField.Active }) ShowPresent();
    }

    void ShowCrew()
    {
        if (SceneController.instance is { } scene)
            AttackLogUnitItemCtrl.Fill(Crew, scene.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: true));
    }

    /// <summary>Updates the colour of the price, because the player's cash changes with each search.</summary>
    void ShowPrice()
    {
        if (Tournaments.currentTournament is { findOpponentCost: var cost })
            FindOpponentButton.Amount.ShowPayable(cost <= User.instance.stats.cash);
    }

    /// <summary>Shows the opponent that the player has already paid for, even if the player has closed the window meanwhile.</summary>
    void ShowPresent()
    {
        if (_isBusy || Tournaments.currentTournament is not { } tournament) return;
        ShowIdle(tournament.itemConf?.locale.description ?? "", tournament.findOpponentCost);
        Record.Show(TournamentRecord.Of(User.instance, tournament), tournament.status, tournament.introduction);
        if (tournament.status == CupField.Active && Tournaments.Opponent is { } opponent) Show(opponent);
    }

    void Search(TournamentBase tournament)
    {
        var known = (Items.instance.GetGroup("NPCS")?.items ?? []).Select(static item => item.info.thumbUrl).OfType<string>();
        string[] faces = [.. known.OrderBy(_ => App.Dice.Below(1000))];
        Search(faces);
        double began = App.Clock.Time;
        if (Tournaments.Opponent is { userId: var declined }) Tournaments.Declined.Add(declined);
        Dictionary<string, string?> fields = new() { ["f"] = $"{_searches}" };
        if (Tournaments.Declined.Count > 0) fields["skpuids"] = string.Join(',', Tournaments.Declined);
        IO.Api(SearchPath, fields, reply =>
        {
            string? id = reply.IsAccepted ? reply.json![ReplySection.Players]?[0]?[CardField.Player]?.Text : null;
            Tournaments.TrackTournamentAnalytics("find_tournament_opponent", found: id is null ? 0 : 1);
            var opponent = id is null ? null : UserStore.instance.GetOrAddUser(id);
            if (opponent is not null)
            {
                Tournaments.Opponent = opponent; // even if the player has left this page
                Tournaments.FetchLatestTournamentData(); // the player's payment has increased the prize pool
            }
            if (!IsGone) After(MathF.Max(0, MinSearchSeconds - (float)(App.Clock.Time - began)), () => Take(reply, opponent));
        }, IORequestOptions.Signed);

        void Take(IOResponse reply, UserBase? opponent)
        {
            _isBusy = false;
            if (opponent is null)
            {
                _searches = 0;
                ShowPresent();
                DelayNextSearch();
                if (!reply.isCancelled) IOErrors.ShowError(reply.json);
                return;
            }
            _searches++;
            int face = Math.Max(0, Array.IndexOf(faces, opponent.info.thumbUrl));
            var (cash, product, defense) = Describe(opponent);
            Find(opponent, face, cash, product, defense);
        }
    }

    /// <summary>Updates the loot and the defenses of the visible opponent, because others attack this player, too.</summary>
    void UpdateChances(UserBase opponent)
    {
        var (cash, product, defense) = Describe(opponent);
        ShowChances(cash, product, defense);
    }

    void Show(UserBase opponent)
    {
        var (cash, product, defense) = Describe(opponent);
        Show(opponent, cash, product, defense);
    }

    /// <summary>Returns the cash and product that the player can take, and the opponent's record of defended attacks.</summary>
    static (string Cash, string Product, string Defense) Describe(UserBase opponent)
    {
        var (rival, record) = (Rival.Of(opponent), TournamentRecord.Of(opponent, Tournaments.currentTournament));
        long held = record.DefensesWon * 100 / Math.Max(1, record.Defenses);
        return (rival.Cash, rival.Product, $"{record.DefensesWon} won, {record.DefensesLost} lost ({held}%)");
    }

    void Attack()
    {
        if (_isBusy || Tournaments.Opponent is not { } opponent) return;
        _isBusy = true;
        AttackButton.Interactable = FindOpponentButton.Button.Interactable = false;
        Tournaments.Declined.Clear();
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForAttack(opponent, AttackInfo.AttackType.Tournament, _ => Cancel());
    }
}
