namespace Tovrin;

/// <summary>
/// Mends a server copy that an older game has written. That game has played on this device as well, so most steps mend both games. The copy
/// keeps its version until the next upload, so every step must bear running twice.
/// </summary>
/// <param name="version">The data version of the server's copy.</param>
internal sealed class SaveMigration(int version, UserDatas copy, UserDatas local)
{
    private const string AdFreeOffer = "Shop000005";

    private readonly bool _hasPrologueLevel = copy.user.Level == User.PrologueLevel || local.user.Level == User.PrologueLevel;

    /// <summary>The copy wins whatever its age, and is uploaded again.</summary>
    public bool MustReplace { get; } = version == 44 || (version == 3 && copy.user is { Level: >= 29, dfBtn: true } && !local.user.dfBtn);

    public void ApplyToLocal(UserDatas game)
    {
        if (version <= 2 && _hasPrologueLevel) game.user.Exp = 1;
        if (version <= 5) game.userOption.IsFont = 2;
        if (version == 14) game.userShop.lostBox.Clear();
        if (version == 23) game.userRaid.ClearPrologue();
        if (version == 25) (game.userRaid.FixReward, game.userRaid.LastSeason) = (true, 45);
        if (version <= 34) ForgetPackageCounts(game.userShop);
        if (version == 44) RenewAdFreeOffer(game);
        if (version <= 45) MoveToPresets(game);
    }

    public void ApplyToCopy(UserDatas game)
    {
        ApplyToLocal(game);
        if (version <= 64)
            foreach (var craft in game.user.Craft.CraftDatas.Where(static craft => craft.Key is "Craft002013" or "Craft002014")) craft.craftGroup = 0;
        if (version > 65) return;
        foreach (var gear in game.userInventory.EquipmentItemDatas.Where(static gear => !string.IsNullOrEmpty(gear.AddMain)))
        {
            gear.AddMains.Add(gear.AddMain!);
            gear.AddMain = "";
        }
    }

    /// <summary>Charms, artifacts and gear once knew their wearers themselves; now the first preset does. It runs once in a game's life.</summary>
    public static void MoveToPresets(UserDatas game)
    {
        var bag = game.userInventory;
        if (bag.FixIndex) return;
        bag.FixIndex = true;
        if (!bag.PresetDatas.TryGetValue(0, out var preset)) bag.PresetDatas[0] = preset = new PresetData();

        foreach (var (key, charm) in game.userCharm.CharmDatas.Where(static entry => entry.Value.EquipHeroKey.Length > 0))
        {
            preset.CharmDictionary.TryAdd(key, charm.EquipHeroKey);
            charm.ClearEquipHero();
        }
        foreach (var gear in bag.EquipmentItemDatas)
        {
            gear.IsLock = Logic_ItemLock.IsDLockCheck(gear);
            if (gear.IsLock) Logic_ItemLock.UnLockCheck(gear);
            gear.Index++;
            if (gear.Index >= 9000) gear.Index = (gear.Index / 10) + (gear.Index % 10 * 1000);
        }
        foreach (var artifact in bag.ArtifactDatas.Values.Where(static artifact => !string.IsNullOrEmpty(artifact.Hero)))
        {
            preset.ArtifactDictionary.TryAdd(artifact.Key, artifact.Hero);
            artifact.Hero = "";
        }
    }

    private static void ForgetPackageCounts(UserShop shop)
    {
        foreach (var product in shop.ProductDatas.Values.Where(static product => product.TableShopData?.category == 1)) product.Count = 0;
    }

    private static void RenewAdFreeOffer(UserDatas game)
    {
        if (!game.userShop.AdSkip && game.userShop.GetProductData(AdFreeOffer) is { TableShopData: { } row } offer)
            offer.Time = APIManager.GetNowUnixTime() + (row.purchaseTimeMinite * 60L);
    }
}
