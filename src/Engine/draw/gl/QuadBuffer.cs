using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>One corner of a quad as the shader gets it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct Corner
{
    /// <summary>Texture places are counted in eighths of a pixel.</summary>
    public const int PixelParts = 8;

    public float X;
    public float Y;
    public ushort U;
    public ushort V;
    public uint Tint;
    public byte Page;
    public byte Look;
    public ushort Unused;
}

/// <summary>
/// Gathers quads and draws them in as few calls as possible: a call ends only where the shader or a mask changes, or another
/// texture finds no room among those that take part.
/// </summary>
internal sealed unsafe class QuadBuffer : IDisposable
{
    private const int Capacity = 16384; // four corners each, counted in 16 bits
    private const int Buffers = 3; // the driver may still read the last ones
    private readonly Corner* _corners = (Corner*)NativeMemory.AlignedAlloc((nuint)(Capacity * 4 * sizeof(Corner)), 64);
    private readonly uint[] _arrays = new uint[Buffers];
    private readonly uint[] _buffers = new uint[Buffers];
    private readonly uint _order;
    private readonly SpriteShader _plain = new(full: false);
    private readonly SpriteShader _full = new(full: true);
    private readonly PageTexture[] _textures = new PageTexture[SpriteShader.Textures];
    private SoftMask _mask;
    private Vector4 _view;
    private bool _usesFull;
    private int _textureCount;
    private int _count;
    private int _turn;

    public LookTable Looks { get; } = new();

    /// <summary>Since the last <see cref="Begin"/>.</summary>
    public int Quads { get; private set; }

    public int Calls { get; private set; }

    public QuadBuffer()
    {
        var order = new ushort[Capacity * 6];
        for (int i = 0, corner = 0; i < order.Length; i += 6, corner += 4)
        {
            order[i] = order[i + 3] = (ushort)corner;
            order[i + 1] = (ushort)(corner + 1);
            order[i + 2] = order[i + 4] = (ushort)(corner + 2);
            order[i + 5] = (ushort)(corner + 3);
        }
        for (var i = 0; i < Buffers; i++)
        {
            _arrays[i] = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_arrays[i]);
            _buffers[i] = Rlgl.LoadVertexBuffer(null, Capacity * 4 * sizeof(Corner), true);
            Attribute(0, 2, 0x1406, false, 0);
            Attribute(1, 2, 0x1403, false, 8);
            Attribute(2, 4, 0x1401, true, 12);
            Attribute(3, 4, 0x1401, false, 16);
            if (i == 0)
                fixed (ushort* data = order) _order = Rlgl.LoadVertexBufferElement(data, order.Length * 2, false);
            else Rlgl.EnableVertexBufferElement(_order);
            Rlgl.DisableVertexArray();
        }
    }

    private static void Attribute(uint index, int parts, int type, bool fraction, int at)
    {
        Rlgl.SetVertexAttribute(index, parts, type, fraction, sizeof(Corner), at);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <param name="view">Leads from target pixels to -1…1: scale and offset.</param>
    public void Begin(Vector4 view)
    {
        Flush();
        _view = view;
    }

    public void ResetCounts() => Quads = Calls = 0;

    public void SetMask(in SoftMask mask)
    {
        if (_mask == mask) return;
        Flush();
        _mask = mask;
    }

    /// <summary>Room for one quad: four corners, around it. The caller fills all of them but their page.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Corner* Add(PageTexture texture, bool hasLook)
    {
        if (hasLook != _usesFull || _count == Capacity)
        {
            Flush();
            _usesFull = hasLook;
        }
        var page = PageOf(texture);
        var corner = _corners + (_count++ * 4);
        corner[0].Page = corner[1].Page = corner[2].Page = corner[3].Page = page;
        return corner;
    }

    private byte PageOf(PageTexture texture)
    {
        for (var i = 0; i < _textureCount; i++)
            if (_textures[i] == texture) return (byte)i;
        if (_textureCount == _textures.Length) Flush();
        _textures[_textureCount] = texture;
        return (byte)_textureCount++;
    }

    public byte RowOf(SpriteLook look)
    {
        if (Looks.IsFull) ClearLooks();
        return Looks.RowOf(look);
    }

    public byte RowOfCover(Color color)
    {
        if (Looks.IsFull) ClearLooks();
        return Looks.RowOfCover(color);
    }

    private void ClearLooks()
    {
        Flush();
        Looks.Clear();
    }

    public void Flush()
    {
        if (_count == 0) return;
        _turn = (_turn + 1) % Buffers;
        Rlgl.UpdateVertexBuffer(_buffers[_turn], _corners, _count * 4 * sizeof(Corner), 0);
        var full = _usesFull || _mask.IsOn;
        Span<Vector2> sizes = stackalloc Vector2[_textures.Length];
        for (var i = 0; i < sizes.Length; i++)
        {
            // None may be left from earlier: a picture that is drawn to must not lie where the shader could look.
            var texture = _textures[i < _textureCount ? i : 0];
            sizes[i] = new Vector2(1f / (Corner.PixelParts * texture.Width), 1f / (Corner.PixelParts * texture.Height));
            Rlgl.ActiveTextureSlot(i);
            Rlgl.EnableTexture(texture.Id);
        }
        (full ? _full : _plain).Use(_view, sizes, _mask);
        if (full)
        {
            // First, because an upload binds its table to the active slot.
            Rlgl.ActiveTextureSlot(_textures.Length);
            Looks.Upload();
            Rlgl.EnableTexture(Looks.Texture);
        }
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(_arrays[_turn]);
        Rlgl.DrawVertexArrayElements(0, _count * 6, null);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Quads += _count;
        Calls++;
        _count = _textureCount = 0;
    }

    public void Dispose()
    {
        for (var i = 0; i < Buffers; i++)
        {
            Rlgl.UnloadVertexBuffer(_buffers[i]);
            Rlgl.UnloadVertexArray(_arrays[i]);
        }
        Rlgl.UnloadVertexBuffer(_order);
        Looks.Dispose();
        _plain.Dispose();
        _full.Dispose();
        NativeMemory.AlignedFree(_corners);
    }
}
