using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A package whose products are bought one after another.</summary>
public partial class StepUpData
{
    private List<ProductData>? _productDatas;

    [JsonPropertyName("K")] public string Key { get; set; } = "";

    [JsonPropertyName("S")] public int Step { get; set; }

    /// <summary>The end of the offer.</summary>
    [JsonPropertyName("T"), SavedTime(SavedTime.Wait)] public long Time { get; set; }

    [JsonIgnore] public TableSUGData? TableSugData => TableAccess.GetTableSUGData(Key);

    /// <summary>One for each step. They are not among the shop's offers.</summary>
    [JsonIgnore] public List<ProductData> ProductDatas => _productDatas ??= TableSugData?.productKeys.ConvertAll(static key => new ProductData(key, 0, 0, null)) ?? [];

    /// <summary>The step that can be bought now.</summary>
    [JsonIgnore] public ProductData? Current => ProductDatas.ElementAtOrDefault(Step);

    [JsonIgnore] public bool IsBought => Step >= TableSugData?.productKeys.Count;

    public static StepUpData Begin(TableSUGData row) => new() { Key = row.Key, Time = APIManager.GetNowUnixTime() + (row.purchaseTimeMinite * 60L) };
}

/// <summary>A step-up package that came with a new hero.</summary>
public partial class HeroStepUpData
{
    [JsonPropertyName("HSU")] public StepUpData StepUpData { get; set; } = new();

    [JsonIgnore] public TableSUGData? tblSUP => StepUpData.TableSugData;
}
