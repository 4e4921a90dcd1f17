/*
 * Replaces bracketed parts of a text with links made by SetLinkHighlight. Descriptions of skills
 * and artifacts go through LocalizeLink, which looks up a key and swaps the ids of conditions for
 * their names. Mails go through ConvertLink, which takes finished text and looks for web
 * addresses.
 */
namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>A text in which "[CC000001]" has become the name of that condition, as a link to its explanation.</summary>
    public static string LocalizeLink(string key)
    {
        var text = Localize(key);
        // Spares texts without a bracket the walk through the whole table of conditions.
        if (!text.Contains('[')) return text;
        foreach (var (id, row) in TableAccess.GetTableCCDictionary() ?? [])
            if (text.Contains(id, StringComparison.Ordinal)) text = text.Replace($"[{id}]", SetLinkHighlight(Localize(row.name), id), StringComparison.Ordinal);
        return text;
    }

    public static string Localize(TableSkillData tableSkillData) => LocalizeLink(tableSkillData.desc);

    public static string Localize(TableArtifactsData tableArtifactsData) => LocalizeLink(tableArtifactsData.desc);

    public static string Localize(MailData mailData) => ConvertLink(mailData.GetDesc());

    /// <summary>Turns web addresses in square brackets into links; other brackets stay.</summary>
    public static string ConvertLink(string desc)
    {
        for (var from = 0; ;)
        {
            var open = desc.IndexOf('[', from);
            var close = open < 0 ? -1 : desc.IndexOf(']', open);
            // No bracket is left, or the last one isn't closed: the rest stays as it is.
            if (close < 0) return desc;
            var address = desc[open..(close + 1)].TrimStart('[').TrimEnd(']');
            if (!address.Contains("http", StringComparison.Ordinal))
            {
                from = close + 1;
                continue;
            }
            // The reader sees a localized label in parentheses; the address itself is only the
            // link's target.
            var link = SetLinkHighlight($"({Localize("LocalizeUICommon000051")})", address);
            desc = string.Concat(desc.AsSpan(0, open), link, desc.AsSpan(close + 1));
            // Goes on behind the inserted link, whose length differs from that of the replaced
            // part, so that nothing inside it is converted again.
            from = open + link.Length;
        }
    }
}
