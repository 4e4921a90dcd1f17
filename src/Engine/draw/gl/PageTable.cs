using System.Buffers.Binary;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>
/// Where each page number lies on the graphics card. The pages that are always needed and the letters share one stack;
/// drawings of single screens are loaded when first drawn, and render targets join with numbers of their own.
/// </summary>
internal sealed unsafe class PageTable : IDisposable
{
    private readonly Gl _gl;
    private readonly IReadOnlyList<SheetPage> _files;
    private readonly List<PageStack> _own = [];
    private readonly Stack<int> _free = [];
    private Place[] _places;
    private int _count;

    internal struct Place
    {
        public PageStack? Stack;
        public byte Layer;
    }

    /// <summary>The page that letters are drawn on.</summary>
    public int LetterPage { get; }

    public PageTable(Gl gl, IReadOnlyList<SheetPage> files)
    {
        _gl = gl;
        _files = files;
        _places = new Place[files.Count + 16];
        LetterPage = files.Count;
        _count = files.Count + 1;

        var (width, height) = (2048, 2048);
        var layers = 1;
        foreach (var page in files)
        {
            if (page.IsLate) continue;
            var (pageWidth, pageHeight) = SizeOf(page.File);
            (width, height) = (Math.Max(width, pageWidth), Math.Max(height, pageHeight));
            layers++;
        }
        var stack = new PageStack(gl, width, height, layers);
        _own.Add(stack);
        var next = 0;
        var pictures = files.Select(page => page.IsLate ? null : Task.Run(() => Raylib.LoadImage(page.File))).ToArray();
        for (var i = 0; i < files.Count; i++)
        {
            if (pictures[i] is not { } picture) continue;
            _places[i] = new Place { Stack = stack, Layer = (byte)next };
            Upload(stack, next++, picture.Result, files[i].File);
        }
        _places[LetterPage] = new Place { Stack = stack, Layer = (byte)next };
        Clear(stack, next);
    }

    public ref readonly Place this[int page]
    {
        get
        {
            if (_places[page].Stack is null) LoadLate(page);
            return ref _places[page];
        }
    }

    public int Add(PageStack stack, int layer)
    {
        if (!_free.TryPop(out var page))
        {
            page = _count++;
            if (page >= _places.Length) Array.Resize(ref _places, page * 2);
        }
        _places[page] = new Place { Stack = stack, Layer = (byte)layer };
        return page;
    }

    public void Remove(int page)
    {
        _places[page] = default;
        _free.Push(page);
    }

    public void Dispose()
    {
        foreach (var stack in _own) stack.Dispose();
    }

    private void LoadLate(int page)
    {
        if (page >= _files.Count) throw new InvalidOperationException($"Page {page} has been given back already");
        var file = _files[page].File;
        var (width, height) = SizeOf(file);
        var stack = new PageStack(_gl, width, height, 1);
        _own.Add(stack);
        Upload(stack, 0, Raylib.LoadImage(file), file);
        _places[page] = new Place { Stack = stack };
    }

    private static void Upload(PageStack stack, int layer, Image picture, string file)
    {
        if (picture.Data == null || picture.Format != PixelFormat.UncompressedR8G8B8A8)
        {
            Log.Error($"{file} is not a picture with colours and transparency: its sprites stay unseen");
            Clear(stack, layer);
        }
        else stack.Write(layer, 0, 0, picture.Width, picture.Height, picture.Data);
        Raylib.UnloadImage(picture);
    }

    private static void Clear(PageStack stack, int layer)
    {
        var nothing = new uint[stack.Width * 64];
        fixed (uint* pixels = nothing)
            for (var y = 0; y < stack.Height; y += 64) stack.Write(layer, 0, y, stack.Width, Math.Min(64, stack.Height - y), pixels);
    }

    /// <summary>A PNG tells its size in its first bytes.</summary>
    private static (int Width, int Height) SizeOf(string file)
    {
        Span<byte> head = stackalloc byte[24];
        using var stream = File.OpenRead(file);
        stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        var width = BinaryPrimitives.ReadInt32BigEndian(head[16..]);
        var height = BinaryPrimitives.ReadInt32BigEndian(head[20..]);
        return width is > 0 and <= 8192 && height is > 0 and <= 8192 ? (width, height)
            : throw new InvalidDataException($"{file} is not a PNG picture of at most 8192 x 8192");
    }
}
