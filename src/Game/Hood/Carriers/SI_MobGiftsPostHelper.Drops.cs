using Catalogue;

namespace Game;

/// <summary>What comes down from friends, and the crate in which it waits.</summary>
public sealed partial class SI_MobGiftsPostHelper
{
    /// <summary>So many presents fill the crate.</summary>
    const int Full = 20;

    /// <summary>Kept on this device: when the last present was sent whose arrival the player has seen.</summary>
    const string Seen = "_lgift";

    /// <summary>Units above the ground: where a present lands, and from where.</summary>
    const float Rim = 1.2f, Sky = 6;

    /// <summary>Hundredths of a cell a second: friends are in a hurry.</summary>
    const float DropSpeed = 950;

    SceneItemBaseCtrl? _mobGiftsStorage;
    long _lastMobGiftCount = -1;

    /// <summary>Presents that are still in the air.</summary>
    int _falling;

    public SceneItemBaseCtrl? GetMobGiftsStorage() => _mobGiftsStorage.OrNull();

    static SceneController Scene => SceneController.instance!;

    public override void ShowSigns()
    {
        base.ShowSigns();
        ShowMobGifts();
    }

    /// <summary>A friend's plane passes, and his present sails down into the crate.</summary>
    /// <param name="gift">As the list of presents has it: "f" who sent it, and "n" what is in it.</param>
    /// <returns>The plane; null where nobody could see it.</returns>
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
        if (!isKnown && gift[EntryField.From]?.Text is { } friend) UserStore.RequestUserData([friend], static () => { }); // until it falls
        plane.Go(SurroundingsMainSceneCtrl.AircraftDrooWaypoints, Ease.Linear, () => Scene.itemsHelper.RemoveSceneItem(item.instanceId));
        SoundController.instance.PlaySceneSound("AIRCRAFT_DROPOFF", item.Node);
        Main.instance!.Run(Drop(plane, crate, gift));
        return item;
    }

    /// <summary>The last present that came while the player was away; null when he has seen it.</summary>
    public Json? GetNews()
    {
        if (User.instance is not { atomic.mobGiftCount: > 0, infoExtended.lastMobGiftInfo: { } gift }) return null;
        return Util.GetLong(gift, [EntryField.Time]) > LocalStore.instance.GetUserData(Seen, 0L) ? gift : null;
    }

    /// <summary>As full as there are presents.</summary>
    void ShowMobGifts()
    {
        if (GetMobGiftsStorage() is not { } crate) return;
        long count = Math.Max(0, (_lastMobGiftCount = User.instance.atomic.mobGiftCount) - _falling);
        int last = Models.Scenery.GiftCells - 1, frame = (int)MathF.Round(MathF.Min((float)count / Full, 1) * last);
        crate.renderHelper.SetFrame(count > 0 ? Math.Max(1, frame) : 0);
        bool isCounted = count > 0 && Scene.uiHelper.showsStatus;
        crate.uiHelper.ShowGiftCount(!isCounted ? null : count > Full ? $"{Full}+" : $"{count}");
    }

    /// <summary>What has been taken is gone at once. What has come is seen when it has landed.</summary>
    void OnAtomicUpdate()
    {
        if (User.instance.atomic.mobGiftCount < _lastMobGiftCount) ShowMobGifts();
    }

    void PutCrate()
    {
        if (!IsOpen || GetMobGiftsStorage() is not null) return;
        int crate = Items.instance.GetItemByName("MOB_GIFTS_STORAGE")!.itemId;
        var record = SC_ItemsHelper.RecordOf(crate, level: 0, default, isScenery: true);
        _mobGiftsStorage = Scene.itemsHelper.AddSceneItem(record, null, null);
        _mobGiftsStorage?.Answer(() => UIController.instance!.ShowSceneItemMobGiftsWindow(parent));
        ShowMobGifts();
        User.instance.OnAtomicUpdate += OnAtomicUpdate;
    }

    IEnumerator<Wait> Drop(SI_MachineHelperBase plane, SceneItemBaseCtrl crate, Json gift)
    {
        const float Fall = 4;
        var goal = crate.GetTransformCenterPoint() + new Vector3(0.1f, 0, 0.1f); // seen before the crate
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
            Name = "air-gift", Moves = true, Room = new(0.5f), Look = parent.App.Scene.Ask("air-gift"),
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
        yield return Wait.Until(() => isDown || !crate.IsAlive()); // whoever leaves meanwhile does not take it along
        box.Destroy();
        _falling--;
        if (!crate.IsAlive()) yield break;
        crate.renderHelper.ShakeSelection();
        ShowMobGifts();
    }

    static string Describe(Json gift)
    {
        string? name = UserStore.instance.GetUser(gift[EntryField.From]?.Text ?? "")?.info.name;
        string what = Util.SerializeRewards(gift[EntryField.More]?[Trade.Gains], null, ", ", color: false, applyTextFormatting: true);
        return name is null ? what : $"<b>{Texts.Plain(name)}</b>  <color=#1E9E4A>{what}</color>";
    }
}
