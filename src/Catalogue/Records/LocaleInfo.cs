using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>The item's texts, as they stand in the file: special characters may still be escaped.</summary>
    public sealed class LocaleInfo
    {
        internal static LocaleInfo None { get; } = new(null);

        readonly Json? _texts;

        internal LocaleInfo(Json? texts)
        {
            _texts = texts;
            (name, nameMulti, description, statsExtra, buttonText) = (Get("n"), Get("nm"), Get("d"), Get("se"), Get("btn"));
        }

        public string name { get; }
        public string nameMulti { get; }
        public string description { get; }
        public string statsExtra { get; }
        public string buttonText { get; }

        /// <summary>Any other text, such as "dbldc", said when it is built.</summary>
        public string Get(string key, string missing = "") => _texts?[key]?.Text ?? missing;
    }
}
