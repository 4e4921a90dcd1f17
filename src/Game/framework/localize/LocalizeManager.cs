namespace Tovrin;

/// <summary>Chooses the language, and draws the tips and the lines that units speak.</summary>
public sealed class LocalizeManager : Singleton<LocalizeManager>
{
    private static readonly string[] RaidTalkKeys =
    [
        "LocalizeUIBattleTalk000104", "LocalizeUIBattleTalk000105", "LocalizeUIStory_smalltalk000012", "LocalizeUITownTalk000001",
        "LocalizeUIBattleTalk000106",
    ];

    // The rows and not their texts, so that a line drawn after a change of language is in the new one.
    private List<TableLocalizeData> _tips = [];
    private List<TableLocalizeData> _townTalk = [];
    private List<TableLocalizeData> _battleTalk = [];
    private List<TableLocalizeData> _smallTalk = [];
    private List<TableLocalizeData> _helpTalk = [];
    private List<TableLocalizeData> _dieTalk = [];
    private List<TableLocalizeData> _raidTalk = [];

    /// <summary>After a change of language, for what isn't a label with a key.</summary>
    public event Action? onChangeLocalize;

    /// <summary>The gallery rewrites all texts with it, to try the screens on longer languages.</summary>
    public static Held<Func<string, string>?> Rewrite { get; } = new(static () => null);

    public static string Localize(string key)
    {
        var text = QuenrikContext.Instance?.Localize(QuenrikUser.User, key) ?? "";
        return Rewrite.Value?.Invoke(text) ?? text;
    }

    /// <summary>Before a game is loaded the device's language counts, afterwards the saved one: call it both times.</summary>
    public void Initialize()
    {
        QuenrikContext.SystemLanguage = UserDataManager.UserOption?.SystemLanguage ?? SystemLanguages.OfDevice;
        _tips = RowsOf("UITip");
        _townTalk = RowsOf("TownTalk");
        _battleTalk = RowsOf("BattleTalk");
        _smallTalk = RowsOf("SmallTalk");
        _helpTalk = RowsOf("HelpTalk");
        _dieTalk = RowsOf("DieTalk");
        _raidTalk = [.. RaidTalkKeys.Select(TableAccess.GetTableLocalizeData).OfType<TableLocalizeData>()];
    }

    public void ChangeLanguage(SystemLanguage newLanguage)
    {
        QuenrikContext.SystemLanguage = newLanguage;
        if (UserDataManager.UserOption is { } option) option.SystemLanguage = newLanguage;
        OnChangeLocalize();
    }

    public void OnChangeLocalize() => onChangeLocalize?.Invoke();

    public string GetTipText() => TextOf(_tips);

    public string GetTalkText(UNIT_STATE unitState) => TextOf(unitState switch
    {
        UNIT_STATE.MOVE => _helpTalk,
        UNIT_STATE.ACTION => _battleTalk,
        UNIT_STATE.DEAD => _dieTalk,
        UNIT_STATE.RETURN_BASE => _raidTalk,
        UNIT_STATE.TOWN => _townTalk,
        _ => _smallTalk,
    });

    /// <summary>The name of a grade in its colour.</summary>
    public string Localize(GRADE_TYPE gradeType)
    {
        var (key, color) = gradeType switch
        {
            GRADE_TYPE.RARE => ("LocalizeUIGrade000001", ColorSet.RareTextColor),
            GRADE_TYPE.UNIQUE => ("LocalizeUIGrade000002", ColorSet.UniqueTextColor),
            GRADE_TYPE.LEGEND => ("LocalizeUIGrade000003", ColorSet.LegendTextColor),
            _ => ("LocalizeUIGrade000000", ColorSet.NormalTextColor),
        };
        return UtilDunmere.AddColor(Localize(key), color);
    }

    /// <summary>What a language calls itself.</summary>
    public string GetLanguageText(SystemLanguage language) =>
        TableAccess.GetTableLocalizeData("LocalizeUILanguage000000") is { } row ? DNLocalize.Cell(row, language) : language.ToString();

    private static List<TableLocalizeData> RowsOf(string part) =>
        TableAccess.GetTableLocalizeDictionary()?.FindAll(row => row.Key.Contains(part, StringComparison.Ordinal)) ?? [];

    private static string TextOf(List<TableLocalizeData> rows) => rows.Random() is { } row ? Localize(row.Key) : "";
}
