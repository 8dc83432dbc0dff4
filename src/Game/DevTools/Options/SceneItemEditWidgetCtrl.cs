using Catalogue;

namespace Game;

/// <summary>Shows the server's record of an item in the hood. Developers can edit or delete it.</summary>
public sealed class SceneItemEditWidgetCtrl : SceneItemWidgetCtrl
{
    SceneItemBaseCtrl? _parent;

    [Part] public Field InstanceId, InstanceDataJson;
    [Part] public Button SubmitButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemWidgetOptions { parent: { } parent }) return;
        _parent = parent;
        (InstanceId.Text, InstanceDataJson.Text) = (parent.instanceId, parent.data.ToString());
    }

    public void OnClickSaveButton()
    {
        if (Json.Parse(InstanceDataJson.Text) is { IsObject: true } record) Send(new() { ["d"] = record });
        else UIController.instance!.ShowError("Save Failed");
    }

    public void OnClickDeleteButton() =>
        UIController.instance!.Confirm("Delete", "Are you sure you want to DELETE this scene Item?", ["Cancel", "DELETE"], answer =>
        {
            if (answer == 1 && this.IsAlive()) Send(new() { ["isdel"] = 1 });
        }, ends: true);

    /// <summary>Sends an edit to the server, and reloads the hood afterwards, because the change can affect other items.</summary>
    void Send(Json edit)
    {
        if (_parent.OrNull() is not { } item) return;
        SubmitButton.Interactable = false;
        (edit[HoodAction.Code], edit["id"]) = (HoodAction.Edit, InstanceId.Text);
        item.ioHelper.DoAction(edit, reply =>
        {
            UIController.instance?.Flier(reply.IsAccepted ? "Save Success" : "Save Failed", noQueue: true);
            if (this.IsAlive()) SubmitButton.Interactable = true;
            if (reply.IsAccepted) SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
        }, isInstantApi: true);
    }
}
