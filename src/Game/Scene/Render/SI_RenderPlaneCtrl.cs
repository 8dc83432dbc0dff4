using Catalogue;

namespace Game;

/// <summary>
/// One layer of an item: a sheet of pictures, one of which is seen. Sheets with a speed play by themselves; on all others somebody
/// turns to the picture he wants, such as the piece of a wall.
/// </summary>
public sealed partial class SI_RenderPlaneCtrl : Component<Thing>
{
    /// <summary>It has played as often as it was told to.</summary>
    public Signal<RenderPlaneEvent> OnEvent;

    Look?[] _cells = [];
    string _url = "";
    int _frame, _lastFrame = -1, _loopCount, _maxLoop = -1;
    double _playStartTime = -1;
    SceneItemBaseCtrl? _parent;
    SI_RenderPlaneUpdater? _updater;

    public Items.SpriteInfo? spriteInfo { get; private set; }

    public AtlasInfo? atlasInfo { get; private set; }

    public SceneItemBaseCtrl? GetParent() => _parent.OrNull();

    public void SetParent(SceneItemBaseCtrl val)
    {
        _parent = val;
        Node.Name = val.instanceId;
    }

    public void SetSpriteInfo(Items.SpriteInfo info) => spriteInfo = info;

    /// <param name="url">Of the sheet: the name of a model, with its look and state.</param>
    public void SetUrl(string url)
    {
        if (url == _url || spriteInfo is null) return;
        (_url, _lastFrame) = (url, -1);
        _cells = new Look?[Math.Max(1, spriteInfo.totalCells)];
        RefreshFrame();
    }

    /// <summary>From the first picture, for ever. Without a speed it stands still, at the picture that was set.</summary>
    public void StartPlay(bool state)
    {
        if (state) (_loopCount, _maxLoop) = (0, -1);
        if (state && spriteInfo is { canAnimate: true }) (_frame, _lastFrame) = (0, -1);
        _playStartTime = state ? App.Clock.Time : -1;
        if (spriteInfo is { canAnimate: true }) _updater ??= Node.Attach(new SI_RenderPlaneUpdater(this));
        if (_updater is not null) _updater.Enabled = state && spriteInfo!.canAnimate;
        if (state) RefreshFrame();
    }

    public int GetFrame() => _frame;

    /// <summary>The next item to use it begins with the first picture.</summary>
    public void ForgetFrame() => (_frame, _lastFrame) = (0, -1);

    /// <summary>Nor does its last look stand in for the next one: nobody moves into a ruin.</summary>
    public void ForgetLook()
    {
        _url = "";
        Node.ForgetLook();
    }

    public void SetFrame(int val)
    {
        _frame = val;
        RefreshFrame();
    }

    public void RefreshFrame() => SetRenderFrame(_frame);

    /// <summary>Beyond the last picture it begins anew.</summary>
    public void SetRenderFrame(int frame)
    {
        if (_url == "" || frame < 0) return;
        int cell = frame % _cells.Length;
        if (cell == _lastFrame) return;
        (_frame, _lastFrame) = (cell, cell);
        Node.Look = _cells[cell] ??= AskFor(cell);
    }

    /// <summary>Looks like something else for so many seconds.</summary>
    public void ShowInstead(Look look, float seconds)
    {
        Node.Look = look;
        After(seconds, () =>
        {
            (Node.Sway, _lastFrame) = (default, -1);
            RefreshFrame();
        });
    }

    Look AskFor(int cell)
    {
        var look = App.Scene.Ask(_cells.Length == 1 ? _url : $"{_url}/{cell}");
        atlasInfo = AtlasManager.instance.GetTextureFromAtlas(spriteInfo!.atlasName, look);
        return look;
    }

    /// <param name="val">-1 for ever.</param>
    public void SetMaxLoop(int val) => _maxLoop = val;

    /// <param name="seconds">Later than now.</param>
    public void SetTimeOffset(float seconds)
    {
        if (_playStartTime >= 0) _playStartTime = App.Clock.Time + seconds;
    }

    /// <summary>Which picture it is time for follows from the start, so nothing is lost while nobody looks.</summary>
    internal void InternalUpdate()
    {
        if (_playStartTime < 0 || spriteInfo is not { } sheet) return;
        int frame = Math.Abs((int)((App.Clock.Time - _playStartTime) * sheet.fps * (GetParent()?.aiHelper.fpsScale ?? 1))) % _cells.Length;
        if (_maxLoop >= 0 && _loopCount >= _maxLoop)
        {
            _updater!.Enabled = false;
            OnEvent.Raise(RenderPlaneEvent.OnMaxLoop);
            return;
        }
        if (_maxLoop >= 0 && frame == _cells.Length - 1) _loopCount++;
        SetRenderFrame(frame);
    }
}

public enum RenderPlaneEvent { OnMaxLoop }

/// <summary>Runs only while its plane plays.</summary>
public sealed class SI_RenderPlaneUpdater(SI_RenderPlaneCtrl master) : Component<Thing>
{
    protected override void OnUpdate() => master.InternalUpdate();
}
