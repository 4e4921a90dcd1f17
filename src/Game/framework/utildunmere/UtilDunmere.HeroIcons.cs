using Tovrin.Protocol;

namespace Tovrin;

public static partial class UtilDunmere
{
    private const string UnknownHeroIcon = "Hero_01_Icon";

    /// <summary>The picture of the hero with whom a ranked party stands.</summary>
    public static string GetUserHeroIcon(RankingWorldScoreInfo userDeckInfo) => GetUserHeroIcon(userDeckInfo.Hero, userDeckInfo.Skin);

    /// <summary>The picture of the player's own hero, in the skin that he wears.</summary>
    public static string GetUserHeroIcon(int category)
    {
        if (TableAccess.GetCategoryUnit(category) is not { } unit || UserDataManager.UserHero.FindHero(unit.Key) is not { } hero) return UnknownHeroIcon;
        return TableAccess.GetTableUnitSkinData(hero.Skin) is { } worn ? $"{unit.icon}_{worn.skin}" : unit.icon;
    }

    /// <param name="category">The category of the hero's unit.</param>
    /// <param name="skin">Counts from 1; 0 for none.</param>
    public static string GetUserHeroIcon(int category, int skin)
    {
        if (TableAccess.GetCategoryUnit(category) is not { } unit) return UnknownHeroIcon;
        var worn = skin > 0 ? TableAccess.GetTableUnitSkinDictionary()?.Find(row => row.category == category && row.index + 1 == skin) : null;
        return worn == null ? unit.icon : $"{unit.icon}_{worn.skin}";
    }

    /// <summary>Shows others the player's new name or portrait. When it fails, the caller takes them back.</summary>
    public static void PutPlayerSummary(PlayerSummary summary, Action? callback, Action? onFailed = null) => PutPlayerSummaryAsync(summary, callback, onFailed).Forget();

    private static async Task PutPlayerSummaryAsync(PlayerSummary summary, Action? callback, Action? onFailed)
    {
        var api = APIManager.Instance;
        api.AsynServer = true;
        try
        {
            await api.ApiClient.PutPlayerSummaryAsync(summary);
        }
        catch (Exception error)
        {
            Log.Warning($"The player's summary was not stored: {error.Message}");
            callback = onFailed;
        }
        finally
        {
            api.AsynServer = false;
        }
        callback?.Invoke();
    }
}
