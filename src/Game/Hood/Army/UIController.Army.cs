using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the page with the units that a building can train, and with its queue.</summary>
    /// <param name="enableAnimation">False if the page replaces another one.</param>
    public void ShowTrainingWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        Show<SceneTopOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_train",
            backgroundImageAsset = Rooms.Of(parent.itemConf!.sceneItemInfo.classType),
            pages = () => GetScenePages(parent, "train"),
            reopen = () => ShowTrainingWindow(parent, enableAnimation: false),
            widgets = [new() { prefab = Templates.SceneItemInfoWidget, options = new SceneItemInfoWidgetOptions { parent = parent,
                mode = SceneItemInfoModes.Build, isCompactMode = true } }],
            widgetsStatic = [new()
            {
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    parent = parent,
                    mode = SceneItemInfoModes.Build,
                    showInfoButton = true,
                    widgetsBottom =
                        [new() { prefab = Templates.SceneItemPreviewTrainWidget,
                            options = new SceneItemWidgetOptions { parent = parent } }],
                },
            }],
            widgetsFloat =
                [new() { prefab = Templates.SceneItemPreviewTrainQueueWidget, options = new SceneItemWidgetOptions { parent = parent } }],
            widgetsBottom = [new()
            {
                prefab = Templates.TrainingWindowBottomWidget,
                options = new BottomScrollWidgetOptions { parent = parent, localStoreKeyLastSelectionItemId = GetTrainingKey(parent) },
            }],
        });
    }

    /// <summary>
    /// Opens the page that trains a unit, with this unit selected; for a boss, the page of the
    /// mansion. Does nothing in other scenes, or if the player does not have the building.
    /// </summary>
    public void ShowTrainingWindowForUnit(Items.ItemConf? itemConf)
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene || itemConf is null) return;
        var type = itemConf.sceneItemInfo.classType;
        string? first = type switch { ClassTypes.Mob => "am01", ClassTypes.Merc => "pub01", ClassTypes.Boss => "tc", _ => null };
        if (scene.itemsHelper.GetSceneItemWithHighestMastery(first ?? "") is not { } parent) return;
        bool isBoss = type == ClassTypes.Boss;
        SelectForTraining(parent, itemConf);
        if (isBoss) ShowHenchMenWindow(parent);
        else ShowTrainingWindow(parent);
    }

    /// <summary>Selects a unit for the next time that the page of this building opens.</summary>
    public static void SelectForTraining(SceneItemBaseCtrl building, Items.ItemConf unit) => LocalStore.instance.SetLocalSetting(
        unit.sceneItemInfo.classType == ClassTypes.Boss ? GetHenchmenKey(building) : GetTrainingKey(building),
        unit.itemId.ToString(CultureInfo.InvariantCulture));

    /// <summary>Opens the bubble with the actions for an entry of a training queue.</summary>
    public void ShowPopoutWindowTrainingQueueItemOptions(Json entry) =>
        ShowPopout(Templates.PopoutWindowTrainingQueueItem,
            new PopoutWindowTrainingQueueItemOptions { entry = entry }, "PopoutWindowTrainingQueueItem");

    /// <summary>Opens the bubble that changes the number of units to train.</summary>
    public void ShowPopoutWindowTrainingCount(Box positionTarget) =>
        ShowPopout(Templates.PopoutWindowTrainingCount,
            new PopoutWindowBaseOptions { positionTarget = positionTarget }, "PopoutWindowTrainingCount");

    /// <summary>Opens a bubble that points at an element of a window. An open bubble with the same id is reused.</summary>
    static void ShowPopout(Template<ClosableWindowCtrl> template, PopoutWindowBaseOptions options, string id)
    {
        (options.windowId, options.singleton) = (id, id);
        (options.hasMask, options.noQueue, options.animate, options.soundEffect,
            options.closableOnExitButton) = (false, true, false, false, true);
        Show<TutorialOverlayManager>(template, options);
    }

    static string GetTrainingKey(SceneItemBaseCtrl building) => $"_trn_iid_{building.ItemID}";
}
