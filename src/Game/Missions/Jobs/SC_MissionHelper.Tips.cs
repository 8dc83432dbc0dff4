using Catalogue;

namespace Game;

/// <summary>
/// Lets Babe or Zovor give advice before the first attempt at a job, and after a
/// failure. In the tutorial, the player gets both pieces of advice before the job.
/// </summary>
public sealed partial class SC_MissionHelper
{
    const string Tip = "dmt", Hint = "dmh";

    /// <summary>Seconds after which a message closes by itself.</summary>
    const float Patience = 10;

    /// <summary>Messages that have been shown since the start of the game, and are not repeated.</summary>
    readonly HashSet<(int Job, string Key)> _told = [];

    void TellTip(Items.ItemConf job)
    {
        bool isNew = User.instance.missions.Jobs.GetValueOrDefault(job.itemId).Done == 0;
        if (!isNew || Items.FindJobLocks(job, User.instance).Count > 0) return;
        if (!TutorialManager.instance.IsMissionTutorialActive()) Tell(job, Tip);
        else if (_told.Add((job.itemId, Tip)))
        {
            _told.Add((job.itemId, Hint)); // not again after a failure
            TutorialManager.TrackMission(3, "show_mission_tip", job);
            ShowDialogueMissionTip(job, Tip, () => ShowDialogueMissionTip(job, Hint));
        }
    }

    void Tell(Items.ItemConf job, string key)
    {
        if (_told.Add((job.itemId, key))) ShowDialogueMissionTip(job, key);
    }

    /// <param name="key">Key of the text, which starts with the speaker, such as "gf::Bring friends."</param>
    /// <param name="callback">Called when the player has read the text, or if there is none.</param>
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
        bool isTaught = TutorialManager.instance.tutorialActive; // only in the tutorial, the message blocks everything else
        UIController.instance!.ShowDealerMessageWindowBottomMission(
            new()
            {
                noQueue = isTaught, // otherwise the hand of the tutorial would appear between the two messages
                hasMask = false, enableMask = isTaught, isFullScreenButton = isTaught, autoCloseTimeout = Patience,
                characterNameLeft = name, characterImageSpriteNameLeft = face, characterSound = voice,
                buttonClickCallback = window =>
                {
                    window.Close();
                    callback?.Invoke();
                },
            },
            new() { message = Texts.UnescapeLineBreaks(words), buttonText = "Hmm...", isFullScreenButton = isTaught });
    }
}
