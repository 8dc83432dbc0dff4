/*
 * Shows the text that is handed over in the options of a widget item.
 */
namespace Game;

public sealed class MetroInfoLabelOptions : WidgetItemOptions
{
    public string text = "";
}

/// <summary>Describes the list below it.</summary>
public sealed class MetroInfoLabelCtrl : WidgetItemCtrl
{
    [Part] public Label Text;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // Null or options of another type fail this match, so the text is not set here.
        if (options is MetroInfoLabelOptions own) Text.Text = own.text;
    }
}
