using Catalogue;

namespace Game;

/// <summary>Gifts from friends, which fall from a plane into a crate.</summary>
public sealed partial class SI_MobGiftsPostHelper
{
    /// <summary>Number of gifts with which the crate looks full.</summary>
    const int Full = 20;

    /// <summary>Key under which the device stores the time of the last gift whose arrival the player has seen.</summary>
    const string Seen = "_lgift";

    /// <summary>Height at which a gift lands in the crate, and height from which it falls, in cells.</summary>
    const float Rim = 1.2f, Sky = 6;

    /// <summary>Speed of a plane that delivers a gift, in hundredths of a cell per second.</summary>
    const float DropSpeed = 950;

    SceneItemBaseCtrl? _mobGiftsStorage;
    long _lastMobGiftCount = -1;

    /// <summary>Number of gifts that are still in the air.</summary>
    int _falling;

    public SceneItemBaseCtrl? GetMobGiftsStorage() => _mobGiftsStorage.OrNull();

    static SceneController Scene => SceneController.instance!;

    public override void ShowSigns()
    {
        base.ShowSigns();
        ShowMobGifts();
    }

    /// <summary>Shows a friend's plane, which drops a gift into the crate.</summary>
    /// <param name="gift">An entry in the list of gifts: "f" is the sender, and "n" the content.</param>
    /// <returns>The plane; null outside the player's hood, or if there is no crate.</returns>
    public SceneItemBaseCtrl? OnReceiveMobGift(Json gift)
    {
        if (Scene.sceneMode != SceneModes.Play || GetMobGiftsStorage() is not { } crate) return null;
        if (AddVehicle() is not { machineHelper: { } plane } item) return null;
        LocalStore.instance.SetUserData(Seen, Util.GetLong(gift, [EntryField.Time]));
        plane.SetPilot(Items.instance.GetItemByName("MOB_1_L1"));
        plane.HasCargo = true;
        item.walkHelper!.speedOverride = DropSpeed;
        _falling++;
        ShowMobGifts();
        bool isKnown = UserStore.instance.GetUser(gift[EntryField.From]?.Text ?? "") is not null;
        if (!isKnown && gift[EntryField.From]?.Text is { } friend) UserStore.RequestUserData([friend], static () => { }); // loads the name
        plane.Go(SurroundingsMainSceneCtrl.AircraftDrooWaypoints, Ease.Linear, () => Scene.itemsHelper.RemoveSceneItem(item.instanceId));
        SoundController.instance.PlaySceneSound("AIRCRAFT_DROPOFF", item.Node);
        Main.instance!.Run(Drop(plane, crate, gift));
        return item;
    }

    /// <summary>Returns the last gift that arrived while the player was away; null if the player has seen it.</summary>
    public Json? GetNews()
    {
        if (User.instance is not { atomic.mobGiftCount: > 0, infoExtended.lastMobGiftInfo: { } gift }) return null;
        return Util.GetLong(gift, [EntryField.Time]) > LocalStore.instance.GetUserData(Seen, 0L) ? gift : null;
    }

    /// <summary>Updates the fill level of the crate and the number above it.</summary>
    void ShowMobGifts()
    {
        if (GetMobGiftsStorage() is not { } crate) return;
        long count = Math.Max(0, (_lastMobGiftCount = User.instance.atomic.mobGiftCount) - _falling);
        int last = Models.Scenery.GiftPictureCount - 1, frame = (int)MathF.Round(MathF.Min((float)count / Full, 1) * last);
        crate.renderHelper.SetFrame(count > 0 ? Math.Max(1, frame) : 0);
        bool isCounted = count > 0 && Scene.uiHelper.showsStatus;
        crate.uiHelper.ShowGiftCount(!isCounted ? null : count > Full ? $"{Full}+" : $"{count}");
    }

    /// <summary>Gifts that have been taken disappear at once. New gifts appear when they have landed.</summary>
    void OnAtomicUpdate()
    {
        if (User.instance.atomic.mobGiftCount < _lastMobGiftCount) ShowMobGifts();
    }

    void PutCrate()
    {
        if (!IsOpen || GetMobGiftsStorage() is not null) return;
        int crate = Items.instance.GetItemByName("MOB_GIFTS_STORAGE")!.itemId;
        var record = SC_ItemsHelper.CreateItemData(crate, level: 0, default, isScenery: true);
        _mobGiftsStorage = Scene.itemsHelper.AddSceneItem(record, null, null);
        _mobGiftsStorage?.SetTapHandler(() => UIController.instance!.ShowSceneItemMobGiftsWindow(parent));
        ShowMobGifts();
        User.instance.OnAtomicUpdate += OnAtomicUpdate;
    }

    IEnumerator<Wait> Drop(SI_MachineHelperBase plane, SceneItemBaseCtrl crate, Json gift)
    {
        const float Fall = 4;
        var goal = crate.GetTransformCenterPoint() + new Vector3(0.1f, 0, 0.1f); // in front of the crate
        yield return Wait.Until(() => plane.IsGone || plane.Item.Node.Position.Z > goal.Z);
        if (plane.IsGone || !crate.IsAlive())
        {
            _falling--;
            yield break;
        }
        plane.HasCargo = false;
        UiSounds.Play("message_pop");
        var box = Scene.Node.Add(new Thing
        {
            Name = "air-gift", Moves = true, HalfSize = new(0.5f), Look = parent.App.Scene.Ask("air-gift"),
            Position = plane.Item.Node.Position, Lift = Sky,
        });
        Scene.uiHelper.Say(box, Describe(gift), stays: true);
        var from = box.Position;
        bool isDown = false;
        box.Tween(0, 1, Fall, part =>
        {
            isDown = part >= 1;
            box.Position = Vector3.Lerp(from, goal, Ease.SineOut.Apply(part));
            box.Lift = Sky + (Rim - Sky) * part;
            box.Sway = new(0.18f * MathF.Sin(part * 14) * (1 - part), 0);
        }, Ease.Linear);
        yield return Wait.Until(() => isDown || !crate.IsAlive()); // the crate disappears if the player leaves the hood
        box.Destroy();
        _falling--;
        if (!crate.IsAlive()) yield break;
        crate.renderHelper.ShakeSelection();
        ShowMobGifts();
    }

    static string Describe(Json gift)
    {
        string? name = UserStore.instance.GetUser(gift[EntryField.From]?.Text ?? "")?.info.name;
        string what = Util.SerializeRewards(gift[EntryField.Data]?[Trade.Gains], null, ", ", color: false, applyTextFormatting: true);
        return name is null ? what : $"<b>{Texts.EscapeMarkup(name)}</b>  <color=#1E9E4A>{what}</color>";
    }
}
