namespace Tovrin;

/// <summary>Who swims at a depth.</summary>
public partial class TableFishGroupData
{
    private const int CommonGrade = 4;

    /// <summary>The fish that still come when the player has had his share of the great ones.</summary>
    public List<string> exeptionFishs { get; } = [];

    public List<int> exeptionRatio { get; } = [];

    public override void Initialize()
    {
        exeptionFishs.Clear();
        exeptionRatio.Clear();
        foreach (var (fish, weight) in fishList.Zip(fishRateList))
        {
            if (TableAccess.GetTableFishData(fish) is not { fishGrade: <= CommonGrade }) continue;
            exeptionFishs.Add(fish);
            exeptionRatio.Add(weight);
        }
    }

    public string? GetRandomKey(bool except) =>
        except ? exeptionFishs.ElementAtOrDefault(UtilDunmere.RandomIndex(exeptionRatio)) : fishList.ElementAtOrDefault(UtilDunmere.RandomIndex(fishRateList));
}
