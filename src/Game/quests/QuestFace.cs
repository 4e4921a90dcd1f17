/*
 * Turns a main quest into an icon and a line of localized text, chosen by the quest's type.
 * Building quests go on to OfSite, which chooses again by the kind of site. The result is null
 * when no case fits or the table row that a case needs is missing, so callers must be ready for a
 * quest without a face.
 */
namespace Tovrin;

/// <summary>The picture and the one line by which a main quest is shown.</summary>
internal static class QuestFace
{
    /// <summary>
    /// The conditions look up the row and test it at once; if it is missing, the quest falls
    /// through to the last case and gives null.
    /// </summary>
    public static (Sprite? Icon, string Text)? Of(QuestData quest, TableQuestData row) => row.questType switch
    {
        QUEST_TYPE.BUILD when TableAccess.GetTableWorldBuildingData(row.questKey) is { } site => OfSite(quest.key, site),
        QUEST_TYPE.MONSTER when TableAccess.GetTableUnitData(row.questKey) is { } unit =>
            (Picture(unit.image), Line(1, UtilDunmere.Localize(unit.name), row.questValue)),
        QUEST_TYPE.RESOURCE when quest.Resource is { } type =>
            (TableAccess.GetResourceItemSprite(type), Line(2, TableAccess.GetResourceItemName(type), row.questValue)),
        QUEST_TYPE.PUB => (Picture("ui_117"), Line(3, row.questValue)),
        QUEST_TYPE.TRAINING => (Picture("ui_044"), Line(4, row.questValue)),
        QUEST_TYPE.ETC => (Picture("ui_372"), Line(7)),
        _ => null,
    };

    /// <summary>A beast that wears another's drawing in other colours does so here too.</summary>
    public static SpriteLook? LookOf(TableQuestData row) => row.questType == QUEST_TYPE.MONSTER && TableAccess.GetTableUnitData(row.questKey) is { isColor: true } unit
        ? new SpriteLook { Swaps = unit.ColorSwaps() }
        : null;

    /// <summary>
    /// The order matters: special sites are tried first, and what none of them takes is shown as a
    /// plain building, or as null without a building row.
    /// </summary>
    private static (Sprite?, string)? OfSite(string quest, TableWorldBuildingData site)
    {
        // A helper whose unit row is missing is not caught here and goes on to the checks below.
        if (site.Kind() == BuildingCategory.Helper && TableAccess.GetTableUnitData(site.heroKey) is { } hero)
            return (Picture(hero.icon), Line(5, UtilDunmere.Localize(quest == QuestKeys.HelpStranger ? "LocalizeUIMercenary000009" : hero.name)));
        if (site.Kind() == BuildingCategory.Visitor && !string.IsNullOrEmpty(site.heroKey))
            return (ResourceManager.GetNPCIcon(site.heroKey), Line(5, UtilDunmere.GetNPCString(site.heroKey)));
        // Stands before the camp check, so that this quest keeps its own text even if its site is
        // a camp with a town.
        if (quest == QuestKeys.BuildHearth) return (Picture("hearth-1"), UtilDunmere.Localize("LocalizeQuestDescHearth"));
        if (site.Kind() == BuildingCategory.Camp && site.TableTownData is { } town)
            return (Picture("hearth-1"), UtilDunmere.LocalizeFormat("LocalizeQuestDescTown", UtilDunmere.Localize(town.name)));
        if (site.Kind() == BuildingCategory.Lamp) return (Picture("lamp"), UtilDunmere.Localize("LocalizeQuestDescLamp"));
        return site.TableBuildingData is { } building ? (Picture(building.icon), Line(0, UtilDunmere.Localize(building.name))) : null;
    }

    private static Sprite? Picture(string name) => ResourceManager.GetSprite(name);

    /// <summary>
    /// The number is padded to six digits, so 5 reads the text LocalizeQuestDesc000005.
    /// </summary>
    private static string Line(int number, params object[] values) => UtilDunmere.LocalizeFormat($"LocalizeQuestDesc{number:D6}", values);
}
