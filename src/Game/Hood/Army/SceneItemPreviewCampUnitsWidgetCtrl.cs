/*
 * Lists a camp's units in reusable rows and lets the player mark free ones, confirm, and send the
 * dismissals to the server. Clicks only raise counts in a shared dictionary, and one render method
 * derives rows, totals and buttons from it and the camp's current data. Confirming sends one
 * action for each marked kind. The reply to the last one clears the marks through the same method
 * as the cancel button. A waiting flag blocks new marks and camp redraws in between.
 */
using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>The units in a camp. The player marks units to dismiss, and confirms all of them together.</summary>
public sealed class SceneItemPreviewCampUnitsWidgetCtrl : SceneItemWidgetCtrl
{
    /// <summary>Height of a row, and maximum height of the list, in interface units. A longer list scrolls.</summary>
    const float RowHeight = 94, MostHeight = 296;

    const int Columns = 3;

    readonly List<SceneItemPreviewCampUnitsWidgetItemCtrl> _rows = [];
    /// <summary>
    /// Maps a unit's item id to the number marked. A stored count is at least 1, because marks only
    /// add, and clearing empties the whole dictionary.
    /// </summary>
    readonly Dictionary<int, int> _removedList = [];
    SceneItemBaseCtrl? _parent;
    bool _waitingForServerUpdate;

    [Part] public Box List, RemoveUnitButtonPanel;
    [Part] public Scroll View;
    [Part] public Label Info, Space, Empty, RemovedUnitsInfo;

    Json? Units => _parent.OrNull() is { } camp ? SceneController.instance!.unitsHelper.GetInstanceUnits(camp.instanceId) : null;

    ClassTypes Kind => _parent!.itemConf!.sceneItemInfo.classType;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // Options without a parent leave the previous camp and its rows in place.
        if (options is not SceneItemWidgetOptions { parent: { } parent }) return;
        _parent = parent;
        Render();
    }

    /// <summary>Marks a unit for dismissal. Nothing is sent before the player confirms.</summary>
    public void OnClickItemCloseButtom(Items.ItemConf unit)
    {
        // A mark counts only while fewer units are marked than are free. With 3 free, the third
        // click is accepted and the fourth does nothing.
        if (_waitingForServerUpdate) UIController.instance!.ShowError("Connecting to server... please wait");
        else if (Camp.Free(Units, unit.itemId) is var free && _removedList.GetValueOrDefault(unit.itemId) < free)
        {
            _removedList[unit.itemId] = _removedList.GetValueOrDefault(unit.itemId) + 1;
            Render();
        }
    }

    public void OnClickConfirmButton()
    {
        var leaving = _removedList.Select(static one => $"{one.Value} {Items.instance.GetItem(one.Key)!.locale.name}");
        UIController.instance!.Confirm("Confirm", $"Remove the following units from camp?\n<b>{string.Join('\n', leaving)}</b>",
            ["Cancel", "Yes, Continue"], answer =>
        {
            // The answer is an index into the button list, so 1 is "Yes, Continue". The widget or
            // the camp can be gone by the time the player answers.
            if (answer == 1 && this.IsAlive() && _parent.IsAlive()) Dismiss(_parent);
        }, ends: true);
    }

    /// <summary>
    /// Also runs as the completion step of Dismiss, so it must reset the waiting flag as well as
    /// the marks.
    /// </summary>
    public void OnClickCancelButton()
    {
        _waitingForServerUpdate = false;
        _removedList.Clear();
        Render();
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is not { } scene) return;
        scene.unitsHelper.OnCampUnitsUpdate += OnCampUpdate;
        scene.researchHelper.OnResearchUpdate += _ => Render();
    }

    void OnCampUpdate(string instanceId)
    {
        // Updates that arrive while waiting are skipped; the render after the last reply catches
        // up.
        if (instanceId == _parent?.instanceId && !_waitingForServerUpdate) Render();
    }

    void Dismiss(SceneItemBaseCtrl camp)
    {
        _waitingForServerUpdate = true;
        // Counts down so that only the last action carries the callback: with three kinds it is 2,
        // 1, 0.
        int left = _removedList.Count;
        foreach (var (unit, count) in _removedList)
        {
            left--;
            Json action = new()
            {
                [HoodAction.Code] = HoodAction.Dismiss,
                ["iid"] = unit.ToString(CultureInfo.InvariantCulture), ["rc"] = count.ToString(CultureInfo.InvariantCulture)
            };
            camp.ioHelper.DoAction(action, left > 0 ? null : _ => { if (this.IsAlive()) OnClickCancelButton(); }, isInstantApi: true);
        }
        Render(); // prevents a second request for the same units
    }

    void Render()
    {
        if (_parent.OrNull() is not { } camp) return;
        bool isMercCamp = Kind is ClassTypes.MercCamp or ClassTypes.Gang;
        List<(Items.ItemConf Unit, string Count, bool CanLeave)> rows = [];
        int free = 0, working = 0, space = 0;
        foreach (var unit in isMercCamp ? SC_UnitsHelper.GetListed("TRAIN_LIST", "MERC_LIST") : SC_UnitsHelper.GetAssignableUnits())
        {
            // The camp can lose units after they were marked, so the marks are capped: 5 marked
            // with 3 free gives x0, not x-2.
            int assigned = Camp.Assigned(Units, unit.itemId), all = Camp.Free(Units, unit.itemId),
                leaving = Math.Min(_removedList.GetValueOrDefault(unit.itemId), all);
            // Inserting after the rows that can't leave puts assigned units ahead of the removable
            // ones and keeps the list order within each group.
            if (assigned > 0)
                rows.Insert(rows.Count(static row => !row.CanLeave), (unit, $"<color=#B9F59A>+{Texts.Number(assigned)}</color>", false));
            // The row keeps its place when all of its units are marked.
            if (all > 0) rows.Add((unit, $"x{Texts.Number(all - leaving)}", Kind != ClassTypes.BossCamp));
            (free, working, space) = (free + all - leaving, working + assigned,
                space + (assigned + all - leaving) * unit.sceneItemInfo.unitSpace);
        }
        // Existing rows are refilled by position, so a row can show a different unit after each
        // render.
        for (int i = 0; i < rows.Count; i++)
        {
            if (i == _rows.Count) _rows.Add(MakeRow());
            _rows[i].Show(rows[i].Unit, rows[i].Count, rows[i].CanLeave);
            _rows[i].Node.Clickable = rows[i].CanLeave;
        }
        // Runs backwards so that removing a row doesn't shift the indexes still to be visited.
        for (int i = _rows.Count - 1; i >= rows.Count; i--)
        {
            _rows[i].Node.Destroy();
            _rows.RemoveAt(i);
        }

        int room = camp.itemConf!.sceneItemInfo.campCapacity, marked = _removedList.Values.Sum();
        Info.Text = Kind switch
        {
            ClassTypes.Gang => "From your gang",
            ClassTypes.MercCamp => $"Available Mercs {free}",
            ClassTypes.BossCamp => $"Available Bosses {free}\nAssigned Bosses {working}",
            _ => $"Available Thugs {free}\nAssigned Thugs {working}",
        };
        Space.Text = $"{space}/{room}";
        // A camp that is exactly full also gets the warning colour.
        Space.Color = space < room ? Color.White : Styles.Missing;
        (Empty.Active, View.Active) = (rows.Count == 0, rows.Count > 0);
        // Rounds up to whole lines: 7 rows make 3 lines and a height of 286, while 10 rows make 4
        // lines, 380, cut to 296.
        View.Height = Math.Min((rows.Count + Columns - 1) / Columns * RowHeight + 4, MostHeight);
        RemoveUnitButtonPanel.Active = marked > 0 && !_waitingForServerUpdate;
        RemovedUnitsInfo.Text = marked == 1 ? "Remove <b>1</b> Unit?" : $"Remove <b>{marked}</b> Units?";
    }

    SceneItemPreviewCampUnitsWidgetItemCtrl MakeRow()
    {
        var row = Templates.SceneItemPreviewCampUnitsWidgetItem.Create(List);
        row.Node.Click += Mark;
        row.Node.Hold += _ => Mark();
        return row;

        void Mark()
        {
            // Reads the unit at click time, because the row may have been refilled since its
            // handlers were attached.
            if (row is { HasCloseButton: true, Unit: { } unit }) OnClickItemCloseButtom(unit);
        }
    }
}
