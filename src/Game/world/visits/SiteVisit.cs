using System.Collections;

namespace Tovrin;

/// <summary>The party brings a construction site what it needs.</summary>
public static class SiteVisit
{
    /// <summary>Sites of this category are bought in the shop.</summary>
    private const int Bought = 40;

    /// <summary>Sites of this kind give a reward when they are full, and ask again.</summary>
    private const int Repeating = 15;

    /// <summary>Pays as much as the player has; a site that is full turns into its building.</summary>
    public static IEnumerator Pay(BaseBuildingActor? site)
    {
        if (site is null) yield break;
        var (row, life) = (site.TableWorldBuildingData, site.LifeCount);
        if (row.category == Bought)
        {
            Offer(site);
            yield break;
        }
        if (!site.IsFull())
        {
            SoundManager.OnPlay("SFX_0016");
            site.SetState(BUILDING_STATE.ACTION);
            site.AddResource();
        }
        // A site that goes back to its pool meanwhile would never say that it is done.
        yield return Wait.While(() => Stands() && site.GetState() == BUILDING_STATE.ACTION);
        if (!Stands()) yield break;

        var repeats = row.category % 100 == Repeating;
        if (repeats && UserDataManager.GetCurWorldType() == WORLD_TYPE.INFINITY) NoteRemainder(site);
        if (!site.IsFull()) site.SetState(BUILDING_STATE.IDLE);
        else if (repeats) RewardAndAskAgain(site);
        else Build(site);
        UserDataManager.UserBuilding.ResetBaseData();

        bool Stands() => site.IsActive && site.LifeCount == life;
    }

    /// <summary>Builds what this product pays for, wherever the party is by now.</summary>
    public static void BuildBought(string product)
    {
        var town = UserDataManager.UserData.userBuilding;
        if (TableAccess.GetTableWorldBuildingDictionary()?.Find(row => row.category == Bought && row.needResources.Contains(product)) is not { } row || town.IsBuild(row.Key)) return;
        if (LiveField.Map?.BaseBuildingActors.FirstOrDefault(actor => actor.Key == row.Key) is { } site)
        {
            Build(site);
            site.AddShopPackageItem();
        }
        else town.AddBuilding(row.Key, 0);
    }

    private static void Build(BaseBuildingActor site)
    {
        if (LiveField.Kind != FIELD_TYPE.STORY) UserDataManager.UserBuilding.AddBuilding(site.Key, site.Level);
        site.ActionBuilding();
    }

    private static void Offer(BaseBuildingActor site)
    {
        var product = site.TableWorldBuildingData.needResources[0];
        UserDataManager.UserShop.AddProductData(product, false);
        UIStateManager.Send(EventMessageKeys.OpenPackagePopup, UIPackagePopupParam.Create(product, null));
    }

    /// <summary>What is still owed to a site of the infinity world is remembered from run to run.</summary>
    private static void NoteRemainder(BaseBuildingActor site)
    {
        if (MapManager.Instance.TableWorldData is not { } world) return;
        if (site.IsFull()) UserDataManager.User.SetRemain(world.CcType, site.TableWorldBuildingData.NeedDatas[0].Amount);
        else if (UserDataManager.UserInfinityWorldBuilding.GetChangeBuilding() is { } paid)
        {
            if (paid.NeedDatas is [var need, ..]) UserDataManager.User.SetRemain(world.CcType, need.Amount);
            UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.BUILD);
        }
    }

    private static void RewardAndAskAgain(BaseBuildingActor site)
    {
        var row = site.TableWorldBuildingData;
        site.CurrentDatas = [.. row.needResources.Zip(row.needAmount, (key, amount) => new BuildingNeedData(key, amount))];
        UserDataManager.UserBuilding.ResetBaseData(site.Key);
        row.GetReward(site.Object.Position);
        site.ResetUI();
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.BUILD | UserDataType.INVENTORY);
    }
}
