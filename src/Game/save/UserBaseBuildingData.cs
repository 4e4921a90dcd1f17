namespace Tovrin;

/// <summary>What a construction site still needs. The entries are the site's own: what is paid there is paid here.</summary>
public sealed class UserBaseBuildingData(IEnumerable<BuildingNeedData> needs)
{
    public UserBaseBuildingData() : this([]) { }

    public List<BuildingNeedData> NeedDatas { get; set; } = [.. needs];
}
