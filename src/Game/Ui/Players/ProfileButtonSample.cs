/*
 * Fills a profile button with a sample player; "lady" applies only if SetUser left no race
 * picture.
 */
namespace Game;

sealed class ProfileButtonSample : Sample<ProfileButtonCtrl>
{
    protected override void Fill(ProfileButtonCtrl made, bool isLong)
    {
        made.SetUser(SamplePlayer.Create(isLong));
        made.RaceFrame!.Sprite ??= Sprite.Named("lady");
    }
}
