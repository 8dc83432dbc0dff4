using Catalogue;

namespace Game;

/// <summary>Gives a label the text that the configuration has for it. Without one, the template's stays.</summary>
public sealed class LocaleTextUI : Component<Label>
{
    /// <summary>An item of the group "UI_WINDOWS".</summary>
    public string key = "";

    protected override void OnStart()
    {
        if (Util.GetStr(Items.instance.GetGroupItem("UI_WINDOWS", key)?.data, ["LEN", "v"]) is { Length: > 0 } text) Node.Text = text;
    }
}
