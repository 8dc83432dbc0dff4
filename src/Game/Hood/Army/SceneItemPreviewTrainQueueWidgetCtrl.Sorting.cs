namespace Game;

/// <summary>
/// Sorting of the training queue. A long press on an entry starts to drag it. The new order is sent when the player confirms it.
/// </summary>
public sealed partial class SceneItemPreviewTrainQueueWidgetCtrl
{
    /// <summary>
    /// Seconds after which a press starts dragging, and maximum movement of the finger during this time, in interface units.
    /// </summary>
    const float LongPress = 0.3f, MaxPressMovement = 3;

    /// <summary>Distance from one entry to the next, in interface units.</summary>
    const float Step = 52 + 9;

    /// <summary>Seconds in which the movable entries blink once, and their minimum opacity.</summary>
    const float Blink = 0.9f, MinBlinkOpacity = 0.55f;

    /// <summary>
    /// Width of the areas at both ends where dragging scrolls the queue,
    /// in interface units, and scroll speed in interface units per second.
    /// </summary>
    const float ScrollZoneWidth = 30, ScrollSpeed = 240;

    readonly List<int> _order = [];
    QueueCellCtrl? _pressed;
    double _pressedAt;
    long _reOrderStartTime;
    bool _isDragging, _isAsking;

    /// <summary>True if the queue has at least two entries.</summary>
    public bool CanBeSorted => Entries is { Count: > 1 };

    /// <summary>Starts or ends sorting. During sorting, the strip also contains the entry in training.</summary>
    public void EnableModeReorderTrainingQueue(bool enabled)
    {
        if (enabled == Training.isActiveReOrderMode || enabled && !CanBeSorted) return;
        if (enabled)
        {
            Training.ProcessNow();
            Render();
            if (!CanBeSorted) return;
            _reOrderStartTime = (long)User.instance.Now();
            _order.Clear();
            _order.AddRange(Enumerable.Range(0, _cells.Count));
            foreach (var cell in _cells) cell.Node.Active = true;
            Bar.ShowEmpty("Drag them into order");
            (Bar.SpeedUp.Node.Active, Bar.SpeedUp.Node.Visible) = (true, false); // keeps its space for the buttons that end sorting
            SoundController.instance.Play("select_unit");
        }
        Training.isActiveReOrderMode = enabled;
        Bar.View.IsHeld = enabled;
        ConfirmPanel.Active = enabled;
        if (enabled) UpdateCurrentTrainingItem();
        else
        {
            Drop();
            for (int i = 0; i < _cells.Count; i++) (_cells[i].Node.Index, _cells[i].Node.Alpha) = (i, 1);
            Render();
        }
    }

    public void OnClickConfirmReorderTrainingQueue()
    {
        if (_parent.OrNull() is not { } building || _order.SequenceEqual(Enumerable.Range(0, _order.Count)))
        {
            EnableModeReorderTrainingQueue(false);
            return;
        }
        (_isAsking, ConfirmPanel.Active) = (true, false);
        SceneController.instance!.ioHelper.ReorderTrainingQueue(building, _order, _reOrderStartTime, reply =>
        {
            if (!reply.IsAccepted) UIController.instance!.ShowError("The line stays as it was");
            _isAsking = false;
            if (this.IsAlive()) EnableModeReorderTrainingQueue(false);
            else Training.isActiveReOrderMode = false;
        });
    }

    public void OnClickCancelReorderTrainingQueue() => EnableModeReorderTrainingQueue(false);

    protected override void OnUpdate()
    {
        if (ConfirmPanel.Active) ShowMovable();
        if (_pressed is null) return;
        bool isSorting = Training.isActiveReOrderMode, isStill = App.Pointer.Dragged.Length() <= MaxPressMovement;
        if (!App.Pointer.IsDown || !_pressed.IsAlive() || _isAsking) Drop();
        else if (_isDragging) Drag(_pressed);
        else if (!isSorting && !isStill) _pressed = null; // the player scrolls the strip
        else if (isSorting ? !isStill : App.Clock.RealTime - _pressedAt >= LongPress)
        {
            EnableModeReorderTrainingQueue(true);
            _isDragging = Training.isActiveReOrderMode;
            if (!_isDragging) _pressed = null;
        }
    }

    protected override void OnDestroy()
    {
        if (SceneController.instance is { } scene && ConfirmPanel.Active && !_isAsking) scene.trainingHelper.isActiveReOrderMode = false;
    }

    /// <summary>Lets all entries blink, except the dragged one.</summary>
    void ShowMovable()
    {
        float wave = (1 + MathF.Cos((float)(App.Clock.RealTime % Blink) / Blink * MathF.Tau)) / 2;
        foreach (var cell in _cells) cell.Node.Alpha = _isDragging && cell == _pressed ? 1 : MinBlinkOpacity + (1 - MinBlinkOpacity) * wave;
    }

    QueueCellCtrl MakeCell()
    {
        var cell = Templates.QueueCell.Create(Bar.Cells);
        cell.Node.Press += pointer =>
        {
            (_pressed, _pressedAt) = (cell, App.Clock.RealTime);
            pointer.Pass(); // the same press can scroll the strip
        };
        cell.Node.Click += () =>
        {
            if (Entries?[_cells.IndexOf(cell)] is { } entry) ShowOptions(entry);
        };
        return cell;
    }

    /// <summary>Moves the dragged entry with the pointer, and shifts the others out of its way.</summary>
    void Drag(QueueCellCtrl cell)
    {
        ScrollAtEdge();
        var row = Bar.Cells;
        float start = row.Area.X + row.Pad.Left, at = App.Pointer.In(row).X - start;
        int from = cell.Node.Index, to = Math.Clamp((int)MathF.Floor(at / Step), 0, _cells.Count - 1);
        if (from != to)
        {
            int way = Math.Sign(to - from);
            for (int i = from + way; i != to + way; i += way) Shift((Box)row.Children[i], way * Step);
            cell.Node.Index = to;
            int moved = _order[from];
            _order.RemoveAt(from);
            _order.Insert(to, moved);
            SoundController.instance.Play("tab_click");
        }
        cell.Node.Offset = new(at - (to + 0.5f) * Step, 7);
        cell.Node.Scale = new(1.15f, 1.15f, 1);
    }

    void ScrollAtEdge()
    {
        var view = Bar.View;
        float x = App.Pointer.In(view).X, way = x < view.Area.X + ScrollZoneWidth ? -1 : x > view.Area.Right - ScrollZoneWidth ? 1 : 0;
        if (way != 0 && view.End > 0) view.At = Math.Clamp(view.At + way * ScrollSpeed * App.Clock.RealDelta, 0, view.End);
    }

    static void Shift(Box cell, float from) => cell.Tween(from, 0, 0.15f, x => cell.Offset = new(x, 0), Ease.CubicOut).InRealTime();

    void Drop()
    {
        if (_isDragging && _pressed.OrNull() is { } cell)
        {
            var from = cell.Node.Offset;
            cell.Node.Scale = Vector3.One;
            cell.Node.Tween(1, 0, 0.15f, part => cell.Node.Offset = from * part, Ease.CubicOut).InRealTime();
        }
        (_pressed, _isDragging) = (null, false);
    }
}
