using Catalogue;

namespace Game;

public sealed partial class SceneItemBaseCtrl
{
    const float RestrictedAreaSeconds = 2;

    bool _selected;

    /// <summary>What a tap on it does, if it is nothing to be chosen.</summary>
    public Action? Tapped { get; private set; }

    /// <summary>It belongs to something else. From now on it can be tapped all the same.</summary>
    public void Answer(Action tapped)
    {
        Tapped = tapped;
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

    /// <summary>The player is about to buy it.</summary>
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

    /// <summary>It stays there, and whatever belongs to it follows.</summary>
    public void OnMoveToCellConfirmed()
    {
        foreach (var role in _roles) role.OnMoveToCellConfirmed();
    }

    /// <param name="targeted">It comes from here, in place of what is heard from here already.</param>
    public void PlaySound(Items.ItemConf? soundAsset, bool targeted, bool skipRealTimeCheck = false)
    {
        if (soundAsset is null || IsGone) return;
        if (targeted) SoundController.instance.StopSceneSound(Node);
        SoundController.instance.PlaySoundAsset(soundAsset, targeted ? Node : null,
            isSceneSound: true, skipRealTimeCheck: skipRealTimeCheck);
    }
}
