/*
 * Checks which text the player gets for a key, a language and a value. Each test first writes its
 * own rows into the emptied table, then asks LocalizeManager, a Label or the helpers of
 * UtilDunmere. The language in force is read from QuenrikContext, which ChangeLanguage and
 * Initialize also set.
 */
namespace Tovrin.Tests.Framework;

public class LocalizeTests : GameTest
{
    /// <summary>
    /// Empties the table before each test, so a text can only come from a row that the test wrote.
    /// </summary>
    public LocalizeTests() => TableAccess.GetTableLocalizeDictionary()!.Clear();

    private static void Write(string key, string ko, string en, string thai = "")
    {
        var row = new TableLocalizeData();
        // The columns are read by position: key, Korean and English come first and Thai is the
        // tenth of thirteen. A shifted entry would put a text under another language.
        row.SetData([key, ko, en, "", "", "", "", "", "", thai, "", "", ""]);
        TableAccess.GetTableLocalize(0)!.tableDatas[key] = row;
    }

    [Fact]
    public void Shown_texts_follow_the_language_at_once()
    {
        Write("Greeting", "안녕", "Hello", "สวัสดี");
        QuenrikContext.Initialize();
        var label = new SceneObject("label").Add<Label>();
        label.Key = "Greeting";
        Assert.Equal("Hello", label.Text);

        var told = 0;
        LocalizeManager.Instance.onChangeLocalize += () => told++;
        // The label isn't touched after this call, so its new text shows that it follows the
        // change by itself. The listener must be told just once.
        LocalizeManager.Instance.ChangeLanguage(SystemLanguage.Korean);

        Assert.Equal("안녕", label.Text);
        Assert.Equal(1, told);
        QuenrikContext.SystemLanguage = SystemLanguage.Thai;
        Assert.Equal("สวัสดี", UtilDunmere.Localize("Greeting"));
        // The row has no text in this language, so the English one is shown. A key without any row
        // gives a "Not Find" text instead of an exception.
        QuenrikContext.SystemLanguage = SystemLanguage.ChineseSimplified;
        Assert.Equal("Hello", UtilDunmere.Localize("Greeting"));
        Assert.Equal("Not Find : Nothing", UtilDunmere.Localize("Nothing"));
    }

    [Fact]
    public void The_saved_language_wins_over_the_device_and_lines_are_drawn_by_state()
    {
        Write("LocalizeUITownTalk000001", "", "Home again");
        Write("LocalizeUISmallTalk000001", "", "Nice weather");
        Write("LocalizeUIStory_smalltalk000001", "", "never drawn");
        SampleGame.NewPlayer();
        // Must be set before Initialize, which takes the saved option over into QuenrikContext.
        UserDataManager.UserOption.SystemLanguage = SystemLanguage.Korean;
        LocalizeManager.Instance.Initialize();
        Assert.Equal(SystemLanguage.Korean, QuenrikContext.SystemLanguage);

        QuenrikContext.SystemLanguage = SystemLanguage.English;
        // The state picks the group of lines: RETURN_BASE draws from the town talk, TELEPORT from
        // the small talk, and DEAD has none and gives an empty text. One row in each group makes
        // the draw certain.
        Assert.Equal("Home again", LocalizeManager.Instance.GetTalkText(UNIT_STATE.RETURN_BASE));
        Assert.Equal("Nice weather", LocalizeManager.Instance.GetTalkText(UNIT_STATE.TELEPORT));
        Assert.Equal("", LocalizeManager.Instance.GetTalkText(UNIT_STATE.DEAD));
    }

    [Fact]
    public void Only_bracketed_addresses_become_links()
    {
        Write("LocalizeUICommon000051", "", "open");
        // The address is replaced by the word of the table row. "[soon]" holds no address and the
        // last bracket is never closed, so both stay as they were.
        Assert.Equal(
            $"See {UtilDunmere.SetLinkHighlight("(open)", "https://a.b/c")} [soon] [",
            UtilDunmere.ConvertLink("See [https://a.b/c] [soon] ["));
    }

    [Fact]
    public void A_bonus_reads_as_percent_when_it_is_a_fraction_or_a_factor()
    {
        Write("LocalizeUIUpgradeDesc000005", "", "damage +{0}");
        Write("LocalizeUIUpgradeDesc000019", "", "damage x{0}%");
        Write("LocalizeUICommon000015", "", "gets");
        Write("LocalizeUITargetHero000002", "", "Grit");
        var name = UtilDunmere.GetAttributeNameStr("Grit", UNIT_ATTRIBUTE.STR);

        // A fraction is shown times 100 without decimals, so 0.125 reads 12%, while a value of 1
        // stays a plain +1. With the last argument true the value is a factor, and 1.5 reads 150%.
        Assert.Equal($"{name} gets damage +12%", UtilDunmere.GetStatStr(UNIT_STAT.DAMAGE, UNIT_ATTRIBUTE.STR, 0.125f, false));
        Assert.Equal($"{name} gets damage +1", UtilDunmere.GetStatStr(UNIT_STAT.DAMAGE, UNIT_ATTRIBUTE.STR, 1, false));
        Assert.Equal("damage x150%", UtilDunmere.GetSkillStatStr(SKILL_STAT.DAMAGE, 1.5f, true));
        // NONE has no describing text, so the bare number is returned.
        Assert.Equal("3", UtilDunmere.GetSkillStatStr(SKILL_STAT.NONE, 3, false));

        // These two rows set the word order. The first turns name and "gets" into "gets (name)",
        // the second joins that and the bonus with a colon. Without them the parts simply follow
        // each other.
        Write("LocalizeHeroes_Of", "", "{1} ({0})");
        Write("LocalizeHeroes_Gain", "", "{0}: {1}");
        Assert.Equal($"gets ({name}): damage +1", UtilDunmere.GetStatStr(UNIT_STAT.DAMAGE, UNIT_ATTRIBUTE.STR, 1, false));
    }
}
