namespace Tovrin;

public static partial class SampleGame
{
    /// <summary>A party of five, and some at home: new ones, ones who can rise and ones who are short of cards.</summary>
    [SampleShare(-2)]
    private static void AddHeroes()
    {
        (string Key, int Level, int Pieces, int Slot)[] roster =
        [
            ("Unit000001", 21, 14, 0), ("Unit000002", 20, 3, 1), ("Unit000003", 18, 9, 2), ("Unit000004", 16, 2, 3), ("Unit000006", 12, 4, 4),
            ("Unit000503", 11, 26, -1), ("Unit000005", 8, 1, -1), ("Unit000017", 6, 0, -1), ("Unit000008", 4, 7, -1), ("Unit000571", 0, 1, -1),
        ];
        var heroes = UserDataManager.UserHero;
        heroes.HeroDatas = roster.ToDictionary(static hero => hero.Key, static hero => new UserHeroData(hero.Key, hero.Level, hero.Pieces, hero.Slot, hero.Level == 0));
        heroes.HeroMax = 5;
        heroes.fameGrade = 4;
    }

    /// <summary>A worn set with gaps, spare gear of every grade, and a few stacks.</summary>
    [SampleShare(-1)]
    private static void AddBag()
    {
        var bag = UserDataManager.UserInventory;
        foreach (var key in (string[])["Item001012", "Item001122", "Item001201", "Item001432", "Item001512", "Item001603"])
        {
            var worn = new EquipmentItemData(key).Init();
            bag.AddGear(worn);
            worn.SetIndex(worn.TableEquipData.category + 1, FIELD_TYPE.MAIN);
        }
        bag.GetEquipItemData(EQUIP_TYPE.WEAPON, FIELD_TYPE.MAIN)!.aLevel = 3;

        (string Key, int Count)[] loose =
        [
            ("Item001000", 2), ("Item001313", 1), ("Item001421", 1), ("Item001734", 1), ("Item001990", 1), ("Item090000", 1),
            ("Item004010", 64), ("Item004011", 5), ("Item004001", 3), (ItemKeys.PubReset, 2), ("Item009054", 12),
        ];
        foreach (var (key, count) in loose) bag.AddInventoryItem(key, 0, count, null, show: false);
    }
}
