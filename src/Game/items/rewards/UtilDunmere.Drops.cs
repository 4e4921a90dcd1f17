using System.Collections;

namespace Tovrin;

/// <summary>Loot on the field. It is granted when it is picked up, except in dungeons that pay their tally only after a won run.</summary>
public static partial class UtilDunmere
{
    private const int ResourcePieceSize = 3;
    private const int MostResourcePieces = 7;
    private const string PlainDropSound = "SOUND_ETC_0004";

    private static bool GrantsAtOnce => LiveField.IsWorld || DungeonManager.IsInstantGet();

    /// <summary>Lets a beast's drop fall.</summary>
    /// <param name="actor">Whom it flies to.</param>
    /// <param name="already">It was granted elsewhere, and is only shown.</param>
    public static void GetDropItem(DropItemData? dropItem, Vector2 pos, Actor? actor, bool already)
    {
        try
        {
            if (dropItem?.ItemData is not { } item || (item.itemType == ITEM_TYPE.SKILL && LiveField.IsWorld) || LiveField.Party?.IsReadyDungeon == true) return;
            var count = DropCount(dropItem);
            PlayDropSound(item);
            if (item.IsArtifactPart || !DungeonManager.IsInstantGet())
            {
                if (!Logic_InventoryCheck.PossibleAddItem(item.Key)) return;
                LiveField.Party?.AddDropItem(item.Key, count, false);
            }
            if (item.IsArtifactPart)
            {
                WaitSaveServerAsync(dropItem, pos, RSN_KEY.DROP, 0).Forget();
                return;
            }
            var instant = LiveField.IsWorld || item.itemType == ITEM_TYPE.SKILL || LiveField.Kind == FIELD_TYPE.DEFENCE;
            var grade = item.itemType == ITEM_TYPE.RESOURCE && item.Key != ItemKeys.RedStone ? GRADE_TYPE.NONE : item.itemGrade;
            ShowPickup(item, count, pos, actor, instant, grade, () => CollectDrop(item, count, already));
        }
        catch (Exception error)
        {
            Log.Error($"@@ Drop Item Loop : {error}");
        }
    }

    /// <summary>Lets a resource fall out in up to seven pieces.</summary>
    /// <param name="already">It was granted elsewhere, and is only shown.</param>
    public static IEnumerator CorDropResource(Vector2 pos, RESOURCE_TYPE resourceType, int amount, string rsn, bool toast, bool already = false)
    {
        if (resourceType == RESOURCE_TYPE.NONE) yield break;
        var rate = TotalGlobalStat.GetDropResourceRate(resourceType);
        if (toast) PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, resourceType.ToString(), amount * rate);
        if (!GrantsAtOnce && rsn == RSN_KEY.DROP) LiveField.Party?.AddDropResource(resourceType, amount, false);

        var instant = LiveField.IsWorld || LiveField.Kind == FIELD_TYPE.STORY;
        var sprite = TableAccess.GetResourceItemSprite(resourceType);
        foreach (var piece in SplitIntoPieces(amount))
        {
            SoundManager.OnPlay(PlainDropSound, place: pos);
            DropItem.Spawn(pos).SetImage(sprite, piece * rate, already ? null : _ => CollectResource(resourceType, piece * rate, rsn), instant);
            yield return Wait.Seconds(0.1);
        }
    }

    /// <summary>Of gear that is found at this level of a mode.</summary>
    public static int LevelAround(int level) => Math.Max(Chance.Range(level - 1, level + 2), 1);

    /// <summary>Pieces of equal size; the last one takes what is left.</summary>
    internal static IEnumerable<int> SplitIntoPieces(int amount)
    {
        var pieces = ((amount - 1) / ResourcePieceSize) + 1;
        var size = pieces > MostResourcePieces ? ToIntRound((float)amount / MostResourcePieces) : ResourcePieceSize;
        for (var left = Math.Min(pieces, MostResourcePieces); left > 0 && amount > 0; left--)
        {
            var piece = left == 1 ? amount : Math.Min(size, amount);
            amount -= piece;
            yield return piece;
        }
    }

    /// <param name="earned">The store takes it even when it is full.</param>
    private static void CollectResource(RESOURCE_TYPE type, int amount, string rsn, bool earned = false)
    {
        if (!GrantsAtOnce) return;
        if (rsn == RSN_KEY.DROP) LiveField.Party?.AddDropResource(type, amount, false);
        UserDataManager.User.AddResource(type, amount, rsn, force: earned);
    }

    private static void CollectDrop(TableItemData item, int count, bool already)
    {
        if (!Logic_InventoryCheck.PossibleAddItem(item.Key) || already) return;
        if (GrantsAtOnce) LiveField.Party?.AddDropItem(item.Key, count, false);
        else if (item.itemType != ITEM_TYPE.SKILL) return;
        UserDataManager.UserInventory.AddInventoryItem(item.Key, DropLevel(item), count, LiveField.Kind == FIELD_TYPE.DIMENSION ? RSN_KEY.RIFT : RSN_KEY.DROP, force: false);
    }

    private static int DropCount(DropItemData drop)
    {
        if (LiveField.Kind == FIELD_TYPE.DIMENSION && drop.IsGlass) return ToIntRound(drop.Count * UserDataManager.UserHero.dimensionBonus);
        return LiveField.IsAbyss && ItemKeys.AbyssSeasonGoods.Contains(drop.Key) ? drop.Count * UserDataManager.UserAbyss.AbyssDropBonus : drop.Count;
    }

    /// <summary>In modes with levels of their own, what drops is about as good as the level is high.</summary>
    private static int DropLevel(TableItemData item)
    {
        // Coins and keys with a level would lie in stacks of their own, which no price is ever taken from.
        if (item.itemType is not (ITEM_TYPE.ITEM or ITEM_TYPE.SKILL)) return 0;
        if (LiveField.Kind == FIELD_TYPE.EVENT_TOWER || UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT) return Logic_Event.curEWorldData is { } world ? LevelAround(world.LvC) : 0;
        return item.itemType == ITEM_TYPE.ITEM ? DungeonManager.ModeOf(LiveField.Kind)?.LevelOfFind(item) ?? 0 : 0;
    }

    private static void ShowPickup(TableItemData item, int count, Vector2 pos, Actor? actor, bool instant, GRADE_TYPE grade, Action onCollect) =>
        DropItem.Spawn(pos).SetImage(ResourceManager.GetSprite(item.image), count, _ => onCollect(), instant, grade, actor);

    private static void PlayDropSound(TableItemData item) => SoundManager.OnPlay(item switch
    {
        { itemType: not ITEM_TYPE.ITEM } => PlainDropSound,
        { itemGrade: GRADE_TYPE.LEGEND } => "SOUND_ETC_0007",
        { itemGrade: GRADE_TYPE.UNIQUE } => "SOUND_ETC_0006",
        _ => "SOUND_ETC_0005",
    });
}
