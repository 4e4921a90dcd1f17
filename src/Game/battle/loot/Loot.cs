/*
 * Decides what a monster leaves behind and throws it on the ground. CorDropItem is run as a
 * routine: it draws the items, throws them one after another, then may drop the resource, and logs
 * the kill of a higher grade. DropForDefence is a separate way for the defence mode. What concerns
 * the monster is copied at construction, while map and mode are read when a method runs, so both
 * must still be those of the fight.
 */
using System.Collections;

namespace Tovrin;

/// <summary>What a monster carries, noted at the moment of a hit or of its fall: its object may soon be somebody else.</summary>
public sealed partial class Loot(UnitActor unit)
{
    private const string Reason = "DROP";

    /// <summary>One for each grade of monster.</summary>
    private const int GradeTables = 5;

    /// <summary>
    /// Use the constructor's parameter only in these initializers. In a method it would be
    /// captured, and would show the actor as it is by then, perhaps as another unit.
    /// </summary>
    private readonly string _key = unit.Key;
    private readonly int _level = unit.Level;
    private readonly Vector2 _place = unit.Object.Position;
    private readonly TableUnitStatData? _row = unit.TableUnitData.TableUnitStatData;
    private readonly ELITE_TYPE _elite = unit.UnitData.EliteType;
    private readonly RESOURCE_TYPE _resource = unit.UnitData.LootResource;
    private readonly int _amount = unit.UnitData.LootAmount;

    /// <summary>The honesty box throws from its slot, and all lands around its feet.</summary>
    private readonly UnitActor? _fountain = unit.Key == UnitActor.HonestyBox ? unit : null;

    private static MapManager Map => MapManager.Instance;

    /// <param name="existDrop">A repetition: the tables of the dungeon are drawn only once.</param>
    public IEnumerator CorDropItem(bool existDrop)
    {
        yield return Wait.Seconds(0.1);
        if (Map.CurrentField == FIELD_TYPE.STORY) ShowStoryItem();
        // OfType takes out the nulls that Draw adds when a table yields nothing. The finished list
        // serves both the loop and the log.
        var drops = Draw(existDrop).OfType<DropItemData>().Where(drop => drop.ItemData is not null).ToList();
        foreach (var drop in drops)
        {
            if (drop.Key != RuinsSystem.Token) UtilDunmere.GetDropItem(drop, _place, null, false);
            else if (!DropRuinsGold()) continue;
            yield return Wait.Seconds(0.25);
        }
        // A row with another lootType, or no row, drops no resource here.
        if (_row is { lootType: LOOT_TYPE.DEAD } && Chance.Unit <= _row.lootRate) DropResource();
        if (_elite != ELITE_TYPE.NORMAL) LogKill(drops);
    }

    /// <summary>
    /// Collects one draw from each source that applies; entries may be null. The order matters,
    /// since the trophies of a boss hunt replace what was drawn before them, while the event
    /// world's item is added after that.
    /// </summary>
    private List<DropItemData?> Draw(bool existDrop)
    {
        List<DropItemData?> drops = [];
        var (field, mode) = (Map.CurrentField, DungeonManager.CurrentSystem);
        var isFieldBoss = field == FIELD_TYPE.FIELD && _elite == ELITE_TYPE.BOSS;
        // In the world a drawn skill item is thrown away without a second draw. A boss of the
        // field doesn't draw from his own table at all.
        if (!isFieldBoss && _row?.TableDropItemData?.RandomItem() is { } own && !(Map.IsWorld && own.ItemData?.itemType == ITEM_TYPE.SKILL)) drops.Add(own);
        if (mode is EventTowerSystem tower) drops.Add(tower.TableEventTowerData?.GetDropItem(false));
        if (Map.IsDungeon && !existDrop)
        {
            if (mode is AbyssSystem abyss) drops.Add(Logic_Dungeon.GetDropData(abyss, _row?.eliteType ?? _elite));
            else if (mode is not BossHuntSystem hunt) drops.Add(ByGrade(mode?.TableDungeonData?.TableDropItemDatas, _elite));
            else if (UtilDunmere.IsBossHuntBoss(_key))
            {
                List<DropItemData> trophies = [];
                hunt.TableBossHuntDungeonData?.CreateRandomDrop(trophies);
                // Only the hunted boss comes here; other monsters of the hunt keep their own item.
                drops = [.. trophies];
            }
        }
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT) drops.Add(ByGrade(Map.TableEventWorldData?.TableDropItemDatas, _elite));
        return drops;
    }

    /// <summary>
    /// The grade is the index, so a list shorter than five gives nothing, even for a grade that it
    /// would cover.
    /// </summary>
    private static DropItemData? ByGrade(List<TableDropItemData?>? tables, ELITE_TYPE grade) =>
        tables is { Count: >= GradeTables } ? tables[(int)grade]?.RandomItem() : null;

    /// <summary>A find of the story is only shown: the story keeps it.</summary>
    private void ShowStoryItem()
    {
        // Here dropItem is read as the key of an item, not of a table to draw from.
        if (TableAccess.GetTableItemData(_row?.dropItem) is not { } item) return;
        SoundManager.OnPlay("SOUND_ETC_0004", place: _place);
        DropItem.Spawn(_place).SetImage(ResourceManager.GetSprite(item.image), 1, onComplete: null, instant: true, item.itemGrade, isRandomPosX: false);
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, item.Key, 1);
    }

    /// <returns>False when the ruins have all the gold they can take.</returns>
    private bool DropRuinsGold()
    {
        if (DungeonManager.RuinsSystem is not { IsMaxGold: false } ruins) return false;
        ruins.AddBonusDungeon();
        // Read after AddBonusDungeon, as the zero-based place of the newest gold: a count of 3
        // gives slot 2. The callback keeps this number even if more gold has dropped by the time
        // it runs.
        var slot = ruins.GoldCnt - 1;
        SoundManager.OnPlay("SOUND_ETC_0004", place: _place);
        DropItem.Spawn(_place).SetImage(ResourceManager.GetSprite(TableAccess.GetTableItemData(RuinsSystem.Token)?.image), 1,
            place => UIRuinsTop.Shown?.FlyGold(slot, place), instant: true, rate: (int)_elite);
        return true;
    }

    /// <summary>In the defence monsters leave the mode's own experience, and now and then an item.</summary>
    public void DropForDefence()
    {
        if (DungeonManager.CurrentSystem is not DefenceSystem defence) return;
        // The first row with exactly this level counts; without one the basis is 0 and no
        // experience is thrown. A basis of 20 and a grade bonus of 3 make 60.
        var basis = TableAccess.GetTableDefenceDictionary()?.Values.FirstOrDefault(row => row.monsterLv == _level)?.monsterExp ?? 0;
        var exp = basis * UtilDunmere.DefineInt("Define_DEFENCE_GRADE_BONUS", (int)_elite);
        if (exp > 0)
            DropItem.Spawn(_place).SetImage(ResourceManager.GetSprite("ui_417"), exp, _ => defence.AddExp(exp), instant: true, GRADE_TYPE.NORMAL);
        // Drawn whether or not there was experience.
        if (TableAccess.GetTableDropItemData(defence.TableDefenceGroupData?.dropItem)?.RandomItem() is { } drop)
            UtilDunmere.GetDropItem(drop, _place, null, false);
    }

    /// <summary>
    /// The doubled braces print as single ones: keys A and B give {A,B}, and no drops give {}. A
    /// mode without table data logs an empty detail, no mode at all logs FIELD.
    /// </summary>
    private void LogKill(List<DropItemData> drops) => LogManager.Send(LogData.Create("Log_MONS_KILL")
        .Add("PLAY_CAT", Map.IsWorld ? "FIELD" : "DUNGEON")
        .Add("PWIN", "KILL")
        .Add("PLAY_ID", _key)
        .Add("GET_ITEM", $"{{{string.Join(',', drops.Select(drop => drop.Key))}}}")
        .Add("PLAY_DTL", DungeonManager.CurrentSystem is { } mode ? mode.TableDungeonData?.Key ?? "" : "FIELD"));
}
