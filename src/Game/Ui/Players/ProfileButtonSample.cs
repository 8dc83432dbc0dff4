namespace Game;

sealed class ProfileButtonSample : Sample<ProfileButtonCtrl>
{
    public static UserBase Somebody(bool isLong)
    {
        UserBase user = new();
        user.InitData(new()
        {
            ["info"] = new Json { ["n"] = isLong ? "Maximilian the Unforgettable" : "Vera", ["cc"] = "IT", ["r"] = "p" },
            ["stats"] = new Json { ["l"] = isLong ? 120L : 17 },
        });
        return user;
    }

    protected override void Fill(ProfileButtonCtrl made, bool isLong)
    {
        made.SetUser(Somebody(isLong));
        made.RaceFrame!.Sprite ??= Sprite.Named("lady");
    }
}
