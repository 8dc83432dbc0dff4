using System.Globalization;

namespace Game;

public sealed partial class User
{
    /// <summary>By the id of an offer: when the player last took it, or how often. What that means is the offer's business.</summary>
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

        /// <summary>For an offer that the server has told of already.</summary>
        public void SetValue(int offerId, long value)
        {
            if (_list.ContainsKey(offerId)) _list[offerId] = value;
        }
    }
}
