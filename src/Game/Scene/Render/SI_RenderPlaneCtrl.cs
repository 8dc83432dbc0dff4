using Catalogue;

namespace Game;

/// <summary>
/// A layer of an item that shows one picture of a sprite sheet. If the sheet has a speed, its pictures are played
/// automatically. Otherwise, the picture is selected by other code, for example the right piece of a wall.
/// </summary>
public sealed partial class SI_RenderPlaneCtrl : Component<Thing>
{
    /// <summary>Raised when the animation has been repeated as often as requested.</summary>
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

    /// <param name="url">Name of the sheet: a model with its look and state.</param>
    public void SetUrl(string url)
    {
        if (url == _url || spriteInfo is null) return;
        (_url, _lastFrame) = (url, -1);
        _cells = new Look?[Math.Max(1, spriteInfo.totalCells)];
        RefreshFrame();
    }

    /// <summary>
    /// Starts or stops the animation. It begins with the first picture and
    /// has no limit. If the sheet has no speed, the current picture remains.
    /// </summary>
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

    /// <summary>Resets the picture for the next item that uses this object.</summary>
    public void ForgetFrame() => (_frame, _lastFrame) = (0, -1);

    /// <summary>Removes the look. Otherwise, a ruin would be shown until the pictures of the next item are ready.</summary>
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

    /// <summary>Shows a picture. Numbers after the last picture start again from the first one.</summary>
    public void SetRenderFrame(int frame)
    {
        if (_url == "" || frame < 0) return;
        int cell = frame % _cells.Length;
        if (cell == _lastFrame) return;
        (_frame, _lastFrame) = (cell, cell);
        Node.Look = _cells[cell] ??= AskFor(cell);
    }

    /// <summary>Shows another look for a limited time.</summary>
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

    /// <param name="val">Maximum number of repetitions; -1 for no limit.</param>
    public void SetMaxLoop(int val) => _maxLoop = val;

    /// <param name="seconds">Delay in seconds before the animation starts.</param>
    public void SetTimeOffset(float seconds)
    {
        if (_playStartTime >= 0) _playStartTime = App.Clock.Time + seconds;
    }

    /// <summary>
    /// Shows the picture for the current time. It is calculated from the start
    /// time, so that the animation continues while the item is not visible.
    /// </summary>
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

/// <summary>Updates a layer. Only active while its animation is playing.</summary>
public sealed class SI_RenderPlaneUpdater(SI_RenderPlaneCtrl master) : Component<Thing>
{
    protected override void OnUpdate() => master.InternalUpdate();
}
