using Catalogue;

namespace Game;

/// <summary>The crew that guards it.</summary>
public sealed partial class SI_AssignmentHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Of the room that the building has for them.</summary>
    public int GetTotalAssignedSpaceUsed()
    {
        int used = 0;
        if (parent.data["as"] is { IsObject: true } crew)
            foreach (string unit in crew.Keys) used += Util.GetInt(crew, [unit]) * ((int.TryParse(unit, out int id) ? Items.instance.GetItem(id)?.sceneItemInfo.assignSpace ?? 0 : 0));
        return used;
    }
}
