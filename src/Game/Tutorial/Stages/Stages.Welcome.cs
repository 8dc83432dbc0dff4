namespace Game;

static partial class Stages
{
    /// <summary>Stage: the opening scene, in which the main characters arrive at the hood at midnight.</summary>
    public static IEnumerator<Wait> Welcome(StageGuide guide)
    {
        if (LocalStore.instance.GetUserData("_tutorial_start", "0") == "0")
        {
            Analytics.instance.TrackCustom("tutorial_start");
            LocalStore.instance.SetUserData("_tutorial_start", "1");
        }
        TutorialManager.instance.Track(1, "show_welcome_back");
        try
        {
            yield return Game.Welcome.Play();
        }
        finally
        {
            Game.Welcome.End(); // also if the tutorial was stopped
        }
    }
}
