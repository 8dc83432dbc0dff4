namespace Game;

/// <summary>Icons of the login methods. We use our own icons instead of the logos of the providers.</summary>
static class LoginIcons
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
