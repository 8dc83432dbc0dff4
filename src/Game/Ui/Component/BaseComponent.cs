namespace Game;

/// <summary>
/// The root of every window, widget and list row: a controller on a box that is filled from a record of options. A class
/// that has options of its own overrides <see cref="SetOptions"/>, calls the base first, and then fills itself from
/// <see cref="GetOptions{T}"/>.
/// </summary>
public abstract class BaseComponent : Component<Box>
{
    /// <summary>Between two widgets that are built one after the other, in seconds.</summary>
    protected const float WidgetGap = 0.1f;

    BaseComponentOptions? _options;

    /// <summary>Called with the finished widgets when a list of them has been built.</summary>
    public Action<IReadOnlyList<BaseComponent>>? OnRenderWidgetItemsComplete;

    public virtual void SetOptions(BaseComponentOptions? options)
    {
        _options = options;
        if (options is null) return;
        if (options.preferredHeight != -1) Node.Height = options.preferredHeight;
        if (options.preferredWidth != -1) Node.Width = options.preferredWidth;
    }

    /// <summary>The record last applied; null when it is of another kind.</summary>
    public T? GetOptions<T>() where T : BaseComponentOptions => _options as T;

    public string? GetItemId() => _options?.itemId;

    /// <summary>Closes the window that this is part of.</summary>
    public virtual void Close() => Up<ClosableWindowCtrl>()?.Close();

    /// <summary>The nearest T here or above.</summary>
    public T? Up<T>() where T : class => IsGone ? null : Node.Up<T>();

    /// <summary>The nearest component here or above that was given this id.</summary>
    public T? Up<T>(string itemId) where T : class
    {
        for (Node? node = IsGone ? null : Node; node is not null; node = node.Parent)
            if ((node.Active || node == Node) && Named<T>(node, itemId) is { } found) return found;
        return null;
    }

    /// <summary>The first T here or below.</summary>
    public T? Down<T>() where T : class => IsGone ? null : Node.Down<T>();

    /// <summary>The first component here or below that was given this id.</summary>
    public T? Down<T>(string itemId) where T : class => IsGone ? null : Below<T>(Node, itemId);

    /// <summary>Builds widgets one by one, so that no frame has to build them all.</summary>
    protected IEnumerator<Wait> RenderWidgetItemsDefer(Box parent, IReadOnlyList<ClosableWindowOptionsWidget> items)
    {
        List<BaseComponent> made = [];
        foreach (var item in items)
        {
            var widget = item.Create(parent);
            yield return Wait.Seconds(WidgetGap);
            made.Add(widget);
        }
        yield return Wait.Frame;
        OnRenderWidgetItemsComplete?.Invoke(made);
    }

    static T? Below<T>(Node node, string itemId) where T : class
    {
        if (Named<T>(node, itemId) is { } here) return here;
        foreach (var child in node.Children) if (child.Active && Below<T>(child, itemId) is { } found) return found;
        return null;
    }

    static T? Named<T>(Node node, string itemId) where T : class
    {
        foreach (var component in node.Components)
            if (component is T found and BaseComponent named && named.GetItemId() == itemId) return found;
        return null;
    }
}
