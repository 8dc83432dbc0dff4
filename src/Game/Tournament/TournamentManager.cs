namespace Game;

/// <summary>Follows the tournament that is going on.</summary>
public sealed class TournamentManager : Service<TournamentManager>
{
    public void Init() { }

    /// <param name="tournamentId">"now" for the present one; a division likewise.</param>
    public void FetchLatestTournamentData(string tournamentId, string divisionId, Action? callback = null) => IO.Api(
        "tournament/get", new() { ["trnmid"] = tournamentId, ["trnmdvid"] = divisionId }, _ => callback?.Invoke(), IORequestOptions.Signed);
}
