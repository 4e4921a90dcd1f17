// Extensions and a namespace of their own: the real members win as soon as they are there, without a clash.
global using Tovrin.Pending;

namespace Tovrin.Pending;

public static class Logic_Event
{
    public static WorldEventData? curEWorldData => null;
}

public static class Logic_InventoryCheck
{
    public static bool HasMonthlyTicket => false;
    public static bool IsFull(FIELD_TYPE field) => false;
    public static bool IsRedDotByInvenItem() => false;
}

public enum PubState { HERO }

public static class UIPubPopupParam
{
    public static object Create(PubState state, string reason) => new();
}

public static class UIBonfirePopupParam
{
    public static object Create(FIELD_TYPE field, UNIT_ATTRIBUTE attribute) => new();
}

public sealed class PartyJoystick : Component
{
    public void OnPointerUp() { }
}

public static class CameraStubs
{
    extension(CameraManager camera)
    {
        public static float DEFAULT_CAMERA => 13;
        public Task CameraMoveZoom(Vector2 pos, float zoom, float moveTime, float zoomTime, Ease ease) => Task.CompletedTask;
        public bool IsCameraRange(SceneObject target) => true;
    }

    extension(HeroManager party)
    {
        public bool InstantPackagePop { get => false; set { } }
        public bool IsMoving => false;
        public float MaxDist { get => 1; set { } }
        public PartyJoystick Joystick => party.Object.GetOrAdd<PartyJoystick>();
    }

    extension(UnitManager units)
    {
        public int PrevPower { get => 0; set { } }
        public float GetPower() => 0;
        public void ResetStat(bool full) { }
        public void WarpHero(Vector2 pos, bool dead) { }
        public Task CorTeleporTargetPos(Vector2 pos, Action? onComplete, bool outAnim, Action? onCallback, float moveTime, float zoomTime) => Task.CompletedTask;
    }

    extension(TotalGlobalStat)
    {
        public static bool IsDisplay() => false;
        public static bool IsSpeedUp() => false;
    }

    extension(UtilDunmere)
    {
        public static void GetReward(RewardData reward, Vector2 pos, string rsn, bool force = false) { }
    }

    extension(UserHero heroes)
    {
        public Dictionary<string, UserHeroData> HeroDatas => [];
        public int GetHeroMaxCount() => 1;
        public bool HasFameNote() => false;
        public void InstantInVincibilityOff() { }
    }

    extension(UserHeroData hero)
    {
        public bool CheckLevelup() => false;
    }

    extension(UserInventory bag)
    {
        public bool EmptyInventoryItemByType(ITEM_TYPE type) => true;
        public void RemoveInventoryItem(string key, bool update) { }
        public void UpdatePassive(bool power) { }
    }
}
