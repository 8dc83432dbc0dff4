/*
 * Stores a player's settings as text, after checking each key and value of the JSON object in the
 * call.
 */
using System.Globalization;
using Catalogue;

namespace Server;

sealed class SettingsCalls(Players players) : IFeature
{
    static readonly string[] Switches = ["stpn", "statn", "stmbn", "stpcn", HoodField.ShowsUnits];

    public void AddTo(Dictionary<string, Route> routes) => routes["settings/set"] = new(Access.Player, Set);

    void Set(Call call)
    {
        if (Json.Parse(call["data"]) is not { IsObject: true } data) throw new Refusal(Refused.BadRequest);
        foreach (string key in data.Keys)
        {
            string value = data[key]!.Text ?? data[key]!.ToString();
            // The tutorial takes digits that fit an int, without sign or spaces. Switches take
            // only "0" or "1", and any other key is refused.
            bool valid = key == Facts.Tutorial ? int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out _)
                : Switches.Contains(key) && value is "0" or "1";
            if (!valid) throw new Refusal(Refused.BadRequest);
            players.Of(call).Settings[key] = value;
        }
    }
}
