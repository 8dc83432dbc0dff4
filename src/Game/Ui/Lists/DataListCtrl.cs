namespace Game;

/// <summary>
/// Shows a list of elements, each as a copy of one template. Rows are reused: if a list becomes shorter, the remaining rows
/// are hidden. For thousands of rows of equal height, use <see cref="ScrollList"/>, which only creates the visible ones.
/// </summary>
public sealed class DataListCtrl : Component<Box>
{
    /// <summary>Seconds between two rows if they are created one after the other.</summary>
    const float RowGap = 0.05f;

    readonly List<DataListItemCtrl> _instances = [];
    readonly List<Box> _seperators = [];
    readonly List<Action> _renderingFinishCallbacks = [];
    DataListOptions? _options;
    Routine? _lastRender;

    /// <summary>Raised when all rows have been created.</summary>
    public Signal OnRenderItemsComplete;

    /// <summary>Called once after the next rendering, before the callbacks of <see cref="WaitTillRenderingFinish"/>.</summary>
    public Action? nextRenderingFinishCallback;

    public bool isRendering { get; private set; }

    public DataListOptions? GetOptions() => _options;

    public int GetItemsCount() => _options?.Elements.Count ?? 0;

    public IReadOnlyList<DataListItemCtrl> GetInstances() => _instances;

    public DataListItemCtrl? GetInstance(int index) => index >= 0 && index < _instances.Count ? _instances[index] : null;

    /// <summary>Calls back when the current rendering has finished, or immediately if there is none.</summary>
    public void WaitTillRenderingFinish(Action callback)
    {
        if (isRendering) _renderingFinishCallbacks.Add(callback);
        else callback();
    }

    /// <param name="renderStartOffset">Index of the first row to fill. Earlier rows
    /// stay unchanged, for example when a long list receives another page.</param>
    public void RenderItems(DataListOptions options, int renderStartOffset = 0)
    {
        if (IsGone) return;
        _options = options;
        _lastRender?.Stop();
        // The list itself can't run the routine while it is hidden.
        _lastRender = (Main.instance ?? (Component)this).Run(Render(options, renderStartOffset));
    }

    IEnumerator<Wait> Render(DataListOptions options, int index)
    {
        isRendering = true;
        var elements = options.Elements;
        for (; index < elements.Count && (options.truncate == -1 || index <= options.truncate); index++)
        {
            if (options.deffered) yield return Wait.Seconds(RowGap);
            if (IsGone) yield break;
            RenderItem(options, elements, index);
        }
        for (; index < _instances.Count; index++)
        {
            _instances[index].Node.Active = false;
            if (index < _seperators.Count) _seperators[index].Active = false;
        }
        yield return Wait.Frame;
        if (!IsGone) Finish();
    }

    void RenderItem(DataListOptions options, IReadOnlyList<object> elements, int index)
    {
        if (index >= _instances.Count)
        {
            _instances.Add(options.componentPrefab!.Create(Node));
            if (options.seperatorPrefab is { } seperator && index < elements.Count - 1) _seperators.Add(seperator.Create(Node));
        }
        var row = _instances[index];
        row.Node.Active = true;
        DataListItemOptions its = new() { item = elements[index], index = index,
            totalCount = elements.Count, extraParams = options.extraParams };
        if (options.extraParams is BaseComponentOptions { } sizes && (sizes.preferredHeight >= 0 || sizes.preferredWidth >= 0))
            (its.preferredHeight, its.preferredWidth) = (sizes.preferredHeight, sizes.preferredWidth);
        row.SetOptions(its);
        if (index < _seperators.Count) _seperators[index].Active = true;
    }

    void Finish()
    {
        isRendering = false;
        _lastRender = null;
        OnRenderItemsComplete.Raise();
        var next = nextRenderingFinishCallback;
        nextRenderingFinishCallback = null;
        next?.Invoke();
        var waiting = _renderingFinishCallbacks.ToArray();
        _renderingFinishCallbacks.Clear();
        foreach (var callback in waiting) callback();
    }
}
