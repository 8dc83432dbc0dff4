/*
 * Lets the player choose how many units of one kind to train in a building and shows what that
 * costs. SetOptions takes the building and the unit, derives the largest count and restores the
 * count stored for that unit. Each change of the count goes through SetTrainingCount, which limits
 * it and calls Render. Render also runs on updates of the user's stats and of the training queue,
 * and returns early until both building and unit are set. The hire handler stores the count and
 * passes it to AddToTrainingQueue.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The number of units to train, with their total price and training time.</summary>
public sealed partial class SceneItemPreviewTrainWidgetCtrl : SceneItemWidgetCtrl
{
    SceneItemBaseCtrl? _parent;
    Items.ItemConf? _itemConf;
    int _trainCountSelected = 1, _maxTrainCount = 1;

    /// <summary>The instance that was set up last.</summary>
    public static SceneItemPreviewTrainWidgetCtrl? instance => Single<SceneItemPreviewTrainWidgetCtrl>.It;

    [Part] public Box MobsContainer;
    [Part] public Label MobsLabel, TimeLabel, Talent, Beds, TrainCountSelected;
    [Part] public Button PlusButton, MinusButton;
    [Part] public ActButtonCtrl TrainButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemPreviewTrainWidgetCtrl>.It = this;
        if (options is not SceneItemWidgetOptions { parent: { } parent, itemConf: { } item }) return;
        (_parent, _itemConf) = (parent, item);
        // Whole units only: a capacity of 20 with 3 spaces per unit gives 6. Math.Max avoids a
        // division by zero for a unit that takes no space.
        _maxTrainCount = parent.itemConf!.sceneItemInfo.trainingCapacity / Math.Max(1, item.sceneItemInfo.unitSpace);
        // CountKey contains the unit's id, so _itemConf must be assigned before this line. Text
        // that is not a number gives 1, and a stored count that is too large for this building is
        // reduced by SetTrainingCount.
        SetTrainingCount(int.TryParse(LocalStore.instance.GetUserData(CountKey, "1"),
            CultureInfo.InvariantCulture, out int last) ? last : 1);
    }

    /// <summary>Sets the number of units to train, from 1 to the number that fits into an empty queue.</summary>
    public void SetTrainingCount(int count)
    {
        _trainCountSelected = Math.Min(Math.Max(count, 1), _maxTrainCount);
        (MinusButton.Interactable, PlusButton.Interactable) = (count > 1, count < _maxTrainCount);
        Render();
    }

    public void IncrTrainingCount(int delta)
    {
        // Steps from the count that is already limited, so steps beyond an end do not add up.
        // SetTrainingCount itself stores nothing, hence the separate KeepCount.
        SetTrainingCount(_trainCountSelected + delta);
        KeepCount();
    }

    public void OnClickButtonCount() => UIController.instance!.ShowPopoutWindowTrainingCount(TrainCountSelected);

    public void OnClickButtonHire()
    {
        // The building can disappear while the widget is open, so it is checked again on each
        // click.
        if (_parent.OrNull() is not { } building || _itemConf is not { } unit) return;
        if (SceneController.instance!.trainingHelper.isActiveReOrderMode)
            UIController.instance!.ShowError("Finish Training Queue Re-Order...");
        else
        {
            KeepCount();
            AddToTrainingQueue(building, unit, _trainCountSelected, null);
        }
    }

    protected override void OnCreate()
    {
        TrainButton.Node.Click += OnClickButtonHire;
        TrainButton.Node.Hold += _ => OnClickButtonHire();
        TrainCountSelected.Click += OnClickButtonCount;
        Repeat(PlusButton, 1);
        Repeat(MinusButton, -1);
        User.instance.OnStatsUpdate += Render;
        if (SceneController.instance is { } scene) scene.trainingHelper.OnTrainingQueueUpdate += _ => Render();
    }

    /// <summary>Stores the number, which is preselected next time.</summary>
    void KeepCount() => LocalStore.instance.SetUserData(CountKey, _trainCountSelected.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The key names the unit but not the building, so buildings that train the same unit share one
    /// stored count.
    /// </summary>
    string CountKey => $"_train_count_{_itemConf?.itemId}";

    void Repeat(Button key, int delta)
    {
        key.Click += () => IncrTrainingCount(delta);
        key.Hold += _ => IncrTrainingCount(delta);
    }

    void Render()
    {
        if (_itemConf is not { } unit || _parent.OrNull() is not { } building) return;
        var (items, user) = (Items.instance, User.instance);
        var price = items.GetPrice(unit, user, _trainCountSelected);
        // Space for the whole order: 5 units of 3 spaces need 15, which stays white as long as at
        // least 15 are free in this building.
        int space = unit.sceneItemInfo.unitSpace * _trainCountSelected;
        TrainCountSelected.Text = $"{_trainCountSelected}";
        TimeLabel.Text = Texts.Time(items.GetTrainingTime(unit, _trainCountSelected, user));
        Talent.Text = SceneItemPreviewBuildWidgetCtrl.TellTalent(unit);
        Talent.Active = Talent.Text != "";
        Beds.Text = $"{space}";
        Beds.Color = space <= GetFreeSpace(building) ? Color.White : Styles.Missing;
        // Recruits that are not in use yet: 50 recruits with 42 used leave 8, and an order that
        // needs 9 turns the label to the colour for missing things.
        long free = user.stats[Stat.Recruits] - user.stats.mobCountUsed;
        MobsContainer.Active = price.MobCount > 0;
        MobsLabel.Text = Texts.Number(free);
        MobsLabel.Color = free < price.MobCount ? Styles.Missing : Color.White;
        // Resources are left out of this check, so a price that the player can't pay does not
        // close the button by itself. It also stays open when LacksRecruits accepts the unmet
        // requirements.
        var unmet = Evaluate(unit, building, checkResources: false);
        TrainButton.Show("TRAIN", price.Cash, price.Product, price.SpecialCash, isOpen: unmet.Count == 0 || LacksRecruits(unmet));
    }
}
