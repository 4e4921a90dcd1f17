/*
 * Holds the sizes, tiles and rates of a random map, and supplies its seed text.
 */
using System.Globalization;

namespace Tovrin.Workshop;

/// <summary>The settings of a map that is drawn by chance.</summary>
public sealed class RandMapGenData
{
    public int width { get; set; }

    public int height { get; set; }

    public int randomFillPercent { get; set; }

    public int smoothNum { get; set; } = 15;

    public bool useRandomSeed { get; set; }

    public string seed { get; set; } = "";

    public GroundTile? roadTile { get; set; }

    public GroundTile? roadTile1 { get; set; }

    public GroundTile? roadTile2 { get; set; }

    public List<int> randRate { get; set; } = [];

    public GroundTile? wallTile { get; set; }

    public bool HasRandSeed => useRandomSeed || string.IsNullOrEmpty(seed);

    /// <summary>
    /// A real time of 12.5 with cnt 3 gives "15.5", which is stored. Unless useRandomSeed is set,
    /// later calls then return that text whatever cnt is.
    /// </summary>
    public string Seed(int cnt) => HasRandSeed ? seed = ((float)Clock.RealTime + cnt).ToString(CultureInfo.InvariantCulture) : seed;
}
