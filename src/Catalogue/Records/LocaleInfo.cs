using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Texts of an item as they are written in the file. Special characters may still be escaped.</summary>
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

        /// <summary>Returns any other text, such as "dbldc", which is said when the item is built.</summary>
        public string Get(string key, string missing = "") => _texts?[key]?.Text ?? missing;
    }
}
