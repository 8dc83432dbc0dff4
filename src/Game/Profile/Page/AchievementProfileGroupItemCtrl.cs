using Catalogue;

namespace Game;

/// <summary>
/// A reputation of a player, with a medal for each level. On the user's own profile, it also shows how to reach the next level.
/// </summary>
public sealed class AchievementProfileGroupItemCtrl : Component<Box>
{
    /// <summary>Height in units, without and with the text about the next level.</summary>
    const float Low = 100, High = 122;

    UserBase? _user;
    Items.ItemConf? _chain;
    bool _isReady;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Next;
    [Part] public Box List;

    public void Show(UserBase user, Items.ItemConf chain)
    {
        (_user, _chain) = (user, chain);
        Thumb.SetUrl(chain.info.thumbUrl);
        Render();
    }

    protected override void OnCreate()
    {
        User.instance.OnAchievementDataUpdate += Render;
        Node.Click += () => { if (_isReady) UIController.instance?.UserTaskInfoPopupWindow("reps"); };
    }

    void Render()
    {
        if (_chain is not { } chain || _user is not { } user) return;
        int taken = user.achievements.GetCurrentMasteryLevel(chain.itemId);
        Name.Text = chain.locale.name.TrimEnd([.. " 0123456789"]).ToUpperInvariant(); // the medals show the number
        Medals.Fill(List, taken, chain.masteries.Count);
        Next.Active = user == User.instance && taken < chain.masteries.Count;
        if (Next.Active) Next.Text = Describe(chain.AtLevel(taken));
        Node.Height = Next.Active ? High : Low;
        (Node.Style, _isReady) = Next.Active && Items.instance.HasReachedAchievement(chain.AtLevel(taken), User.instance)
            ? (Styles.ReadyCard, true) : (Styles.Card, false);
    }

    static string Describe(Items.ItemConf level)
    {
        long count = Items.instance.GetAchievementProgress(level, User.instance), target = Items.GetAchievementTarget(level);
        string gains = Util.SerializeRewards(Quest.RewardOf(level, QuestKind.Reputation), null, ", ",
            color: false, applyTextFormatting: true);
        return $"Next: {White(level.locale.name)} ({Texts.Number(count)}/{Texts.Number(target)})\n"
            + $"{(count < target ? "Next Reward" : "In your quest book")}: {White(gains)}";

        static string White(string text) => $"<color=#FFFFFF>{text}</color>";
    }
}
