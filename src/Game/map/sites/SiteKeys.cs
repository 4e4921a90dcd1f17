namespace Tovrin;

/// <summary>Enter and Space press the button of the nearest site whose whole price the player has.</summary>
public static class SiteKeys
{
    public static void Listen()
    {
        if (!ConfirmKeys.WereStruck || !PartyJoystick.IsWorldInFront()) return;
        var here = HeroManager.Instance.GetHeroCenterPos();
        CameraManager.Instance.NearBuildings.OfType<BaseBuildingActor>().Where(static site => site.BuildingUI?.WorldUI is { Object.IsSwitchedOn: true } && CanPay(site))
            .MinBy(site => Vector2.DistanceSquared(site.Object.Position, here))?.BuildingUI?.WorldUI?.OnClick();
    }

    /// <summary>What is bought in the shop is no matter of a key.</summary>
    private static bool CanPay(BaseBuildingActor site) => site.baseActive
        && site.TableWorldBuildingData.category != BuildingCategory.Package
        && site.TableWorldBuildingData.rLv <= UserDataManager.User.Level
        && site.CurrentDatas.TrueForAll(static need => need.Held() >= need.Amount);
}
