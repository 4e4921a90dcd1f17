using System.Globalization;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>What the till asks for each product, read from the game's own table.</summary>
internal sealed class PriceList
{
    private readonly Dictionary<string, int> _prices = [];

    public PriceList(string file)
    {
        var rows = File.ReadLines(file).Select(static line => line.Split('\t')).ToArray();
        var (product, price) = (Column("googleID"), Column("price"));
        foreach (var row in rows.Skip(1).Where(row => row.Length > Math.Max(product, price) && row[product].Length > 0))
        {
            if (!int.TryParse(row[price], NumberStyles.None, CultureInfo.InvariantCulture, out var buttons))
                throw new InvalidDataException($"{file}: {row[product]} costs \"{row[price]}\", which is no number of buttons");
            _prices[row[product]] = buttons;
        }

        int Column(string name)
        {
            var at = rows.Length == 0 ? -1 : Array.IndexOf(rows[0], name);
            return at >= 0 ? at : throw new InvalidDataException($"{file}: no column {name}");
        }
    }

    public int Of(string product) =>
        _prices.TryGetValue(product, out var price) ? price : throw new Refusal(ErrorCode.NOT_FOUND, $"Nothing is sold as \"{product}\".");
}
