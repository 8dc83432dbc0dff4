using System.Globalization;
using Catalogue;

namespace Server;

static class Requirements
{
    /// <summary>Rejects the call if there are unmet requirements. The client shows only one reason at a time.</summary>
    public static void Check(IReadOnlyList<Unmet> unmet)
    {
        if (unmet.Count == 0) return;
        Refusal refusal = new(unmet[0].Code);
        if (unmet[0].Property != "") refusal.With(Refused.Property, unmet[0].Property);
        if (unmet[0].ItemId != 0) refusal.With(Refused.Item, unmet[0].ItemId.ToString(CultureInfo.InvariantCulture));
        throw refusal;
    }
}
