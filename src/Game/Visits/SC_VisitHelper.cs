namespace Game;

/// <summary>The hood that the player looks at, and what he may know of its owner.</summary>
public sealed class SC_VisitHelper : SceneHelper
{
    Json? _visitData;

    public VisitInfo visitInfo { get; private set; } = new();

    /// <param name="callback">Told null when there was nothing to see; the player has been told why.</param>
    public void FetchUserSceneForVisit(string userIdOther, Action<Json?> callback)
    {
        ResetValues();
        IO.Api("attack/visit", new() { ["uido"] = userIdOther }, reply =>
        {
            if (reply.IsAccepted)
            {
                _visitData = reply.json!["_lvisit"];
                visitInfo = new(_visitData?["info"]);
            }
            else IOErrors.ShowError(reply.json, "err");
            callback(GetScene());
        }, new() { signMode = IORequestOptions.SignMode.Signed, waitTillSuccess = true });
    }

    public void ResetValues() => (visitInfo, _visitData) = (new(), null);

    public Json? GetScene() => _visitData?["oscene"];

    /// <summary>Who is shown in a building there.</summary>
    public Json? GetInstanceUnits(string instanceId) => GetScene()?["units"]?[instanceId];
}
