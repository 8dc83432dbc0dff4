using Catalogue;

namespace Game;

/// <summary>Buttons beside a list of opponents or jobs: an explanation, recent events and a leaderboard.</summary>
public sealed class MapReportsCtrl : Component<Box>
{
    const string Jobs = "job";

    /// <summary>The server's code for the kind of fight, or "job" for jobs.</summary>
    public string Kind = "";

    [Part] public Button News, Best;

    /// <summary>Lets Babe explain this kind of fight.</summary>
    public void Explain()
    {
        var (text, face) = Kind switch
        {
            "bf" => ("BOSSES_MAP_DESC", "girl_back"), "rl" => ("RIVAL_MAP_DESC", "girl_default"),
            Jobs => ("MISSION_MAP_DESC", "girl_default"), _ => ("ATTACK_MAP_DESC", "girl_attack"),
        };
        UIController.instance?.ShowFAQDialouges(Items.instance.GetLanguage(text, ""), face);
    }

    public void ShowNews() => UIController.instance?.ShowAttackMapEvents(Kind);

    public void ShowBest()
    {
        if (Kind == Jobs) UIController.instance?.ShowLeaderboardWindow("missions");
        else UIController.instance?.ShowAttackMapLeaderboard(Kind);
    }
}
