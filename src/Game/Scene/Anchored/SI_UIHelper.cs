namespace Game;

/// <summary>The pieces of interface that belong to one item. Whoever wants one asks here, and never makes it himself.</summary>
public sealed partial class SI_UIHelper(SceneItemBaseCtrl item)
{
    readonly List<SIC_UIComponentBaseCtrl> _canvasUIInstances = [];
    SIC_BuildProgressBarCtrl? _buildProgressBar_SIC;
    SIS_EnergyBarCtrl? _energyBar;
    StreetTalkCtrl? _characterMessage;

    public void ShowBuildProgressBar(bool show)
    {
        Switch(ref _buildProgressBar_SIC, show, Templates.SIC_BuildProgressBar);
        _buildProgressBar_SIC?.SetProgress();
    }

    /// <summary>How much it can still take, from now on.</summary>
    public void ShowEnergyBar()
    {
        Switch(ref _energyBar, true, Templates.SIS_EnergyBar);
        _energyBar!.Show();
    }

    public void ShowEnergyBoostEffect() => _energyBar.OrNull()?.ShowEnergyBoostEffect();

    public void HideEnergyBar() => Switch(ref _energyBar, false, Templates.SIS_EnergyBar);

    /// <summary>He says it, in place of what he has said before.</summary>
    public void ShowCharacterMessage(string words)
    {
        _characterMessage.OrNull()?.Node.Destroy();
        if (item.renderHelper.Thing is { } speaker) _characterMessage = SceneController.instance!.uiHelper.Say(speaker, words);
    }

    /// <summary>What can be done with the item.</summary>
    public void ShowItemOptions(bool show)
    {
        var events = SceneController.instance!.eventsHelper;
        bool isPlaced = events.buyItem is { } placed && placed == events.selectedItem; // it has a bar of its own
        if (SceneController.instance.sceneMode == SceneModes.BaseEdit) return; // the editor has buttons of its own
        if (show && !isPlaced) UIController.instance?.ShowSceneItemOptionsWindow(item);
        // else it shows the next one
        else if (isPlaced || events.selectedItem is not { } next || next == item) SceneItemOptionsWindowCtrl.instance?.Close();
    }

    /// <summary>The item stands elsewhere.</summary>
    public void OnMoveToCell()
    {
        foreach (var part in _canvasUIInstances) if (part.IsAlive()) part.RePosition();
    }

    public void OnDestroy()
    {
        foreach (var part in _canvasUIInstances) if (part.IsAlive()) part.Close();
        _canvasUIInstances.Clear();
        _characterMessage.OrNull()?.Node.Destroy();
    }

    /// <summary>Makes what is wanted and not there yet, and closes what is not wanted any more.</summary>
    void Switch<T>(ref T? slot, bool show, Template<T> template) where T : SIC_UIComponentBaseCtrl
    {
        if (!show) slot.OrNull()?.Close();
        slot = show ? slot.OrNull() ?? Create(template) : null;
    }

    T Create<T>(Template<T> template) where T : SIC_UIComponentBaseCtrl
    {
        _canvasUIInstances.RemoveAll(static part => !part.IsAlive());
        var made = SceneController.instance!.uiHelper.Create(template, item);
        _canvasUIInstances.Add(made);
        return made;
    }
}
