namespace Game;

/// <summary>Everybody who plays has a body: that of the face he wears, else that of his talent.</summary>
static class Bodies
{
    public static string Of(UserBase user) => user.info.thumbUrl is { Length: > 0 } face ? Assets.GetFileNameFromUrl(face)
        : $"race_{(user.info.race is "c" or "p" or "s" ? user.info.race : "none")}";
}
