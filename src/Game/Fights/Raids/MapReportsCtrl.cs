using Catalogue;

namespace Game;

/// <summary>Beside a list of whom to fight: what it is good for, what others do about them, and who is best at it.</summary>
public sealed class MapReportsCtrl : Component<Box>
{
    const string Jobs = "job";

    /// <summary>Of fights, by the server's code for them; "job" for jobs.</summary>
    public string Kind = "";

    [Part] public Button News, Best;

    /// <summary>Babe tells, in a few words.</summary>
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
