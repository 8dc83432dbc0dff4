using System.Globalization;

namespace Game;

public sealed partial class User
{
    /// <summary>Time when the player last used an offer, or how often it was used, by id. The meaning depends on the offer.</summary>
    public sealed class OffersList
    {
        readonly Dictionary<int, long> _list = [];

        public IReadOnlyDictionary<int, long> list => _list;

        public void UpdateData(Json? data)
        {
            foreach (string key in data?.Keys ?? [])
                if (int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int offer))
                    _list[offer] = Util.GetLong(data, [key]);
        }

        public long GetValue(int offerId, long defaultVal) => _list.GetValueOrDefault(offerId, defaultVal);

        /// <summary>Ignored if the server has not sent a value for this offer yet.</summary>
        public void SetValue(int offerId, long value)
        {
            if (_list.ContainsKey(offerId)) _list[offerId] = value;
        }
    }
}
