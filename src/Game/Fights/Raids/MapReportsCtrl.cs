namespace Game;

/// <summary>Beside a list of whom to fight: what others do about them, and who is best at it.</summary>
public sealed class MapReportsCtrl : Component<Box>
{
    const string Jobs = "job";

    /// <summary>Of fights, by the server's code for them; "job" for jobs.</summary>
    public string Kind = "";

    [Part] public Button News, Best;

    public void ShowNews() => UIController.instance?.ShowAttackMapEvents(Kind);

    public void ShowBest()
    {
        if (Kind == Jobs) UIController.instance?.ShowLeaderboardWindow("missions");
        else UIController.instance?.ShowAttackMapLeaderboard(Kind);
    }
}
