/*
 * Reports doubtful wording in the translated texts as a list of problems. Check gathers each
 * translation that differs from its English and passes the list to rules that judge single texts,
 * texts of one language, or the lines of one speaker; Plurals reads the goal sheets instead.
 * Glossary faults, differing names and mixed address can be excused by exceptions.tsv. IsException
 * notes which of its lines were used, and Spare, which has to run last, reports the others.
 */
using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>
/// What a reader stumbles over and a machine can see: marks of another script, a thing under another name than the glossary's, a speaker
/// who is on familiar terms in one line and formal in the next. The texts in exceptions.tsv may have a reason for the last two.
/// </summary>
public sealed partial class StyleRules
{
    /// <summary>
    /// Stands in an exception's column field and makes it hold for whichever language is being
    /// checked.
    /// </summary>
    private const string Every = "every";
    /// <summary>
    /// As an exception's note it keeps Spare from reporting the line, even while nothing uses it.
    /// </summary>
    private const string Waits = "waits";
    private static readonly string[] GoalSheets = ["GuideQst", "InstantQuest"];

    /// <summary>
    /// What follows this prefix in a key names the hero: Speakers puts "Unit" before it to get the
    /// speaker.
    /// </summary>
    private const string Joining = "LocalizeUIHeroJoin";

    /// <summary>How each language shows the familiar and the formal address, where words or endings show it at all.</summary>
    private static readonly Dictionary<string, (Regex Familiar, Regex Formal)> Address = new()
    {
        ["de"] = (new(@"\b(?:[Dd]u|[Dd]ich|[Dd]ir|[Dd]ein\p{L}*)\b"), new(@"(?<=[\p{Ll},] )(?:Sie|Ihnen|Ihr\p{L}{0,2})\b")),
        ["es"] = (new(@"\b(?:[Tt]ú|[Tt]e|ti|[Tt]us?|[Cc]ontigo)\b"), new(@"\b[Uu]sted\b")),
        ["fr"] = (new(@"\b(?:[Tt]u|[Tt]oi|[Tt]on|[Tt]es)\b"), new(@"\b(?:[Vv]ous|[Vv]otre|[Vv]os)\b")),
        ["ru"] = (new(@"\b(?:[Тт]ы|[Тт]ебя|[Тт]ебе|[Тт]обой|[Тт]во[йяеёи]\p{L}*)\b"), new(@"\b(?:[Вв]ы|[Вв]ас|[Вв]ам|[Вв]ами|[Вв]аш\p{L}*)\b")),
        ["tr"] = (new(@"\b(?:[Ss]en|[Ss]eni|[Ss]ana|[Ss]enin)\b"), new(@"\b(?:[Ss]iz|[Ss]izi|[Ss]ize|[Ss]izin)\b")),
        ["ko"] = (new(@"(?<=[가-힣])(?<![니시])(?:다|어|아|야|지|해|봐|냐|래|네|줘|돼)[.!?]"), new(@"(?:요|니다|[입습십합]니까|시오|소)[.!?]")),
    };

    private readonly Book _book;
    private readonly string _exceptionFile;
    private readonly string _layouts;
    private readonly IReadOnlyList<Translation> _translations;
    private readonly List<(int Line, string Column, string Key, string Note)> _exceptions;
    /// <summary>
    /// Filled by IsException while the rules run, and read by Spare after them.
    /// </summary>
    private readonly HashSet<(int Line, string Column, string Key, string Note)> _used = [];

    public StyleRules(Book book, string languages, IReadOnlyList<Translation> translations)
    {
        (_book, _translations, _exceptionFile, _layouts) = (book, translations, Path.Combine(languages, "exceptions.tsv"), Path.Combine(languages, "..", "Prefab"));
        // The fields stand in the order column, key, note, and a line needs all three. Lines are
        // numbered before the heading is skipped, so the first exception has number 2, as in an
        // editor.
        _exceptions = [.. SheetReader.Lines(_exceptionFile).Select(static (cells, i) => (i + 1, cells[0], cells[1], cells[2])).Skip(1)];
    }

    public IEnumerable<Problem> Check()
    {
        // A cell equal to its English is left out, since untranslated texts are filled with the
        // English. The rest is kept as a list because several rules walk through it.
        var texts = (
            from sheet in _book.Sheets
            where sheet.ColumnOf("en") >= 0
            from row in sheet.Rows
            from translation in _translations
            let cell = sheet.ColumnOf(translation.Column)
            let english = row.Cells[sheet.ColumnOf("en")]
            where cell >= 0 && row.Cells[cell] != english
            select new Text(sheet, row, translation.Column, english, row.Cells[cell].Replace("\u200B", ""))).ToList();

        // The rules are lazy and run as the list is filled, from left to right. Spare must stay at
        // the end: before the others it would find no exception used and report them all, save the
        // waiting ones.
        return [.. texts.SelectMany(Marks), .. texts.GroupBy(static text => text.Column).SelectMany(Names), .. texts.GroupBy(static text => text.Column).SelectMany(TwoNames), .. Addresses(texts), .. Plurals(), .. Spare()];
    }

    private IEnumerable<Problem> Marks(Text text)
    {
        // Tags go first, so that quotation marks and figures inside them don't count.
        var shown = Tag().Replace(text.Shown, "");
        if (shown.AsSpan().ContainsAny('"', '\'')) yield return At(text, "has straight quotation marks; the language has its own");
        // Looks at the text with its tags, at both ends. Neither text may be empty, for then there
        // is no first character to read.
        if (HasEdge(text.Shown, 0) && !HasEdge(text.English, 0) || HasEdge(text.Shown, ^1) && !HasEdge(text.English, ^1)) yield return At(text, "begins or ends with a space, and the English doesn't");
        // "1,5", "1.100" and "1100" are caught, "1,100" and "1.5" pass. A text with several such
        // figures is reported once, with the first.
        if (OtherFigure().Match(shown) is { Success: true } figure) yield return At(text, $"\"{figure.Value}\" is not written as the game writes its figures: \"1,100\", \"1.5\"");
        if (text.Column == "ko" && shown.StartsWith("{0},", StringComparison.Ordinal) && !text.English.Contains("{0},", StringComparison.Ordinal))
            yield return At(text, "its comma speaks to whoever {0} is; as no particle can stand there, put a colon");
        if (text.Column is "jp" or "tw" ? HalfColon().IsMatch(shown) : shown.Contains('：')) yield return At(text, "its colon is as wide as in another script");
    }

    private static bool HasEdge(string text, Index end) => char.IsWhiteSpace(text[end]);

    private IEnumerable<Problem> Names(IGrouping<string, Text> language)
    {
        // One glossary serves the whole group. It lies in the folder named after the language's
        // column, beside exceptions.tsv.
        var glossary = new Glossary(Path.Combine(Path.GetDirectoryName(_exceptionFile)!, language.Key, "glossary.tsv"));
        return
            from text in language
            from name in glossary.MissingIn(text.English, text.Shown)
            where !IsException(text)
            select At(text, $"\"{name.Name}\" is \"{name.Wording}\" in the glossary, and here something else or nothing");
    }

    /// <summary>What the shop sells is called the same in the bag, in a mail and in a message.</summary>
    private IEnumerable<Problem> TwoNames(IGrouping<string, Text> language) =>
        from named in language
        where Name().IsMatch(named.Row.Key)
        group named by named.English into same
        let usual = same.GroupBy(static text => text.Shown).MaxBy(static shown => shown.Count())!.Key
        from odd in same
        where odd.Shown != usual && !IsException(odd)
        select At(odd, $"\"{odd.English}\" is \"{usual}\" elsewhere");

    /// <summary>
    /// Groups the lines by language and speaker, and reports the rarer form where both occur. With
    /// two familiar and five formal lines the two are reported; with three of each, the formal
    /// ones. A line that has both forms counts on both sides.
    /// </summary>
    private IEnumerable<Problem> Addresses(List<Text> texts)
    {
        // A key may turn up in several sources. The first one keeps it, so the order in Speakers
        // decides, and ToDictionary doesn't fail on a second.
        var speakers = Speakers().DistinctBy(static line => line.Key).ToDictionary(static line => line.Key, line => NameOf(line.Speaker));
        return
            from said in texts
            where speakers.ContainsKey(said.Row.Key) && Address.ContainsKey(said.Column)
            group said by (said.Column, Speaker: speakers[said.Row.Key]) into lines
            let forms = Address[lines.Key.Column]
            let familiar = lines.Where(line => forms.Familiar.IsMatch(line.Shown)).ToList()
            let formal = lines.Where(line => forms.Formal.IsMatch(line.Shown)).ToList()
            where familiar.Count > 0 && formal.Count > 0
            from odd in familiar.Count < formal.Count ? familiar : formal
            where !IsException(odd)
            select At(odd, $"{lines.Key.Speaker} is {(familiar.Count < formal.Count ? "familiar here, and formal" : "formal here, and familiar")} in other lines");
    }

    /// <summary>No text has a plural form beside it, so "1 cards" can only be worded otherwise.</summary>
    private IEnumerable<Problem> Plurals() =>
        from sheet in GoalSheets
        from goal in _book[sheet]
        where goal["questValue"] == "1" && _book.Find(goal["desc"]) is { } text && Plural().IsMatch(text["en"])
        select goal.Fault("questValue", $"\"{_book.Find(goal["desc"])!["en"]}\" is not worded for one");

    /// <summary>Who says which text, where the sheets tell.</summary>
    private IEnumerable<(string Key, string Speaker)> Speakers() =>
    [
        .. _book["Dialog"].Select(static row => (row["talkStr"], row["curSpeaker"])),
        .. _book["Dialog"].SelectMany(static row => row.List("sTalkLocal").Zip(row.List("sTalkHero"))),
        .. _book["Tutorial"].Where(static row => row["talkUnit"].StartsWith("Unit", StringComparison.Ordinal)).Select(static row => (row["talkStr"], row["talkUnit"])),
        .. _book["EventPreset"].Select(static row => (row["sayingKey"], row["keeper"])),
        .. Directory.EnumerateFiles(_layouts, "*.xml", SearchOption.AllDirectories).SelectMany(static file => KeeperLine().Matches(File.ReadAllText(file)))
            .Select(static line => (line.Groups["key"].Value, line.Groups["keeper"].Value)),
        .. _book["Localize"].Where(static row => row.Key.StartsWith(Joining, StringComparison.Ordinal)).Select(static row => (row.Key, "Unit" + row.Key[Joining.Length..])),
    ];

    /// <summary>A talk names a unit, and a window's line the portrait beside it.</summary>
    private string NameOf(string speaker) =>
        Portrait().Match(speaker) is { Success: true } portrait ? portrait.Groups[1].Value
        : speaker.StartsWith("Unit", StringComparison.Ordinal) && _book.Find("LocalizeUIHeroName" + speaker["Unit".Length..]) is { } name ? name["en"] : speaker;

    /// <summary>
    /// Ask this only once a fault is found: a match marks the exception as used, and asking sooner
    /// would hide from Spare that it is no longer needed.
    /// </summary>
    private bool IsException(Text text)
    {
        // The first fitting line wins, so a second one for the same text stays unused. Without a
        // match Find returns a default tuple, whose key is null.
        var line = _exceptions.Find(line => line.Key == text.Row.Key && (line.Column == text.Column || line.Column == Every));
        if (line.Key is null) return false;
        _used.Add(line);
        return true;
    }

    /// <summary>The list keeps no text that is right by now, other than those that still wait for somebody.</summary>
    private IEnumerable<Problem> Spare() =>
        from line in _exceptions
        where line.Note != Waits && !_used.Contains(line)
        select new Problem(_exceptionFile, line.Line, "", line.Key, line.Column, "needs no exception any more");

    /// <summary>
    /// Points to the line in the language's own file, or to the sheet where that file has no such
    /// key.
    /// </summary>
    private Problem At(Text text, string fault) => Translation.At(_translations, text.Sheet, text.Row, text.Column, fault);

    /// <summary>
    /// Shown is the translation without its zero-width spaces, but with its tags.
    /// </summary>
    private sealed record Text(Sheet Sheet, SheetRow Row, string Column, string English, string Shown);

    /// <summary>
    /// Fits "{0} cards" and "{0} rare cards", but not "{0} card".
    /// </summary>
    [GeneratedRegex(@"\{0\}(?: \p{L}+)? \p{L}+s\b")]
    private static partial Regex Plural();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    /// <summary>A decimal comma, thousands behind a point or a space, or thousands without any mark.</summary>
    [GeneratedRegex(@"\d+,(?!\d{3}(?!\d))\d+|\d+[.\s]\d{3}(?!\d)|[1-9]\d{3,}")]
    private static partial Regex OtherFigure();

    /// <summary>
    /// Layouts are searched as plain text, so keeper must come directly before key, with one space
    /// between.
    /// </summary>
    [GeneratedRegex(@"<KeeperLine keeper=""(?<keeper>\w+)"" key=""(?<key>\w+)""")]
    private static partial Regex KeeperLine();

    /// <summary>
    /// "Hero_Mira_Img" gives "Mira".
    /// </summary>
    [GeneratedRegex("^Hero_(.+)_Img$")]
    private static partial Regex Portrait();

    /// <summary>
    /// Chooses the keys that TwoNames compares: "LocalizeItemName12" fits, "LocalizeItemNameHint"
    /// doesn't, as a digit must follow.
    /// </summary>
    [GeneratedRegex(@"^Localize(?:Shop|Item|Package)Name\d")]
    private static partial Regex Name();

    /// <summary>
    /// Lets "12:30" and the colon before "//" pass.
    /// </summary>
    [GeneratedRegex(@"(?<!\d):(?!\d|//)")]
    private static partial Regex HalfColon();
}
