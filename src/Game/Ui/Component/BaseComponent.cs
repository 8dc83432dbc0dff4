namespace Game;

/// <summary>
/// Base class of all windows, widgets and list rows: a component that fills its box from a record of options. Subclasses with their own
/// options override <see cref="SetOptions"/>, call the base method first, and then read the options with <see cref="GetOptions{T}"/>.
/// </summary>
public abstract class BaseComponent : Component<Box>
{
    /// <summary>Seconds between the creation of two widgets.</summary>
    protected const float WidgetGap = 0.1f;

    BaseComponentOptions? _options;

    /// <summary>Called with the created widgets when <see cref="RenderWidgetItemsDefer"/> has finished.</summary>
    public Action<IReadOnlyList<BaseComponent>>? OnRenderWidgetItemsComplete;

    public virtual void SetOptions(BaseComponentOptions? options)
    {
        _options = options;
        if (options is null) return;
        if (options.preferredHeight != -1) Node.Height = options.preferredHeight;
        if (options.preferredWidth != -1) Node.Width = options.preferredWidth;
    }

    /// <summary>Returns the options that were applied last, or null if they are of another type.</summary>
    public T? GetOptions<T>() where T : BaseComponentOptions => _options as T;

    public string? GetItemId() => _options?.itemId;

    /// <summary>Closes the window that contains this component.</summary>
    public virtual void Close() => Up<ClosableWindowCtrl>()?.Close();

    /// <summary>Returns the nearest T on this box or its ancestors.</summary>
    public T? Up<T>() where T : class => IsGone ? null : Node.Up<T>();

    /// <summary>Returns the nearest component with this id on this box or its ancestors.</summary>
    public T? Up<T>(string itemId) where T : class
    {
        for (Node? node = IsGone ? null : Node; node is not null; node = node.Parent)
            if ((node.Active || node == Node) && FindById<T>(node, itemId) is { } found) return found;
        return null;
    }

    /// <summary>Returns the first T on this box or its descendants.</summary>
    public T? Down<T>() where T : class => IsGone ? null : Node.Down<T>();

    /// <summary>Returns the first component with this id on this box or its descendants.</summary>
    public T? Down<T>(string itemId) where T : class => IsGone ? null : FindDescendant<T>(Node, itemId);

    /// <summary>Creates widgets one after the other, so that no single frame takes too long.</summary>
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

    static T? FindDescendant<T>(Node node, string itemId) where T : class
    {
        if (FindById<T>(node, itemId) is { } here) return here;
        foreach (var child in node.Children) if (child.Active && FindDescendant<T>(child, itemId) is { } found) return found;
        return null;
    }

    static T? FindById<T>(Node node, string itemId) where T : class
    {
        foreach (var component in node.Components)
            if (component is T found and BaseComponent named && named.GetItemId() == itemId) return found;
        return null;
    }
}
