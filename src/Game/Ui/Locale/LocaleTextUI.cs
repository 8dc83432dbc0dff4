using Catalogue;

namespace Game;

/// <summary>Sets the text of a label from the configuration. If there is none, the text from the template stays.</summary>
public sealed class LocaleTextUI : Component<Label>
{
    /// <summary>Name of an item in the group "UI_WINDOWS".</summary>
    public string key = "";

    protected override void OnStart()
    {
        if (Util.GetStr(Items.instance.GetGroupItem("UI_WINDOWS", key)?.data, ["LEN", "v"]) is { Length: > 0 } text) Node.Text = text;
    }
}
