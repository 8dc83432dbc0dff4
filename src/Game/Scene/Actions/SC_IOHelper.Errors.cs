using Catalogue;

namespace Game;

public sealed partial class SC_IOHelper
{
    static readonly Dictionary<string, string> Messages = new()
    {
        ["rrnr"] = "Workshop Not Ready",
        ["rrna"] = "Research Not Active",
        ["invp"] = "Invalid Scene Item Position",
        ["invpall"] = "Invalid Scene Items Position",
        ["nowalls"] = "No walls are selected!",
        ["nmlbld"] = "Not marked as building state",
        ["rra"] = "Research already active",
        ["trspcf"] = "Not Enough Space Available In The Camp For SpeedUp",
        ["rmub"] = "Boss Units can't be removed",
        ["bldalrd"] = "Build Was Already Completed",
        ["asunf"] = "Assign Unit Not Available",
        ["bldtrne"] = "Training queue not empty",
        ["trrqtrcinv"] = "Training center Invalid",
        ["aspnf"] = "Not Enough Assign Space!",
        ["dbrql"] = "Required Level Not Reached!",
        ["rqmml"] = "Required Job Not Mastered Yet!",
        ["dbrqi"] = "Required Item Not Available",
        ["dbur"] = "Resource Requirements Not Satisfied",
        ["invrs"] = "Invalid Research",
        ["rmuas"] = "No Units in the camp to remove",
        ["dbmaxc"] = "Already At Max Count",
        ["rqmdic"] = "Required Job Not Done Yet!",
        ["bldbc"] = "Building State Not Complete",
        ["rnrc"] = "Not a Workshop",
        ["uasunf"] = "UnAssign Unit Not Available",
        ["bldrra"] = "Research currently Active",
        ["bldst"] = "Building State Not Finished",
        ["dbue_ukc"] = "Your Cashflow is Low!\n BUILD more businesses or UPGRADE existing ones to increase your Income!",
        ["trntrc"] = "Not Training Center",
        ["rrqrcml"] = "Workshop Level Not Enough",
        ["rrqrcinv"] = "Workshop Invalid",
        ["rchna"] = "Research Time Already Completed",
        ["trspqnf"] = "Training Queue Not Found For SpeedUp",
        ["rchnf"] = "Research Not Found",
        ["msdbrql"] = "Mission Set - Level Required",
        ["dbmaxcu"] = "Already have max number of units",
        ["trqlinf"] = "Training Queue Item Not Found",
        ["trqspr"] = "Not Enough Training Queue Space",
        ["trbnr"] = "Training Building Not Ready",
        ["msrqmsml"] = "Mission Set - Other Mission Set Mastery Required",
        ["trspqe"] = "Training Queue Is Empty For SpeedUp",
        ["bldsnf"] = "Not In Building State Any More",
    };

    /// <summary>Why the server has refused what was done to an item, or to several at once. Nothing for a code that nobody knows.</summary>
    public void ShowErrorMessage(Json answer, SceneItemBaseCtrl? item)
    {
        string code = answer["err"]?.Text ?? "", name = item?.itemConf!.locale.name ?? "";
        if (code is "invp" or "invpall") CheckAndShowValidationErrorInstances(answer);
        switch (code is "dbue" or "trspdbue" ? answer["errp"]?.Text : null)
        {
            case "bc": FinishExisitingBuilding(callback: null); return;
            case "mcu": UIController.instance?.ShowNeedMoreMobRecruits(); return;
            case "sc": UIController.instance?.TellNoDiamonds(); return;
        }
        string? message = code switch
        {
            "asulas" => $"Unit Type Not Assignable On '{name}'",
            "trrqtrcml" => $"Need Higher Level {name}",
            "dbue" => answer["errp"]?.Text is { } lacking ? $"Not enough {NameOf(lacking)}!" : "Not enough Resources!",
            "trspdbue" => answer["errp"]?.Text is { } lacking ? $"Not enough {NameOf(lacking)} For SpeedUp!"
                : "Not enough Resources for SpeedUp",
            "dbsur" => Items.instance.GetItem(Util.GetInt(answer, ["erri"])) is { } needed
                ? $"Not enough {needed.locale.name} (Level {needed.masteryLevel + 1})" : "Required Item Not Found!",
            _ => Messages.GetValueOrDefault(code),
        };
        if (message is not null) UIController.instance?.Refuse(message);
    }

    /// <summary>What the server does not want to have elsewhere goes back to where it was.</summary>
    public void CheckAndShowValidationErrorInstances(Json answer)
    {
        Dictionary<SceneItemBaseCtrl, Vector3> places = [];
        foreach (string id in answer["errvp"]?.Keys ?? [])
        {
            if (parent.itemsHelper.GetSceneItem(id) is { } item && answer["errvp"]![id] is { } place
                && place["x"]?.Number is { } x && place["z"]?.Number is { } z)
                places[item] = new((float)x, 0, (float)z);
        }
        if (places.Count == 0) return;
        parent.eventsHelper.SetSelectedItem(null); // one that is carried would be saved where it hangs
        parent.eventsHelper.PutBack(places);
        parent.eventsHelper.SetSelectedItem(places.Keys.Last());
    }

    static string NameOf(string property) => Items.instance.GetPropertyName(property, isMultiName: true);
}
