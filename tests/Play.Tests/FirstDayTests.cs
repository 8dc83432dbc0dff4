using Catalogue;

namespace Play.Tests;

/// <summary>A newcomer's first day, by somebody who clicks only what the guide's hand shows.</summary>
public class FirstDayTests
{
    [Fact]
    public void Who_follows_the_hand_has_a_guarded_hood_in_a_quarter_of_an_hour()
    {
        using Home home = new();
        home.PlayToHood();
        home.Do("until SubmitButton; type Vera; click SubmitButton; click RaceName; wait 1; guide");
        double start = home.App.Clock.RealTime;
        List<string> log = [];
        var last = TutorialStage.None;
        for (int i = 0; i < 400 && TutorialManager.instance.tutorialActive; i++)
        {
            home.Do("follow 2");
            if (TutorialManager.instance.Stage == last) continue;
            last = TutorialManager.instance.Stage;
            log.Add($"{home.App.Clock.RealTime - start:0} {last}");
            if (last == TutorialStage.Jobs) break;
        }
        Assert.Fail(string.Join('\n', log));
    }
}
