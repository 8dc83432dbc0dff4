using Catalogue;

namespace Game;

public sealed partial class SC_IOHelper
{
    /// <summary>Tells the player why the server refused an action. Shows nothing if the error code is unknown.</summary>
    /// <param name="answer">Response of the server with the error code.</param>
    /// <param name="item">The item concerned; null for an action without an item.</param>
    public void ShowErrorMessage(Json answer, SceneItemBaseCtrl? item)
    {
        string code = answer[Refused.Code]?.Text ?? "", name = item?.itemConf!.locale.name ?? "";
        if (code is Refused.NoRoom or Refused.NoRoomForAll) CheckAndShowValidationErrorInstances(answer);
        switch (code is Refused.CannotPay or "trspdbue" ? answer[Refused.Property]?.Text : null)
        {
            case Stat.BuildersBusy: FinishExisitingBuilding(callback: null); return;
            case Stat.RecruitsUsed: UIController.instance?.ShowNeedMoreMobRecruits(); return;
            case Stat.SpecialCash: UIController.instance?.ShowNotEnoughDiamonds(); return;
        }
        string? message = code switch
        {
            Refused.WrongGuard => $"Unit Type Not Assignable On '{name}'",
            Refused.TrainingCentreTooLow => $"Need Higher Level {name}",
            Refused.CannotPay => answer[Refused.Property]?.Text is { } lacking ? $"Not enough {NameOf(lacking)}!" : "Not enough Resources!",
            "trspdbue" => answer[Refused.Property]?.Text is { } lacking ? $"Not enough {NameOf(lacking)} For SpeedUp!"
                : "Not enough Resources for SpeedUp",
            Refused.ResearchMissing => Items.instance.GetItem(Util.GetInt(answer, [Refused.Item])) is { } needed
                ? $"Not enough {needed.locale.name} (Level {needed.masteryLevel + 1})" : "Required Item Not Found!",
            Refused.LevelTooLow => "Required Level Not Reached!",
            _ => IOErrors.Find(code),
        };
        if (message is not null) UIController.instance?.ShowError(message);
        UIController.instance?.ExplainMoney(code == Refused.WagesTooHigh ? Stat.Upkeep
            : code == Refused.CannotPay ? answer[Refused.Property]?.Text : null);
    }

    /// <summary>If the server rejects new positions of items, moves these items back to the positions given in its response.</summary>
    public void CheckAndShowValidationErrorInstances(Json answer)
    {
        Dictionary<SceneItemBaseCtrl, Vector3> places = [];
        foreach (string id in answer[Refused.Places]?.Keys ?? [])
        {
            if (parent.itemsHelper.GetSceneItem(id) is { } item && answer[Refused.Places]![id] is { } place
                && place["x"]?.Number is { } x && place["z"]?.Number is { } z)
                places[item] = new((float)x, 0, (float)z);
        }
        if (places.Count == 0) return;
        parent.eventsHelper.SetSelectedItem(null); // ends a drag, which would otherwise move and save the item again
        parent.eventsHelper.PutBack(places);
        parent.eventsHelper.SetSelectedItem(places.Keys.Last());
    }

    static string NameOf(string property) => Items.instance.GetPropertyName(property, isMultiName: true);
}
