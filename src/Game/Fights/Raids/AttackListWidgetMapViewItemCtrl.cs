/*
 * Fills a card from the Rival in its options, and turns clicks into a profile view, a visit or an
 * attack. SetOptions writes the content, while the handlers read the options again at each click
 * and so act on the rival set at that time. RivalListCtrl calls ShowLoot alone when a further
 * reply holds the same rivals, which leaves the rest of the card untouched.
 */
using Catalogue;

namespace Game;

public sealed class AttackListWidgetMapViewItemOptions : WidgetItemOptions
{
    public required Rival rival;
    public required AttackInfo.AttackType reason;
    /// <summary>
    /// In a list, ShowCards calls ShowSelected after SetOptions, so its choice of the first card
    /// has the last word.
    /// </summary>
    public bool selected;
}

/// <summary>A card with a player that can be raided, and the possible loot.</summary>
public sealed class AttackListWidgetMapViewItemCtrl : MapCardCtrl
{
    [Part] public ImageItemCtrl House, Face;
    [Part] public Box Stage;
    [Part] public Label Level, Name, Home, Gang, Cash, Product;
    [Part] public Button VisitButton, AttackButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AttackListWidgetMapViewItemOptions { rival: var rival } own) return;
        House.SetUrl($"{Items.instance.Media.Base}/tc/{rival.Mansion}.png");
        rival.ShowFace(Face);
        // The remainder of the level picks the backdrop: 30 gives CardStage, 31 DuskStage and 26
        // NightStage.
        Stage.Style = (rival.Level % 3) switch { 0 => Styles.CardStage, 1 => Styles.DuskStage, _ => Styles.NightStage };
        (Name.Text, Gang.Text, Level.Text) = (rival.Name.ToUpperInvariant(), Texts.EscapeMarkup(rival.Gang), $"{rival.Level}");
        Home.Text = rival.StrengthText;
        ShowLoot(rival);
        ShowSelected(own.selected);
    }

    public void ShowLoot(Rival rival) => (Cash.Text, Product.Text) = (rival.Cash, rival.Product);

    /// <summary>Shows the profile of the player on the card.</summary>
    public void OnClickPortrait()
    {
        // Rivals without a User, as in samples, ignore the click.
        if (GetOptions<AttackListWidgetMapViewItemOptions>()?.rival.User is { } user)
            UIController.instance?.VisitProfile(user, asksFirst: false);
    }

    protected override void OnCreate()
    {
        AttackButton.Click += Attack;
        VisitButton.Click += Visit;
    }

    void Attack()
    {
        if (GetOptions<AttackListWidgetMapViewItemOptions>() is { rival.User: { } user, reason: var reason })
            SceneController.instance?.sceneLoadHelper.LoadUserSceneForAttack(user, reason);
    }

    void Visit()
    {
        if (GetOptions<AttackListWidgetMapViewItemOptions>()?.rival.User is { } user)
            SceneController.instance?.sceneLoadHelper.LoadUserSceneForVisit(user);
    }
}
