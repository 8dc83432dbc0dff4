/*
 * Fills a player row of width 560 with sample data, in a long and a short variant.
 */
namespace Game;

sealed class PlayerRowSample : Sample<PlayerRowCtrl>
{
    protected override void Fill(PlayerRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 560);
        var user = SamplePlayer.Create(isLong);
        if (isLong) made.Show(user, "The Gentlemen of the Northern Harbour", 1_000, 98_765_432, "REQUEST", isMe: true);
        else made.Show(user, "Harbour Lions", 1, 48_200, "VISIT");
        // Must follow Show, which overwrites this sprite through SetUser.
        made.Profile.RaceFrame!.Sprite ??= Sprite.Named("lady");
    }
}
