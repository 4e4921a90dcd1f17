/*
 * Checks that a language taken from the device or chosen in the options reaches the texts on the
 * screen and survives a restart. The tests start the real game, collect the texts of the active
 * labels on all canvases, and compare them with English texts that the chosen language would have
 * said otherwise. Two tests need no play to judge: one measures the length of some words, the
 * other compares the bundle's list of languages with the game's own.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Tovrin.Tests.Ui;

public class LanguageTests : PlayTest
{
    /// <summary>
    /// The first code is left out because the tests look for stray English, which would be no stray
    /// there.
    /// </summary>
    public static TheoryData<string> Others => [.. SystemLanguages.Codes.Skip(1)];

    /// <summary>
    /// Evaluated anew at each use, so a test that wants to keep what was on the screen has to copy
    /// it into a list.
    /// </summary>
    private static IEnumerable<string> Shown =>
        Canvases.All.SelectMany(canvas => canvas.Object.GetAllBelow<Label>(alsoInactive: false)).Select(label => label.Text);

    private static SystemLanguage LanguageOf(string code) => SystemLanguages.Of(CultureInfo.GetCultureInfo(code));

    /// <summary>The English texts that this language says otherwise wherever they stand.</summary>
    private static HashSet<string> EnglishOnly(SystemLanguage language)
    {
        var rows = TableAccess.GetTableLocalizeDictionary()!.Values;
        // An English text that is also the translation of some row is dropped, since seeing it
        // would prove nothing. "English" is dropped as well, because the name of a language may
        // rightly stand there.
        return [.. rows.Select(row => row.en).Except(rows.Select(row => DNLocalize.Cell(row, language))).Except(["English"])];
    }

    [Theory]
    [MemberData(nameof(Others))]
    public void A_newcomer_meets_nothing_but_the_language_of_his_device(string code)
    {
        // The device's language has to be set before the launch, for a new player's option is
        // taken from it.
        var language = SystemLanguages.OfDevice = LanguageOf(code);
        Launch();
        var (player, english, strays) = (MachinePlayer.Start(_ => { }), EnglishOnly(language), new SortedSet<string>());

        for (var seconds = Trials.Rounds(45, 600); seconds > 0 && player.Failure is null; seconds--)
        {
            Play(1);
            // A text that begins with "Localize" is a key written in place of its text, so it
            // counts as a stray too.
            strays.UnionWith(Shown.Where(text => english.Contains(text) || text.Contains("Not Find") || text.StartsWith("Localize", StringComparison.Ordinal)));
        }

        Assert.Null(player.Failure);
        Assert.Equal(language, UserDataManager.UserOption.SystemLanguage);
        Assert.True(strays.Count == 0, string.Join(" | ", strays));
    }

    /// <summary>They are written a letter every four frames, and the show that they belong to lasts a second.</summary>
    [Fact]
    public void The_first_words_of_a_new_companion_can_be_read_in_every_language()
    {
        Launch();
        var words = from key in (string[])["LocalizeUIHelpTalk000001", "LocalizeUIHelpTalk000002", "LocalizeUIHelpTalk000003"]
                    from code in SystemLanguages.Codes
                    select DNLocalize.Cell(TableAccess.GetTableLocalizeData(key)!, LanguageOf(code));
        // Eight letters at four frames each take 32 frames, about half of the second at 60 frames,
        // and the rest is left for reading. Text elements are counted and not chars, so a letter
        // with combining marks counts once.
        Assert.DoesNotContain(words, static text => new StringInfo(text).LengthInTextElements > 8);
    }

    /// <summary>It gives a program only those languages that its bundle names.</summary>
    [Fact]
    public void A_Mac_is_told_of_every_language()
    {
        // In a plist the value is the element that follows its key, hence the first element after
        // it.
        var told = XDocument.Load(Repository.PathOf("src/Desktop/Info.plist")).Descendants("key").Single(key => key.Value == "CFBundleLocalizations").ElementsAfterSelf().First();
        // Both sides are turned into SystemLanguage, so the codes may be spelled differently, but
        // the order has to agree.
        Assert.Equal(SystemLanguages.Codes.Select(LanguageOf), told.Elements().Select(code => LanguageOf(code.Value)));
    }

    [Theory, InlineData("zh-CN"), InlineData("it")]
    public void Another_device_gets_English_and_the_options_say_so(string code)
    {
        SystemLanguages.OfDevice = LanguageOf(code);
        StartInWorld();
        PressInTurn("Option");
        Assert.Contains("English", Shown);
    }

    [Theory]
    [MemberData(nameof(Others))]
    public void A_change_of_language_reaches_all_that_is_open_and_outlasts_a_restart(string code)
    {
        var language = LanguageOf(code);
        StartInWorld(SampleGame.Furnish);
        Play(15);
        Screen.RemoveAllPopup();
        UIStateManager.Send(EventMessageKeys.OpenPortraitPopup);
        PressInTurn("Options");
        UIStateManager.Send(EventMessageKeys.OpenLanguagePopup);
        PressInTurn(language.ToString());
        Play(3);
        // The texts are copied while the popups are open; after these are removed, Shown reads the
        // world behind them, so both are checked.
        var (english, strays) = (EnglishOnly(language), Shown.ToList());
        Screen.RemoveAllPopup();
        Play(0.5);

        Assert.True(!strays.Concat(Shown).Any(english.Contains), string.Join(" | ", strays.Concat(Shown).Where(english.Contains)));
        Restart();
        Assert.Equal(language, QuenrikContext.SystemLanguage);
    }
}
