using Catalogue;

namespace Game;

public sealed class RaceSelectorPanelOptions : WidgetItemOptions
{
    /// <summary>Action that changes the talent, with its price.</summary>
    public Items.ItemConf? itemConf;

    public bool closeOnSelection;
    public Template<DataListItemCtrl>? buttonPrefab;

    /// <summary>The question to a new player. Null to omit it.</summary>
    public string? message;
}

/// <summary>List of talents to choose from.</summary>
public sealed class RaceSelectorPanelCtrl : WidgetItemCtrl
{
    [Part] public Label Message;
    [Part] public DataListCtrl ButtonList;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not RaceSelectorPanelOptions own) return;
        (Message.Text, Message.Active) = (own.message ?? "", own.message is not null);
        if (own.message is null) (Node.Frame, Node.Pad) = (null, default); // without a question, no speech bubble is needed
        Render(own);
    }

    /// <summary>Chooses a talent. The first choice is free. Later changes have a price and need confirmation.</summary>
    public void Choose(Items.ItemConf race)
    {
        if (!ButtonList.Node.Interactable || User.IsEditing || GetOptions<RaceSelectorPanelOptions>() is not { itemConf: { } action } own
            || race.name == User.instance.info.race) return;
        if (User.instance.info.race == "") Send(race, action, own);
        else UIController.instance?.ConfirmPrice("New Talent", $"Do you want to be a <b>{race.locale.name}</b>?",
            User.GetEditPrice(action), () => { if (!IsGone) Send(race, action, own); });
    }

    void Render(RaceSelectorPanelOptions own) =>
        ButtonList.RenderItems(new() { itemsList = Items.instance.GetGroup("PLAYER_RACES")?.items, componentPrefab = own.buttonPrefab });

    void Send(Items.ItemConf race, Items.ItemConf action, RaceSelectorPanelOptions own)
    {
        ButtonList.Node.Interactable = false;
        User.Edit(action, "", race.name, reply =>
        {
            if (IsGone) return;
            ButtonList.Node.Interactable = true;
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
            else if (own.closeOnSelection) Close();
            else
            {
                Render(own);
                SoundController.instance.Play("gf_nice");
            }
        });
    }
}
