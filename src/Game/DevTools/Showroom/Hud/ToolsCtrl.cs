/*
 * Shows the tools while the builder has a building chosen, and passes clicks on to that builder;
 * until Use is called, there is none and clicks do nothing.
 */
namespace Game;

/// <summary>What can be done with the building that has been chosen.</summary>
public sealed class ToolsCtrl : Component<Box>
{
    [Part] public Button Upgrade;

    BuildCtrl? _builder;

    public void Use(BuildCtrl builder)
    {
        _builder = builder;
        builder.Picked += Show;
        Show(builder.Building);
    }

    public void OnClickMove() => _builder?.Move();

    public void OnClickUpgrade()
    {
        _builder?.Upgrade();
        // An upgrade can reach level 10, where Houses.Next gives null and the button has to go
        // dead.
        Show(_builder?.Building);
    }

    public void OnClickRemove() => _builder?.Demolish();

    void Show(BuildingCtrl? building)
    {
        Node.Active = building is not null;
        Upgrade.Interactable = building is not null && Houses.Next(building.Look) is not null;
    }
}
