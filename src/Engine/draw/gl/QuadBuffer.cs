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
/// Gathers quads and draws them in as few calls as possible: a call ends only where the page stack, the shader or a
/// mask changes.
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
    private readonly Gl _gl;
    private PageStack? _pages;
    private SoftMask _mask;
    private Vector4 _view;
    private bool _usesFull;
    private int _count;
    private int _turn;

    public LookTable Looks { get; } = new();

    /// <summary>Since the last <see cref="Begin"/>.</summary>
    public int Quads { get; private set; }

    public int Calls { get; private set; }

    public QuadBuffer(Gl gl)
    {
        _gl = gl;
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

    /// <summary>Room for one quad: four corners, around it. The caller fills all of them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Corner* Add(PageStack pages, bool hasLook)
    {
        if (pages != _pages || hasLook != _usesFull || _count == Capacity) Switch(pages, hasLook);
        return _corners + (_count++ * 4);
    }

    private void Switch(PageStack pages, bool hasLook)
    {
        Flush();
        _pages = pages;
        _usesFull = hasLook;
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
        var pages = _pages!;
        _turn = (_turn + 1) % Buffers;
        Rlgl.UpdateVertexBuffer(_buffers[_turn], _corners, _count * 4 * sizeof(Corner), 0);
        var full = _usesFull || _mask.IsOn;
        (full ? _full : _plain).Use(_view, new Vector2(1f / (Corner.PixelParts * pages.Width), 1f / (Corner.PixelParts * pages.Height)), _mask);
        if (full)
        {
            Looks.Upload();
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(Looks.Texture);
        }
        Rlgl.ActiveTextureSlot(0);
        _gl.Bind(pages.Id);
        Rlgl.EnableVertexArray(_arrays[_turn]);
        Rlgl.DrawVertexArrayElements(0, _count * 6, null);
        Rlgl.DisableVertexArray();
        _gl.Bind(0);
        Rlgl.DisableShader();
        Quads += _count;
        Calls++;
        _count = 0;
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
