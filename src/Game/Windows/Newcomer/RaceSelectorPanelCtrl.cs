/*
 * Lists the items of the talent group and sends the chosen one to the server. SetOptions renders
 * the list; Choose is then called with a talent, and uses the action in the options to make the
 * edit. The list's Interactable flag doubles as the mark of a running request.
 */
using Catalogue;

namespace Game;

public sealed class RaceSelectorPanelOptions : WidgetItemOptions
{
    /// <summary>The change, which has a price.</summary>
    public Items.ItemConf? itemConf;

    public bool closeOnSelection;
    public Template<DataListItemCtrl>? buttonPrefab;

    /// <summary>What the guide asks; null for nothing.</summary>
    public string? message;
}

/// <summary>Offers the talents.</summary>
public sealed class RaceSelectorPanelCtrl : WidgetItemCtrl
{
    [Part] public Label Message;
    [Part] public DataListCtrl ButtonList;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not RaceSelectorPanelOptions own) return;
        (Message.Text, Message.Active) = (own.message ?? "", own.message is not null);
        ButtonList.RenderItems(new() { itemsList = Items.instance.GetGroup("PLAYER_RACES")?.items, componentPrefab = own.buttonPrefab });
    }

    public void Choose(Items.ItemConf race)
    {
        // Ignores a choice while a request is running, or if the options name no action.
        if (!ButtonList.Node.Interactable || GetOptions<RaceSelectorPanelOptions>() is not { itemConf: { } action } own) return;
        ButtonList.Node.Interactable = false;
        User.Edit(action, "", race.name, reply =>
        {
            // The panel may be gone when the reply arrives.
            if (IsGone) return;
            ButtonList.Node.Interactable = true;
            // After a refusal the panel stays open, so that the player can choose again.
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json, "err");
            else if (own.closeOnSelection) Close();
        });
    }
}
