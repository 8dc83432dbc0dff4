using Catalogue;

namespace Game;

/// <summary>
/// Babe and Zovor know how a job is done. They say so before the first time, and to whoever has lost. A newcomer hears both at once.
/// </summary>
public sealed partial class SC_MissionHelper
{
    const string Tip = "dmt", Hint = "dmh";

    /// <summary>Seconds after which they go on by themselves.</summary>
    const float Patience = 10;

    /// <summary>Nobody repeats himself while the game runs.</summary>
    readonly HashSet<(int Job, string Key)> _told = [];

    void TellTip(Items.ItemConf job)
    {
        bool isNew = User.instance.missions.Jobs.GetValueOrDefault(job.itemId).Done == 0;
        if (!isNew || Items.FindJobLocks(job, User.instance).Count > 0) return;
        if (!TutorialManager.instance.IsMissionTutorialActive()) Tell(job, Tip);
        else if (_told.Add((job.itemId, Tip)))
        {
            _told.Add((job.itemId, Hint)); // it would come again if he lost
            TutorialManager.TrackMission(3, "show_mission_tip", job);
            ShowDialogueMissionTip(job, Tip, () => ShowDialogueMissionTip(job, Hint));
        }
    }

    void Tell(Items.ItemConf job, string key)
    {
        if (_told.Add((job.itemId, key))) ShowDialogueMissionTip(job, key);
    }

    /// <param name="key">Of the text, which begins with who says it: "gf::Bring friends."</param>
    /// <param name="callback">The player has read it, or there is nothing to read.</param>
    public static void ShowDialogueMissionTip(Items.ItemConf job, string key, Action? callback = null)
    {
        string text = job.locale.Get(key, "");
        if (text == "")
        {
            callback?.Invoke();
            return;
        }
        var (who, words) = text.Split("::", 2) is [var code, var rest] ? (code, rest) : ("gf", text);
        var (name, face, voice) = who switch
        {
            "gf" => ("Babe", "girl_attack", "gf_hey"),
            "pub" => ("Zovor", "pub_guy", "none"),
            _ => ("", "", "none"),
        };
        bool isTaught = TutorialManager.instance.tutorialActive; // everybody else may go on meanwhile
        UIController.instance!.ShowDealerMessageWindowBottomMission(
            new()
            {
                noQueue = isTaught, // the hand would show itself between the two
                hasMask = false, enableMask = isTaught, isFullScreenButton = isTaught, autoCloseTimeout = Patience,
                characterNameLeft = name, characterImageSpriteNameLeft = face, characterSound = voice,
                buttonClickCallback = window =>
                {
                    window.Close();
                    callback?.Invoke();
                },
            },
            new() { message = Texts.Lines(words), buttonText = "Hmm...", isFullScreenButton = isTaught });
    }
}
