/*
 * Presents the server's reply to a finished job at its target, as text, splashes and icons that
 * fly to the display. FinishRun and ReportPending call ShowEarnings once the reply's status is "s"
 * and the city is restored, so it works on the target that now stands in the scene. The two tables
 * decide which rewards are named, and in which order.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Shows the rewards of a job at its target, and moves them to the player's balance.</summary>
public sealed partial class SC_MissionHelper
{
    static readonly (string Key, string Words)[]
        Gains =
        [
            (Stat.Cash, "<color=#72FF00FF>CASH +"), (Stat.Product, "<color=#E08AFF>PRODUCT +"), (Stat.Xp, "<color=#00C0FF>XP +"),
            (Stat.SkillPoints, "<color=#93FF00>SKILL POINTS +"),
        ],
        OfCity = [(Stat.Cash, "<color=#72FF00FF>+"), (Stat.Product, "<color=#E08AFF>+"), (Stat.Xp, "<color=#00C0FF>+")];

    static void ShowEarnings(SceneItemBaseCtrl target, Json reply)
    {
        const float Reading = 1.5f;
        List<string> lines = [];
        // Shared by the three Tell calls: once cash or product has splashed for the job, the
        // mastery rewards splash silently.
        bool isHeard = false;
        Tell("", ", ", reply[ReplySection.JobDone]?[Trade.JobGains], Gains);
        Tell("(JOB MASTERED) ", ", ", reply[ReplySection.JobMastered]?[Trade.JobGains], Gains);
        Tell("(CITY MASTERED) ", " ", reply[ReplySection.CityMastered]?[Trade.JobGains], OfCity);
        if (lines.Count > 0)
        {
            HideMark(); // the text appears in the same place
            target.After(0, HideMark); // a restored target shows its mark again
            target.uiHelper.ShowFlier(string.Join('\n', lines));
            target.After(Reading, target.missionHelper!.ShowMark);
        }
        if (MissionModeOverlayWindowCtrl.instance is not { } display) return;
        // Only the job's own rewards fly to the display; those for mastery appear just in the
        // text.
        var gains = reply[ReplySection.JobDone]?[Trade.JobGains];
        target.uiHelper.ShowFlyToUI(Stat.Cash, Util.GetLong(gains, [Stat.Cash]), display.CashIcon);
        target.uiHelper.ShowFlyToUI(Stat.Product, Util.GetLong(gains, [Stat.Product]), display.ProductIcon);

        void HideMark() => target.uiHelper.ShowMissionDetailsBar(false);

        // Skips amounts that are not above zero, and adds no line for a section without any. Cash
        // 1500 and XP 20 read "CASH +1,500, XP +20", with the comma in every language.
        void Tell(string title, string between, Json? gains, (string Key, string Words)[] kinds)
        {
            List<string> parts = [];
            foreach (var (key, words) in kinds)
            {
                if (Util.GetLong(gains, [key]) is not (> 0 and var amount)) continue;
                parts.Add(string.Create(CultureInfo.InvariantCulture, $"{words}{amount:N0}</color>"));
                target.particleHelper.ShowCollectEffectSplash(key, amount, playSound: !isHeard); // cash, otherwise product, as for income
                isHeard |= key is Stat.Cash or Stat.Product;
            }
            if (parts.Count > 0) lines.Add(title + string.Join(between, parts));
        }
    }
}
