namespace Game;

/// <summary>What the server tells of the player's hood besides its items: who lives there, who is trained, what is known.</summary>
static class HoodRecord
{
    /// <summary>An object of the hood that was loaded last; empty, and kept from then on, when there is none.</summary>
    public static Json Of(SceneController scene, string key)
    {
        var hood = scene.sceneLoadHelper.UserSceneData;
        if (hood?[key] is { IsObject: true } found) return found;
        var made = Json.NewObject();
        if (hood is not null) hood[key] = made;
        return made;
    }
}
