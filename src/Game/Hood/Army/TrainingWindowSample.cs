/*
 * Provides samples of the training page: one opens the real window for the building "pub01", the
 * other fills only the train widget with fixed short or long values.
 */
namespace Game;

sealed class TrainingWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowTrainingWindow(SceneController.instance!.itemsHelper.GetSceneItem("pub01")!);
}

sealed class SceneItemPreviewTrainWidgetSample : Sample<SceneItemPreviewTrainWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewTrainWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        (made.TimeLabel.Text, made.Beds.Text, made.TrainCountSelected.Text, made.MobsLabel.Text) = isLong
            ? ("12m 45s", "108", "108", "1,234") : ("3m", "15", "5", "12");
        (made.Talent.Text, made.Talent.Active) = ("10% Faster [Brawler]", isLong);
        made.MobsContainer.Active = isLong;
        // The numbers are cash and product, so the short variant costs no cash and 650 product.
        if (isLong) made.TrainButton.Show("TRAIN", 1_123_000, 123_650, isOpen: false);
        else made.TrainButton.Show("TRAIN", 0, 650);
    }
}
