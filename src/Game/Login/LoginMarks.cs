namespace Game;

/// <summary>The picture beside each way to sign in. These are ours: what belongs to others is called by its name alone.</summary>
static class LoginMarks
{
    /// <param name="authType">See <see cref="ILoginHandler.GetAuthType"/>.</param>
    public static Sprite Find(string authType) => Sprite.Named(authType switch
    {
        "fb" => "users-three-fill",
        "gg" => "globe-hemisphere-west-fill",
        "gpg" => "play-fill",
        "gc" => "trophy-fill",
        "st" => "storefront-fill",
        _ => "user-fill",
    });
}
