/*
 * Handles the calls by which a player lists, loads, saves, renames and deletes arrangements of his
 * hood, and their pictures. AddTo binds each path to a handler, and the handlers work on the
 * layouts of the calling player, with the call's "lid" as key. A stored layout is not changed in
 * place: handlers put a changed copy under the same id. Pictures are separate files, so handlers
 * have to keep file and layout in step.
 */
using System.Globalization;
using Catalogue;

namespace Server;

sealed class LayoutCalls(Players players, HoodCalls hood, Pictures pictures, Func<string> address) : IFeature
{
    const string Newest = "layout";
    const int LongestData = 300_000;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["savedlayouts/get_layouts_list"] = new(Access.Player, List);
        routes["savedlayouts/get_layout_data"] = new(Access.Player, Get);
        routes["savedlayouts/save_layout"] = new(Access.Player, Save);
        routes["savedlayouts/remove_layout"] = new(Access.Player, Remove);
        routes["savedlayouts/save_layout_preview"] = new(Access.Player, SavePicture);
        routes["savedlayouts/remove_layout_preview"] = new(Access.Player, RemovePicture);
    }

    void List(Call call)
    {
        var list = call.Reply["layouts"] = Json.NewObject();
        // Only the file name is stored. The address is put in front on each call, so a layout
        // outlives a change of port.
        foreach (var (id, layout) in players.Of(call).Layouts)
            list[id] = new Json { ["n"] = layout.Name, ["tc"] = layout.Created,
                ["th"] = layout.Picture == "" ? "" : address() + Pictures.Path + layout.Picture };
    }

    /// <summary>Returns a saved layout together with the current hood. Without an id, returns only the hood.</summary>
    void Get(Call call)
    {
        if (call["lid"] != "") call.Reply["layout_data"] = Find(call).Data;
        hood.Show(call);
    }

    /// <summary>Creates a layout, changes its arrangement, or only renames it.</summary>
    void Save(Call call)
    {
        var player = players.Of(call);
        string name = call["n"].Trim(), id = call["lid"];
        if (name.Length is 0 or > SavedLayouts.MaxNameLength) throw new Refusal(Refused.BadRequest);
        // The layout's own row is skipped, or saving it again under its present name would be
        // refused.
        if (player.Layouts.Any(row => row.Key != id && string.Equals(row.Value.Name, name, StringComparison.OrdinalIgnoreCase)))
            throw new Refusal(Refused.LayoutNameTaken);
        var known = id == "" ? null : Find(call);
        // Without data, a known layout keeps its arrangement, which makes the call a rename. A new
        // one has nothing to keep and is refused.
        if ((call["data"] == "" ? known?.Data : ReadData(call["data"])) is not { } data) throw new Refusal(Refused.BadRequest);
        // unique, because clients keep the layouts of all players in one folder
        if (known is null) id = string.Create(CultureInfo.InvariantCulture, $"{player.Id}-{player.NextNumber(Newest)}");
        player.Layouts[id] = new(name, known?.Created ?? call.Now, data, known?.Picture ?? "");
        call.Reply["lid"] = id;
    }

    /// <summary>
    /// The length, in characters, is tested first, so that overlong text is not even parsed.
    /// </summary>
    static Json? ReadData(string text) =>
        text.Length <= LongestData && Json.Parse(text) is { IsObject: true } data
            && data["placed_items"] is { IsObject: true } && data["inventory_items"] is { IsArray: true } ? data : null;

    /// <summary>Each picture has a new name, because clients never download a file again.</summary>
    void SavePicture(Call call)
    {
        var layout = Find(call);
        string name = string.Create(CultureInfo.InvariantCulture, $"{call["lid"]}-{call.Now}.jpg");
        if (!pictures.Save(name, call["fd"])) throw new Refusal(Refused.BadRequest);
        // A second upload within the same second gets the same name. Removing the old picture
        // would then delete the file just written.
        if (layout.Picture != name) pictures.Remove(layout.Picture);
        players.Of(call).Layouts[call["lid"]] = layout with { Picture = name };
    }

    void Remove(Call call)
    {
        pictures.Remove(Find(call).Picture);
        players.Of(call).Layouts.Remove(call["lid"]);
    }

    /// <summary>Deletes the picture of a layout. Usually, this has already happened together with the layout.</summary>
    void RemovePicture(Call call)
    {
        // Find is not used here, because it would refuse the call if the layout is already gone.
        if (players.Of(call).Layouts[call["lid"]] is not { } layout) return;
        pictures.Remove(layout.Picture);
        players.Of(call).Layouts[call["lid"]] = layout with { Picture = "" };
    }

    Layout Find(Call call) => players.Of(call).Layouts[call["lid"]] ?? throw new Refusal(Refused.BadRequest);
}
