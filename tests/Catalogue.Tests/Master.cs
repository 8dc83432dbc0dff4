namespace Catalogue.Tests;

/// <summary>Builds a small configuration in the form of the master file.</summary>
sealed class Master
{
    readonly Json _groups = Json.List();
    readonly Json _structure = Json.NewObject();
    int _id = 1000;

    /// <param name="items">One text per item: <c>id NAME {"C":{...}}</c></param>
    public Master Group(string name, params string[] items)
    {
        _groups.Add(NewGroup(name, "{}", items));
        return this;
    }

    /// <param name="path">Names of the parent groups, outermost first, separated by "/".</param>
    /// <param name="defaults">Sections that the items of the group inherit.</param>
    public Master Below(string path, string name, string defaults = "{}", params string[] items)
    {
        Json? at = null;
        foreach (string step in path.Split('/')) at = Find(at is null ? _groups : at["sub_groups"]!, step);
        at!["sub_groups"]!.Add(NewGroup(name, defaults, items));
        return this;
    }

    public Master Defaults(string group, string sections)
    {
        Util.DeepMergeJSONObject(Json.Parse(sections)!, Find(_groups, group));
        return this;
    }

    /// <param name="sections">Inherited fields of each section: <c>{"C":["field"]}</c></param>
    public Master Passes(string group, string sections)
    {
        _structure[group] = Json.Parse(sections)!;
        return this;
    }

    public Items Read(MediaAddresses? media = null)
    {
        Json master = new() { ["groups"] = _groups, ["structure"] = _structure };
        return Items.Read(master.Copy(), media);
    }

    Json NewGroup(string name, string defaults, string[] items)
    {
        var group = Json.Parse(defaults)!;
        group["group_id"] = new($"{_id++}");
        group["group_name"] = new(name);
        group["sub_groups"] = Json.List();
        var list = group["items"] = Json.List();
        foreach (string line in items)
        {
            string[] parts = line.Split(' ', 3);
            var item = parts.Length > 2 ? Json.Parse(parts[2]) ?? throw new ArgumentException(line) : Json.NewObject();
            item["item_id"] = new(parts[0]);
            item["name"] = new(parts[1]);
            list!.Add(item);
        }
        return group;
    }

    static Json Find(Json groups, string name) =>
        Enumerable.Range(0, groups.Count).Select(i => groups[i]!).First(group => group["group_name"]!.Text == name);
}
