namespace Tovrin;

/// <summary>In the abyss nobody can walk to the producers: a button sends for what they have made.</summary>
public partial class UIBottomTab
{
    private const string RESOURCE_TIMER = "RESOURCE";
    private const string GatherDelay = "Define_ABYSS_GATHER_COOLTIME";

    private static readonly string[] GatherKeys = ["WorldBuilding001000", "WorldBuilding002000", "WorldBuilding008000"];

    private Picture ResourceDelayImg = null!;

    public Button ResourceBtn { get; set; } = null!;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    public void UpdateAbyssResource()
    {
        var isShown = LiveField.IsAbyss && GatherKeys.Any(key => RecordOf(key) is not null);
        ResourceBtn.Object.SetActive(isShown);
        if (isShown) StartResourceTimer();
        else Routine.StopAll(this, RESOURCE_TIMER);
    }

    /// <summary>For each fetch anew: the player may have been home and raised them.</summary>
    private static List<ResourceGather> InitGather() =>
        [.. GatherKeys.Select(static key => RecordOf(key) is { } record ? new ResourceGather(key, record) : null).OfType<ResourceGather>()];

    /// <summary>The wait begins even when there is nothing to fetch.</summary>
    public void OnClickGatherResource()
    {
        if (APIManager.GetNowUnixTime() < Abyss.AbyssGatherTime)
        {
            TellWait(Abyss.AbyssGatherTime);
            return;
        }
        Abyss.AbyssGatherTime = EndOf(GatherDelay);
        StartResourceTimer();
        var gathered = false;
        foreach (var gather in InitGather())
        {
            if (!gather.CanGather()) continue;
            gather.ActionBuilding();
            gathered = true;
        }
        if (!gathered) Toast.Show("LocalizeAbyssUI000036");
    }

    private static UserBuildingData? RecordOf(string key) => UserDataManager.UserMainWorldBuilding.GetBuildingData(key);

    private void StartResourceTimer() => StartTimer(RESOURCE_TIMER, ResourceDelayImg, GatherDelay, Abyss.AbyssGatherTime = Math.Min(Abyss.AbyssGatherTime, EndOf(GatherDelay)));
}
