/*
 * Fills a list row with a text, and passes closing on to the window around it.
 */
namespace Game;

public sealed class WidgetItemOptions_Resizable : WidgetItemOptions
{
    public string text = "";
}

/// <summary>A text whose height depends on its length.</summary>
public sealed class WidgetItemCtrl_Resizable : WidgetItemCtrl
{
    [Part] public Label Text;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is WidgetItemOptions_Resizable own) Text.Text = own.text;
    }

    /// <summary>
    /// Closes the ScrollWindowCtrl that contains the row; without one, nothing happens.
    /// </summary>
    public override void Close() => Up<ScrollWindowCtrl>()?.Close();
}
