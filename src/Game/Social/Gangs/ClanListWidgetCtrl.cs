namespace Game;

public sealed class ClanListWidgetOptions : WidgetItemOptions
{
    /// <summary>Figure by which the gangs are sorted, such as "stats.clxp". The highest comes first.</summary>
    public string stat = "stats.clxp";

    /// <summary>Heading of the list.</summary>
    public string label = "";

    /// <summary>Only gangs whose names contain this text are listed. Kept here while the player looks at another page.</summary>
    public string searchKey = "";

    /// <summary>If true, the rows show their position in the ranking.</summary>
    public bool hasRanking;

    public bool showSearchBox;

    /// <summary>If true, only gangs that accept everyone are listed.</summary>
    public bool onlyOpen;
}

/// <summary>A list of gangs that can be searched by name.</summary>
public sealed class ClanListWidgetCtrl : WidgetItemCtrl
{
    [Part] public Label Heading;
    [Part] public InputRowCtrl SearchBox;
    [Part] public ScrollList List;
    [Part] public Box Loading;
    [Part] public EmptyLineCtrl Nothing;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ClanListWidgetOptions own) return;
        string searched = own.searchKey;
        (SearchBox.Node.Active, Loading.Active, SearchBox.Field.Text) = (own.showSearchBox, true, searched);
        Heading.Text = searched == "" ? own.label : "Gang Search Results";
        IO.LoadList("clans/get_clans", new() { ["stat"] = own.stat, ["searchKey"] = searched }, reply =>
        {
            if (IsGone || GetOptions<ClanListWidgetOptions>() != own || own.searchKey != searched) return;
            var gangs = Read(reply.json?["clans"]);
            if (own.onlyOpen) gangs.RemoveAll(static gang => !gang.info.IsOpenRecruitModeEnabled());
            Show(gangs, own.hasRanking && searched == "");
            if (gangs.Count == 0 && searched != "") SearchBox.Field.OfferToReplace();
            RestoreScrollPosition(List);
        });
    }

    public void Show(IReadOnlyList<ClanBase> gangs, bool hasRanking)
    {
        (Loading.Active, Nothing.Node.Active) = (false, gangs.Count == 0);
        (ClanBase Gang, int Rank)[] rows = [.. gangs.Select((gang, i) => (gang, hasRanking ? i + 1 : 0))];
        List.Show<ClanListItemCtrl, (ClanBase Gang, int Rank)>(rows, static (row, item) => row.Show(item.Gang, item.Rank));
    }

    protected override void OnCreate()
    {
        SearchBox.Sent += Search;
        SearchBox.Field.Changed += text => { if (text == "") Search(""); };
    }

    void Search(string text)
    {
        if (GetOptions<ClanListWidgetOptions>() is not { } own || own.searchKey == text) return;
        (own.searchKey, own.scrollPosition) = (text, 0);
        SetOptions(own);
    }

    static List<ClanBase> Read(Json? ids)
    {
        List<ClanBase> gangs = [];
        for (int i = 0; ids?[i] is { } id; i++) if (ClanStore.instance.GetClan(id.Text ?? "") is { } gang) gangs.Add(gang);
        return gangs;
    }
}
