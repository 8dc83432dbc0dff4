/*
 * Fills the controls of a building window with fixed values, in a short and a long variant chosen
 * by isLong. The page only holds the parts; Fill writes into them, and leaves the window itself,
 * the queue bar and the card strip to the Show methods of other samples.
 */
namespace Game;

/// <summary>Sample page with all controls that the windows of buildings consist of.</summary>
public sealed class StageSheetCtrl : SceneWindowCtrl
{
    [Part] public Image Hero;
    [Part] public LevelStepCtrl Levels;
    [Part] public NeedLineCtrl Need;
    [Part] public ActButtonCtrl Act;
    [Part] public PriceButtonCtrl Now;
    [Part] public QueueBarCtrl Line;
    [Part] public CardStripCtrl Cards;
}

sealed class StageSheetSample : Sample<StageSheetCtrl>
{
    protected override void Fill(StageSheetCtrl made, bool isLong)
    {
        SceneWindowSample.Show(made, isLong);
        made.Hero.Sprite = Sprite.Named("crate");
        made.Levels.Show(isLong ? 9 : 3, isLong ? 10 : 4);
        // The long variant also covers the refused state: isMet and isOpen are both false there.
        made.Need.Show("Needs Mansion Level 10", isMet: !isLong);
        made.Act.Show("UPGRADE", 2_300_000, isLong ? 1_123_000 : 0, isOpen: !isLong);
        made.Now.Text = "NOW";
        made.Now.Show(Currency.Diamonds, isLong ? 123_456 : 307);
        QueueBarSample.Show(made.Line, isLong);
        CardStripSample.Show(made.Cards, isLong);
    }
}
