using Catalogue;

namespace Game;

/// <summary>Input field for the code of another player.</summary>
public sealed class MobAddWidgetCtrl : WidgetItemCtrl
{
    [Part] public Field CodeBox;
    [Part] public Button RecruitButton;

    /// <summary>Adds the player with this code to the user's mob.</summary>
    /// <param name="callback">Always called once, with true on success.</param>
    /// <param name="whenRead">Called when the player has closed the message about a refused code.</param>
    public static void RecruitMobCode(string code, Action<bool>? callback = null, Action? whenRead = null) =>
        IO.Api("mob/recruit_mobcode", new() { ["mcd"] = code }, reply =>
    {
        if (reply.IsAccepted) Greet(reply.json!["ouid"]?.Text ?? "");
        else if (reply.json?[Refused.Code]?.Text == Refused.Exists)
            UIController.instance?.ShowError("Oops!", "This user is already your mob member.", whenRead);
        else IOErrors.ShowError(reply.json, whenRead: whenRead);
        callback?.Invoke(reply.IsAccepted);
    }, IORequestOptions.Signed);

    public void OnClickRecruitButton()
    {
        string code = CodeBox.Text.Trim();
        if (!RecruitButton.Interactable) return;
        if (code == "")
        {
            CodeBox.Focus();
            return;
        }
        RecruitButton.Interactable = false;
        RecruitMobCode(code, isDone =>
        {
            if (IsGone) return;
            RecruitButton.Interactable = true;
            if (!isDone) return;
            CodeBox.Text = "";
            CodeBox.Focus(); // so that the player can enter the next code
        }, CodeBox.OfferToReplace);
    }

    protected override void OnCreate() => CodeBox.Done += _ => OnClickRecruitButton();

    static void Greet(string userId)
    {
        User.instance.mobs.AddToMobs(userId);
        if (UserStore.instance.GetUser(userId) is not { } recruit) return;
        string name = Texts.EscapeMarkup(recruit.info.name);
        UIController.instance?.Flier($"Congrats! You have successfully sent a Mob request to '{name}'", sound: "collect_reward");
        App.Current.Screen.Down<RecruitWindowCtrl>()?.Welcome(recruit);
    }
}
