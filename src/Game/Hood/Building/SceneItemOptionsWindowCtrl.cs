/*
 * Shows the action buttons, name, level and hint lines for the selected hood item. SetOptions
 * binds the window to an item, and it can be called again on the open window to switch to another
 * one. Render draws from the current state, and the handlers for stats, orders, timers and
 * assigned units lead back to it, so it has to be cheap to repeat. Two fields carry state between
 * calls: _parent is the item being listened to, and _lastShown tells whether the buttons on screen
 * still fit the available actions.
 */
using Catalogue;

namespace Game;

public sealed class SceneItemOptionsWindowOptions : ClosableWindowOptions
{
    public required SceneItemBaseCtrl parent;
}

/// <summary>Buttons with the actions for the selected item in the hood. The most useful action is highlighted.</summary>
public sealed partial class SceneItemOptionsWindowCtrl : ClosableWindowCtrl, IReplacesButtons
{
    /// <summary>
    /// Item whose timer and order events are subscribed. Call StopListening before replacing it, or
    /// the former item keeps triggering Render.
    /// </summary>
    SceneItemBaseCtrl? _parent;
    /// <summary>
    /// Ids of the shown buttons in order, joined by '|', such as "info|upgrade".
    /// </summary>
    string _lastShown = "";

    /// <summary>The open window; null if there is none.</summary>
    public static SceneItemOptionsWindowCtrl? instance => Single<SceneItemOptionsWindowCtrl>.It;

    [Part] public Label Level, OptionsTitle, OptionsTitleExtra, OptionsWarning;
    [Part] public Box BackPlate, Buttons;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<SceneItemOptionsWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not SceneItemOptionsWindowOptions own) return;
        // Runs for the same item too, so that its handlers are not attached twice below.
        StopListening();
        // Must be worked out before _parent is overwritten. A reselection does not count as a tap,
        // so it leaves the camera where it is.
        bool isOther = _parent != own.parent, isTapped = isOther && SceneController.instance is { eventsHelper.IsReselecting: false };
        _parent = own.parent;
        if (_parent.stageHelper is { } stage) stage.OnUpdateTimeRemainig += OnTime;
        _parent.ioHelper.OnOrderUpdate += Render;
        if (isOther) _lastShown = "";
        // Taken after the reset above. A new item therefore animates its buttons even if they have
        // the same ids as those of the former item, while the same item animates them only if the
        // ids changed.
        string before = _lastShown;
        Render();
        if (_lastShown != before) AnimateButtons();
        if (isTapped) MoveIntoView(_parent);
    }

    /// <summary>Returns true if the buttons or the name of the item cover a part of this area of the screen.</summary>
    public bool Covers(Rect seen) => BackPlate.Seen.Overlaps(seen) || Buttons.HasOver(seen);

    public override void OnClickAndroidBack() => SceneController.instance!.eventsHelper.Deselect();

    /// <summary>Returns the button of an action; null if the action is not available now.</summary>
    public OptionButtonCtrl? GetButton(string id)
    {
        foreach (var node in Buttons.Children)
            if (node.Get<OptionButtonCtrl>() is { Option: { } option } button && option.Id == id) return button;
        return null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        User.instance.OnStatsUpdate += Render;
        User.instance.OnInfoUpdate += Render;
        User.instance.OnAtomicUpdate += Render;
        if (SceneController.instance is { } scene) scene.unitsHelper.OnAssignedUnitsUpdate += OnAssignedUnitsUpdate;
    }

    protected override void OnClosing()
    {
        StopListening();
        // Another window may have registered itself since; its entry must stay.
        if (instance == this) Single<SceneItemOptionsWindowCtrl>.It = null;
    }

    void StopListening()
    {
        if (_parent.OrNull() is not { } parent) return;
        if (parent.stageHelper is { } stage) stage.OnUpdateTimeRemainig -= OnTime;
        parent.ioHelper.OnOrderUpdate -= Render;
    }

    void OnTime(long seconds) => Render();

    void OnAssignedUnitsUpdate(AssignmentUpdateEvent news) => Render();

    void Render()
    {
        // Events can still arrive before an item is bound or after closing has begun.
        if (_parent.OrNull() is not { itemConf: { } item } parent || IsWindowCloseCalled()) return;
        OptionsTitle.Text = item.locale.name.ToUpperInvariant();
        (Level.Text, Level.Active) = ($"{item.masteryLevel + 1}", item.IsLevelled);
        Show(OptionsTitleExtra, TutorialManager.instance.tutorialActive ? "" : TellSpace(parent));
        Show(OptionsWarning, TutorialManager.instance.tutorialActive ? "" : TellWarning(parent));

        var options = GetOptionsList(parent);
        string shown = string.Join('|', options.Select(static option => option.Id));
        // Equal ids in equal order mean that child i still belongs to option i, so the buttons are
        // kept and just refreshed. Without this, each timer tick would rebuild them. A change from
        // "info" to "info|upgrade" rebuilds the whole row.
        bool isSame = shown == _lastShown;
        _lastShown = shown;
        if (!isSame) Buttons.DestroyChildren();
        for (int i = 0; i < options.Count; i++)
            (isSame ? Buttons.Children[i].Get<OptionButtonCtrl>()! : Templates.OptionButton.Create(Buttons)).Show(options[i]);
    }

    static void Show(Label label, string text) => (label.Text, label.Active) = (text, text != "");

    /// <summary>Shows the buttons one after the other, so that the player notices them.</summary>
    void AnimateButtons()
    {
        // Delay between two buttons. With five buttons, the last one starts after 0.16 seconds and
        // settles at 0.38.
        const float Step = 0.04f;
        int i = 0;
        foreach (var node in Buttons.Children)
        {
            if (node is not Box button) continue;
            button.Alpha = 0;
            After(Step * i++, () =>
            {
                button.Tween(0, 1, 0.1f, alpha => button.Alpha = alpha).InRealTime();
                button.Tween(-50, 0, 0.22f, y => button.Offset = new(0, y), Ease.BackOut).InRealTime();
            });
        }
    }

    /// <summary>Moves the camera to the item if these buttons hide it.</summary>
    void MoveIntoView(SceneItemBaseCtrl item)
    {
        const float Seconds = 0.3f;
        Vector2 covered = new(280, 210); // interface units from the centre to both sides, and from the lower edge
        var camera = CameraController.instance!;
        var seen = camera.SceneCamera.ToScreen(item.GetTransformCenterPoint());
        // Pixels become interface units, so the limits hold on different resolutions. On a screen
        // 1920 wide with 2 pixels per unit, an item at (1200, 300) gives (120, 150); both are
        // below (280, 210), so the camera moves.
        var place = new Vector2(MathF.Abs(seen.X - App.Screen.Pixels.X / 2), seen.Y) / App.Screen.PixelsPerUnit;
        if (place.X < covered.X && place.Y < covered.Y) camera.FocusToTarget(item, Seconds);
    }

    /// <summary>
    /// The first match wins, so a wall shows its row even if it has other helpers. An empty result
    /// hides the label.
    /// </summary>
    static string TellSpace(SceneItemBaseCtrl parent)
    {
        var info = parent.itemConf!.sceneItemInfo;
        if (parent.wallHelper is not null) return TellRow();
        if (parent.carrierPostHelper is { Machine: not null, IsOpen: true } post) return post.Status;
        if (parent.unitsCampHelper is not null)
            return $"Camp Capacity ({SceneController.instance!.unitsHelper.GetSpaceUsedInCamp(parent.instanceId)}/{info.campCapacity})";
        return parent.assignmentHelper is { } crew && info.assignCapacity > 0
            ? $"Assign Capacity ({crew.GetTotalAssignedSpaceUsed()}/{info.assignCapacity})" : "";
    }

    /// <summary>
    /// Names just the first unmet requirement of the next level. The text is empty while the item
    /// is being built, without a next level, for a selected wall row, or if nothing is unmet.
    /// </summary>
    static string TellWarning(SceneItemBaseCtrl parent)
    {
        if (parent.state == SceneItemState.Building || FindNextLevel(parent) is not { } next
            || SceneController.instance!.wallHelper.IsRowSelected()) return "";
        return FindUnmet(parent, next) is [var first, ..] ? $"Upgrade Available:  {first.Text}" : "";
    }
}
