using Catalogue;

namespace Game;

public sealed partial class SceneItemBaseCtrl
{
    const float RestrictedAreaSeconds = 2;

    bool _selected;

    /// <summary>Called when the player taps the item, instead of selecting it. Null for items that can be selected.</summary>
    public Action? TapHandler { get; private set; }

    /// <summary>Makes an item react to taps although it belongs to another item and can't be selected.</summary>
    public void SetTapHandler(Action tapped)
    {
        TapHandler = tapped;
        Node.Get<PickBox>()!.Enabled = IsPickable = true;
    }

    public bool GetSelected() => _selected;

    public void SetSelected(bool selected)
    {
        _selected = selected;
        renderHelper.OnSetSelected(selected);
        foreach (var role in _roles) role.OnParentSetSelected(selected);
        uiHelper.RefreshStatus();
        uiHelper.ShowDetailsBar(selected);
        if (SceneController.instance!.sceneMode != SceneModes.Play) return;
        if (itemConf!.sceneItemInfo.isMovable) SceneController.instance.particlesHelper.ShowRestrictedArea(RestrictedAreaSeconds);
        uiHelper.ShowItemOptions(selected);
    }

    /// <summary>Called when the player starts to place the item in order to buy it.</summary>
    public void OnPlaceForPurchase() => wallHelper?.UpdateRender(updateNeighbour: true);

    public void OnItemDragStart()
    {
        roadHelper?.UpdateRender();
        wallHelper?.UpdateRender(updateNeighbour: true);
    }

    public void OnItemDragStop()
    {
        OnItemDragStart();
        wallHelper?.UpdateWallDirection(this, this);
    }

    /// <summary>Called when the item's new position is final.</summary>
    public void OnMoveToCellConfirmed()
    {
        foreach (var role in _roles) role.OnMoveToCellConfirmed();
    }

    /// <summary>Plays a sound of the item.</summary>
    /// <param name="targeted">If true, the sound comes from the item's position and replaces its current sound.</param>
    /// <param name="volume">From 0 to 1, before distance reduces it.</param>
    public void PlaySound(Items.ItemConf? soundAsset, bool targeted, bool skipRealTimeCheck = false, float volume = 1)
    {
        if (soundAsset is null || IsGone) return;
        SoundController.instance.PlaySoundAsset(soundAsset, targeted ? Node : null,
            isSceneSound: true, skipRealTimeCheck: skipRealTimeCheck, volume: volume);
    }
}
