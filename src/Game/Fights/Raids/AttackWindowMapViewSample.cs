/*
 * Fills the raid window and its parts with invented content, so they can be shown without a reply
 * from the server. Fill hands the data to the control's own methods, and in most samples isLong
 * chooses between a short and a long variant. The samples of the list and of the card share their
 * rivals through Someone and Longest.
 */
using Catalogue;

namespace Game;

sealed class AttackWindowMapViewSample : Sample<AttackWindowMapViewCtrl>
{
    public override void Open(UIController hub) => hub.ShowAttackMapWindow();

    protected override void Fill(AttackWindowMapViewCtrl made, bool isLong) => made.SetTitle("BOSSES");
}

sealed class AttackWindowMapViewTabsSample : Sample<AttackWindowMapViewTabsCtrl>
{
    protected override void Fill(AttackWindowMapViewTabsCtrl made, bool isLong) => made.SetOptions(new TabsWidgetOptions
    {
        buttonPrefab = Templates.SubTabsWidgetTab_Small,
        buttons = [.. Enumerable.Range(0, isLong ? 4 : 1).Select(static _ =>
            UIController.MapTab("BOSSES", "icon_boss_button", new() { prefab = Templates.BossListWidgetMapView }))],
    });
}

sealed class AttackListWidgetMapViewSample : Sample<AttackListWidgetMapViewCtrl>
{
    /// <summary>
    /// Built once, when the class is initialized. Someone reads Items.instance, which must be set
    /// by then, and the picture addresses keep the Media.Base of that moment.
    /// </summary>
    static readonly Rival[] Rivals =
    [
        Someone("Rita Rollerblade", "Velvet Vandals", 2, 31, 8, "180K - 214K", "5K - 5.6K"), Someone("Baron Barbecue", "The Tan Lines",
            3, 30, 7, "150K - 186K", "7K - 7.9K"), Someone("Olga Onion", "Neon Knuckles", 6, 27, 6, "120K - 148K", "2.6K - 3.1K"),
        Someone("Crispy Chris", "Seagull Syndicate", 5, 26, 5, "98K - 121K", "3.9K - 4.4K"),
        Someone("Mimi Margarita", "Pier Pressure", 10, 36, 9, "240K - 302K", "8K - 9.8K"),
    ];

    /// <summary>
    /// The long list has 1 + 5 + 5 = 11 cards, with Longest in front and therefore selected.
    /// </summary>
    protected override void Fill(AttackListWidgetMapViewCtrl made, bool isLong) =>
        made.Show(isLong ? [AttackListWidgetMapViewItemSample.Longest, .. Rivals, .. Rivals] : Rivals);

    /// <summary>
    /// User stays null, so StrengthText falls back to the mansion, such as "Mansion 8", and the
    /// card's buttons do nothing.
    /// </summary>
    public static Rival Someone(string name, string gang, int face, int level, int mansion, string cash, string product) =>
        new(name, gang, $"{Items.instance.Media.Base}/rival-{face}.png", level, mansion, cash, product);
}

sealed class AttackListWidgetMapViewItemSample : Sample<AttackListWidgetMapViewItemCtrl>
{
    public static Rival Longest =>
        AttackListWidgetMapViewSample.Someone("Maximilian the Unforgettable",
            "Knights of the Beach Table", 1, 100, 10, "987.6M - 1.2B", "123.4K - 234.5K");

    /// <summary>
    /// The long variant also shows the style of a selected card, the short one the plain style.
    /// </summary>
    protected override void Fill(AttackListWidgetMapViewItemCtrl made, bool isLong) =>
        made.SetOptions(new AttackListWidgetMapViewItemOptions
    {
        rival = isLong ? Longest : AttackListWidgetMapViewSample.Someone("Rita Rollerblade", "Velvet Vandals",
            2, 31, 8, "180K - 214K", "5K - 5.6K"), selected = isLong, reason = AttackInfo.AttackType.AttackMap,
    });
}

sealed class UnitsListWidgetMapViewSample : Sample<UnitsListWidgetMapViewCtrl>
{
    /// <summary>
    /// The long variant passes 20 units, numbered 901 to 920; the short one passes an empty list.
    /// </summary>
    protected override void Fill(UnitsListWidgetMapViewCtrl made, bool isLong) =>
        made.Show(isLong ? [.. Enumerable.Range(1, 20).Select(static i => AttackLogUnitItemSample.Unit("MERC_1_L4", 900 + i))] : [],
            "YOUR CREW", "YOU HAVE NO THUGS. TRAIN SOME IN THE AMMO SHOP!");
}
