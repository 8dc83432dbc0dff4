using Catalogue;

namespace Game;

public sealed class RecruitWindowOptions : ClosableWindowOptions
{
    /// <summary>If true, the tutorial hand points at the first code on the wall that the player can use.</summary>
    public bool pointsAtCode;
}

/// <summary>
/// Lets players recruit each other. Shows the newest recruit and the player's own code, above a wall with the codes of others.
/// </summary>
public sealed class RecruitWindowCtrl : RoomWindowCtrl
{
    const float IdleSeconds = 2.4f, Wave = 1.8f, Joy = 0.9f;

    [Part] public LineUpCtrl Recruit;
    [Part] public Label MobCode, LabelInfo;
    [Part] public NumberTweenCtrl RecruitCount;
    [Part] public Box ButtonsContainer;

    /// <summary>Only visible if the game is connected to a shop or network in which the player has friends.</summary>
    [Part] public Button ShareButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Show(User.instance.info.mobCode, User.instance.stats.mobCount);
        ButtonsContainer.Active = SceneController.instance is { sceneMode: SceneModes.Play } && !TutorialManager.instance.tutorialActive;
        ShareButton.Active = Invitations.instance.invitations is not null;
        User.instance.OnStatsUpdate += Count;
        if (options is RecruitWindowOptions { pointsAtCode: true }) Run(PointAtCode());
    }

    public void Show(long code, long recruits)
    {
        MobCode.Text = Util.FormatMobCode(code, 3);
        LabelInfo.Text = "Share this code with your friends so that they can add you to their mobs.";
        RecruitCount.SetAtOnce(recruits);
        Recruit.Show(["mob-0"]);
        PlayAnimation("wave", Wave);
    }

    /// <summary>Shows a new recruit in place of the previous one, with a celebration.</summary>
    public void Welcome(UserBase recruit)
    {
        Count(); // OnStatsUpdate would follow later
        Recruit.Show([PlayerModels.Of(recruit)]);
        PlayAnimation("victory", Joy, times: 2);
        Recruit.Node.Add(new Confetti { Anchor = Anchor.Center }).Play();
    }

    public void OnClickCopyButton()
    {
        Util.CopyToSystemClipboard(Util.FormatMobCode(User.instance.info.mobCode, 3));
        UIController.instance?.Flier("Copied. Tell everybody.");
    }

    public void OnClickShareButton() => Invitations.instance.ShareCode();

    /// <summary>Points the tutorial hand at the building in which recruits become thugs.</summary>
    public void OnClickTrainButton()
    {
        if (SceneController.instance is not { } scene || scene.itemsHelper.GetSceneItem("am01") is not { } school)
        {
            Close();
            UIController.instance?.ShowRecruiting(); // the building does not exist yet
            return;
        }
        if (school.state != SceneItemState.Idle)
        {
            UIController.instance?.ShowError($"<b>{school.itemConf!.locale.name}</b> is currently getting upgraded!");
            return;
        }
        scene.sceneLoadHelper.ShowHelperTrainMobs();
    }

    public void OnClickAssignButton() => UIController.instance?.ShowEditModeAssignWindow();

    IEnumerator<Wait> PointAtCode()
    {
        const float Way = 0.5f;
        yield return Wait.Until(() => Node.Down<FeedListWidgetCtrl>() is { items.Count: > 0 });
        var wall = Node.Down<FeedListWidgetCtrl>()!;
        int first = wall.items.ToList().FindIndex(static item => CommentRowCtrl.FindMobCode(item) >= 0);
        if (first < 0) yield break;
        wall.List.JumpTo(first, Way);
        yield return Wait.Seconds(Way + 0.1f);
        if (wall.IsAlive() && wall.List.RowAt(first) is CommentRowCtrl row)
            TutorialManager.instance.ShowPointer(new() { target = row.UseCodeButton, closeOnOutsideClick = true });
    }

    void Count() => RecruitCount.AnimateValue(User.instance.stats.mobCount);

    void PlayAnimation(string clip, float seconds, int times = 1)
    {
        Recruit.Play(clip, seconds);
        After(seconds * times, () => Recruit.Play("idle", IdleSeconds), "act");
    }
}
