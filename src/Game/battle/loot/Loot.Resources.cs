/*
 * Throws the resource that a monster carried and credits it when the thrown item reports its
 * collection. DropResource works out the amount with Rate, then takes one of three ways: shards
 * fly in several pieces, ruins resources carry their grade, and the rest goes as one item. Throw
 * spawns the item, and the callback handed to it does the booking, so nothing is added to the
 * player's resources before that callback runs.
 */
namespace Tovrin;

public sealed partial class Loot
{
    private const float FountainHeight = 4.75f;

    /// <summary>
    /// Rests on the order of the enum: a value put between these two becomes a shard as well.
    /// </summary>
    private bool IsShard => _resource is >= RESOURCE_TYPE.INF_NONE and <= RESOURCE_TYPE.INF_BLEEDING;

    private bool IsFromRuins => _resource is RESOURCE_TYPE.RUINS or RESOURCE_TYPE.CHARM;

    /// <summary>Its resource, once.</summary>
    public void DropResource()
    {
        if (_resource == RESOURCE_TYPE.NONE || _amount <= 0) return;
        var rate = Rate();
        var count = UtilDunmere.ToIntRound(rate * _amount);
        // The story hears of the amount at the drop, not at the collection.
        if (Map.CurrentField == FIELD_TYPE.STORY) GameStateManager.Send(EventMessageKeys.STORY_ADD_RESOURCE, _resource, count);
        if (IsShard)
            foreach (var piece in Split(count, Chance.Range(6, 11))) Throw(piece, Map.IsWorld, -1, _ => CollectShards(piece));
        else if (IsFromRuins) Throw((int)rate, true, (int)_elite, place => CollectInRuins(count, place));
        else Throw(count, Map.IsWorld || Map.CurrentField is FIELD_TYPE.STORY or FIELD_TYPE.ABYSS, -1, _ => Collect(count));
    }

    private float Rate()
    {
        if (_resource is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE or RESOURCE_TYPE.MEAT) return TotalGlobalStat.GetDropResourceRate(_resource);
        if (IsShard) return Map.DropAdd;
        if (!IsFromRuins || TableAccess.GetTableDefineData("Define_RUINS_ELITE_RANDOM_RANGE")?.strVal.ElementAtOrDefault((int)_elite) is not { } range)
            return 1;
        // The grade has picked the name of a second define, whose entries 0 and 1 bound the draw.
        // The result is whole, so the cast to int in DropResource loses nothing.
        return UtilDunmere.ToIntRound(Chance.Range(UtilDunmere.Define(range, 0), UtilDunmere.Define(range, 1)));
    }

    /// <summary>Up to so many pieces of one size, and the rest. None is empty.</summary>
    public static IEnumerable<int> Split(int count, int pieces)
    {
        // 20 in 6 pieces gives size 3: five times 3, then the rest of 5. 10 in 6 rounds up to 2
        // and ends after five pieces. 2 in 6 rounds to 0, so the loop is skipped and 2 comes as
        // one piece.
        var size = UtilDunmere.ToIntRound((float)count / pieces);
        for (var i = 1; i < pieces && size > 0 && count > size; i++, count -= size) yield return size;
        if (count > 0) yield return count;
    }

    private void Throw(int amount, bool instant, int rate, Action<Vector2> onCollected)
    {
        SoundManager.OnPlay("SOUND_ETC_0004", place: _place);
        DropItem.Spawn(_fountain is null ? _place : _place + new Vector2(0, FountainHeight))
            .SetImage(TableAccess.GetResourceItemSprite(_resource), amount, onCollected, instant, actor: _fountain, rate: rate);
    }

    /// <summary>Some modes pay only a won run: until then it is merely tallied.</summary>
    private void Collect(int count)
    {
        HeroManager.Instance.AddDropResource(_resource, count, false);
        if (Map.IsWorld || DungeonManager.IsInstantGet()) UserDataManager.User.AddResource(_resource, count, Reason);
    }

    private void CollectShards(int piece)
    {
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, _resource.ToString(), piece);
        Collect(piece);
    }

    private void CollectInRuins(int count, Vector2 place)
    {
        HeroManager.Instance.AddDropResource(_resource, count, _resource == RESOURCE_TYPE.RUINS);
        UIRuinsTop.Shown?.FlyResource(_resource, count, place);
        // Paid in any mode, unlike in Collect, and also when no top bar is there to show the
        // flight.
        UserDataManager.User.AddResource(_resource, count, Reason);
    }
}
