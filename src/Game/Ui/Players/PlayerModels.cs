namespace Game;

/// <summary>Returns the model that represents a player. It depends on the selected portrait, or on the talent if there is none.</summary>
static class PlayerModels
{
    public static string Of(UserBase user) => user.info.thumbUrl is { Length: > 0 } face ? Assets.GetFileNameFromUrl(face)
        : $"race_{(user.info.race is "c" or "p" or "s" ? user.info.race : "none")}";
}
