namespace Game;

/// <summary>Friends recruit each other: the player's own code to give away, and a place for somebody else's.</summary>
public sealed class MobAddWidgetCtrl : VisitorWindowCtrl
{
    [Part] public Label MobCode, LabelInfo;
    [Part] public NumberTweenCtrl RecruitCount;
    [Part] public Field CodeBox;
    [Part] public Button RecruitButton;

    /// <summary>Asks the owner of a code to join.</summary>
    /// <param name="callback">Always called once, with whether he has.</param>
    public static void RecruitMobCode(string code, Action<bool>? callback = null) => IO.Api("mob/recruit_mobcode", new() { ["mcd"] = code }, reply =>
    {
        if (reply.IsAccepted)
        {
            string name = UserStore.instance.GetUser(reply.json?["ouid"]?.Text ?? "")?.info.name ?? "";
            if (name != "") UIController.instance?.Flier($"Congrats! You have successfully send Mob request to '{Texts.Plain(name)}'");
        }
        else if (reply.json?["err"]?.Text == "exists") UIController.instance?.Refuse("Oops!", "This user is already your mob member.");
        else IOErrors.ShowError(reply.json, "err");
        callback?.Invoke(reply.IsAccepted);
    }, IORequestOptions.Signed with { callbackOnCancel = true });

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Show(User.instance.info.mobCode, User.instance.stats.mobCount);
        User.instance.OnStatsUpdate += Count;
    }

    public void Show(long code, long recruits)
    {
        string digits = $"{code:000000000}";
        MobCode.Text = $"{digits[..3]} {digits[3..6]} {digits[6..]}";
        LabelInfo.Text = "Somebody else's code brings you a recruit.";
        RecruitCount.SetAtOnce(recruits);
        Place.Style = Styles.DuskStage;
        Welcome("mob-2", "ZOVOR");
    }

    public void OnClickCopyButton()
    {
        Util.CopyToSystemClipboard($"{User.instance.info.mobCode}");
        UIController.instance?.Flier("Copied. Tell everybody.");
    }

    public void OnClickRecruitButton()
    {
        string code = CodeBox.Text.Trim();
        if (code == "" || !RecruitButton.Interactable) return;
        RecruitButton.Interactable = false;
        RecruitMobCode(code, isDone =>
        {
            if (IsGone) return;
            RecruitButton.Interactable = true;
            if (!isDone) return;
            CodeBox.Text = "";
            Visitor.Model.Play("victory", 0.9f);
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CodeBox.Done += _ => OnClickRecruitButton();
    }

    void Count() => RecruitCount.AnimateValue(User.instance.stats.mobCount);
}
