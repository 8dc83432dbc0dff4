using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Members of <see cref="Util"/> that present parts of the configuration to the player.</summary>
public static class UtilItems
{
    static readonly string[] UsualRewards = [Stat.Cash, Stat.Product, Stat.SpecialCash, Stat.Stamina, Stat.Builders, Stat.SkillPoints];

    extension(Util)
    {
        /// <summary>Returns a text such as "1,500 Cash, 1 Skill Point".</summary>
        /// <param name="rewards">Amounts by property. Their signs are ignored.</param>
        /// <param name="rewardTypes">Properties to include; null for the usual ones.</param>
        /// <param name="color">Shows each currency in its own colour.</param>
        /// <param name="applyTextFormatting">Shows the numbers in bold.</param>
        public static string SerializeRewards(Json? rewards, IReadOnlyList<string>? rewardTypes,
            string delimiter, bool color, bool applyTextFormatting)
        {
            List<string> entries = [];
            foreach (string key in rewards?.Keys ?? [])
            {
                long amount = Math.Abs(Util.GetLong(rewards, [key]));
                if (amount == 0 || !(rewardTypes ?? UsualRewards).Contains(key)) continue;
                string shown = key == "shld" ? Texts.Time(amount) : Texts.Number(amount);
                if (color && ColorOf(key) is { } code) shown = $"<color={code}>{shown}</color>";
                if (applyTextFormatting) shown = $"<b>{shown}</b>";
                entries.Add($"{shown} {NameOf(key, amount)}");
            }
            return string.Join(delimiter, entries);
        }

        /// <summary>Returns a text such as "$1.5K Cash, -20 Diamonds", with all properties and their signs.</summary>
        /// <param name="rewards">Amounts by property.</param>
        /// <param name="rewardColorCode">Colour of the numbers, such as "#00FF00"; null for the normal text colour.</param>
        /// <param name="isValueBold">Shows the numbers in bold.</param>
        public static string SerializeRewards(Json? rewards, string? rewardColorCode, bool isValueBold) =>
            string.Join(", ", (rewards?.Keys ?? []).Select(key => (key, amount: Util.GetLong(rewards, [key])))
                .Where(static reward => reward.amount != 0).Select(reward =>
                {
                    string shown = reward.key == Stat.Cash ? Util.SerializeNumber(reward.amount, "$", "###.###") : Texts.Number(reward.amount);
                    if (isValueBold) shown = $"<b>{shown}</b>";
                    if (!string.IsNullOrEmpty(rewardColorCode)) shown = $"<color={rewardColorCode}>{shown}</color>";
                    return $"{shown} {NameOf(reward.key, Math.Abs(reward.amount))}";
                }));

        /// <summary>Returns the address of a player's or gang's picture, or null if there is none.</summary>
        /// <param name="avatarHash">For example "item:12" for a picture that was chosen in the game.</param>
        public static string? GetThumbUrlFromAvatarHash(string? avatarHash) => avatarHash?.Split(':', 2) switch
        {
            ["item", var id] when int.TryParse(id, CultureInfo.InvariantCulture,
                out int number) => Items.instance.GetItem(number)?.info.thumbUrl,
            ["gpg", var address] => address.Replace("=s96", "=s200", StringComparison.Ordinal)
                .Replace("http:", "https:", StringComparison.Ordinal),
            _ => null,
        };
    }

    static string? ColorOf(string key) => key switch
    {
        Stat.Cash => "#00FF00",
        Stat.SpecialCash => "#00eeff",
        Stat.Product or Stat.SkillPoints => "#ff41f4",
        _ => null,
    };

    static string NameOf(string key, long amount) =>
        key == Stat.SkillPoints ? amount > 1 ? "Skill Points" : "Skill Point"
            : Items.instance.GetPropertyName(key, isMultiName: amount > 1);
}
