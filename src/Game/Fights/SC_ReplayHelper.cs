namespace Game;

/// <summary>An attack that was recorded.</summary>
public sealed class SC_ReplayHelper : SceneHelper
{
    /// <param name="callback">Told the hood as it was when it was attacked; null when the record is lost, which the player has been told.</param>
    public void FetchUserSceneForReplay(string attackId, Action<Json?> callback) => IO.Api("attack/get_attack", new() { ["aid"] = attackId }, reply =>
    {
        if (!reply.IsAccepted) IOErrors.ShowError(reply.json, "err");
        callback(reply.IsAccepted ? reply.json!["_lattack"]?["oscene"] : null);
    }, IORequestOptions.Signed with { retryTillSuccess = true });
}
