using Catalogue;

namespace Game;

/// <summary>The hood that the player visits, and the available information about its owner.</summary>
public sealed class SC_VisitHelper : SceneHelper
{
    Json? _visitData;

    public VisitInfo visitInfo { get; private set; } = new();

    /// <param name="callback">Receives the scene of the hood, or null if the request has
    /// failed. The player is told the reason and stays in the current scene.</param>
    public void FetchUserSceneForVisit(string userIdOther, Action<Json?> callback)
    {
        IO.Api("attack/visit", new() { ["uido"] = userIdOther }, reply =>
        {
            if (reply.IsAccepted)
            {
                _visitData = reply.json![ReplySection.Visit];
                visitInfo = new(_visitData?["info"]);
                callback(GetScene());
                return;
            }
            IOErrors.ShowError(reply.json);
            callback(null);
        }, IORequestOptions.Signed with { waitTillSuccess = true });
    }

    public Json? GetScene() => _visitData?[HoodField.Hood];

    /// <summary>Returns the units that are shown in a building of the hood.</summary>
    public Json? GetInstanceUnits(string instanceId) => GetScene()?[HoodField.Units]?[instanceId];
}
