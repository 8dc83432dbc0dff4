using Catalogue;

namespace Game;

/// <summary>The hood that the player looks at, and what he may know of its owner.</summary>
public sealed class SC_VisitHelper : SceneHelper
{
    Json? _visitData;

    public VisitInfo visitInfo { get; private set; } = new();

    /// <param name="callback">Told null when there was nothing to see. The player has been told why, and where he is he stays.</param>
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

    /// <summary>Who is shown in a building there.</summary>
    public Json? GetInstanceUnits(string instanceId) => GetScene()?[HoodField.Units]?[instanceId];
}
