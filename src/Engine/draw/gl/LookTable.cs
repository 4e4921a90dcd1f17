using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>
/// The looks in use, one row of a small texture each. A sprite's corners carry the row's number, so sprites with
/// different looks still go in one draw call. Row 0 is the plain look.
/// </summary>
internal sealed unsafe class LookTable : IDisposable
{
    public const int Rows = 256;
    private const int Columns = 8;
    private readonly byte[] _data = new byte[Rows * Columns * 4];
    private readonly Dictionary<SpriteLook, byte> _rows = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Color, byte> _covers = [];
    private SpriteLook? _last;
    private byte _lastRow;
    private int _used = 1;
    private bool _changed = true;

    public uint Texture { get; }

    public bool IsFull => _used >= Rows;

    public LookTable()
    {
        fixed (byte* data = _data) Texture = Rlgl.LoadTexture(data, Columns, Rows, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, 0x2801, 0x2600);
        Rlgl.TextureParameters(Texture, 0x2800, 0x2600);
    }

    /// <summary>Only when nothing waits to be drawn: rows get new meanings.</summary>
    public void Clear()
    {
        _rows.Clear();
        _covers.Clear();
        _last = null;
        _used = 1;
    }

    public byte RowOf(SpriteLook look)
    {
        if (look == (object?)_last) return _lastRow;
        if (!_rows.TryGetValue(look, out var row))
        {
            row = Add(look.Flash, look.FlashColor, look.Grey);
            for (var i = 0; i < Math.Min(3, look.Swaps.Count); i++)
            {
                Put(row, 2 + (i * 2), look.Swaps[i].From, 1);
                Put(row, 3 + (i * 2), look.Swaps[i].To, 1);
            }
            _rows[look] = row;
        }
        _last = look;
        return _lastRow = row;
    }

    /// <summary>The whole shape in one colour, as outlines need it.</summary>
    public byte RowOfCover(Color color)
    {
        if (!_covers.TryGetValue(color, out var row)) _covers[color] = row = Add(1, color, 0);
        return row;
    }

    public void Upload()
    {
        if (!_changed) return;
        _changed = false;
        fixed (byte* data = _data) Rlgl.UpdateTexture(Texture, 0, 0, Columns, Rows, PixelFormat.UncompressedR8G8B8A8, data);
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    private byte Add(float flash, Color flashColor, float grey)
    {
        var row = (byte)_used++;
        Array.Clear(_data, row * Columns * 4, Columns * 4);
        Put(row, 0, flashColor, flash);
        Put(row, 1, new Color(grey, 0, 0), 1);
        _changed = true;
        return row;
    }

    private void Put(int row, int column, Color color, float alpha)
    {
        var at = ((row * Columns) + column) * 4;
        _data[at] = Part(color.R);
        _data[at + 1] = Part(color.G);
        _data[at + 2] = Part(color.B);
        _data[at + 3] = Part(alpha);
    }

    private static byte Part(float value) => (byte)((Math.Clamp(value, 0, 1) * 255) + .5f);
}
