using System.Diagnostics;

namespace Tovrin.Engine;

/// <summary>
/// The texture of each page number. A page of the atlas gets its own when it is first asked for, and those drawn least recently make
/// room. Render targets join with numbers of their own.
/// </summary>
internal sealed unsafe class PageTable : IDisposable
{
    /// <summary>What was drawn within so many pictures is in sight, and stays.</summary>
    private const int InSight = 8;

    /// <summary>For all pages of the atlas together.</summary>
    private const long MostBytes = 256 << 20;

    private const int ComingAtOnce = 4;

    private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(3);

    private readonly Gl _gl;
    private readonly IReadOnlyList<SheetPage> _files;
    private readonly PageReader _reader;
    private readonly FadingPages _fading = new();
    private readonly Queue<int> _common;
    private readonly Queue<int> _likely = [];

    /// <summary>Pages on their way, with their textures once the first rows are there.</summary>
    private readonly Dictionary<int, PageTexture?> _coming = [];

    private readonly Stack<int> _free = [];
    private PageTexture?[] _textures;
    private long[] _drawnAt;
    private long _picture = InSight + 1;
    private long _missesBefore = -1;
    private long _bytes;
    private int _count;

    public PageTable(Gl gl, IReadOnlyList<SheetPage> files)
    {
        (_gl, _files, _count) = (gl, files, files.Count);
        _reader = PageReader.Take(files);
        foreach (var page in _reader.Begun) _coming[page] = null;
        _common = new Queue<int>(Enumerable.Range(0, files.Count).Where(page => !files[page].IsLate));
        _textures = new PageTexture?[files.Count + 64];
        _drawnAt = new long[_textures.Length];
    }

    /// <summary>Whether a picture waits for its pages.</summary>
    public bool Waits { get; set; } = true;

    /// <summary>How often something was left undrawn for want of its page.</summary>
    public long Misses { get; private set; }

    /// <summary>How many pages have come so far.</summary>
    public long Arrivals { get; private set; }

    /// <summary>A picture has been begun, and nothing was left out of it.</summary>
    public bool IsWhole => Misses == _missesBefore;

    /// <summary>Some pages are still fading in.</summary>
    public bool HasLate => _fading.HasAny;

    /// <summary>Null while the page is on its way.</summary>
    public PageTexture? this[int page]
    {
        get
        {
            _drawnAt[page] = _picture;
            return _textures[page] ?? Miss(page);
        }
    }

    /// <summary>How much of a page's sprites is to be seen yet.</summary>
    public float PartOf(int page) => _fading.PartOf(page);

    /// <summary>It will be drawn soon.</summary>
    public void Expect(int page)
    {
        if (page >= _files.Count) return;
        _drawnAt[page] = _picture;
        Fetch(page);
    }

    /// <summary>It will come when nothing else does, if it finds free room: no other page is forgotten for it.</summary>
    public void Offer(int page) => _likely.Enqueue(page);

    /// <summary>Takes what has been unpacked, for a small part of a frame.</summary>
    public void BeginPicture()
    {
        _fading.DropFinished();
        var wasWhole = IsWhole;
        _missesBefore = Misses;
        _picture++;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < UploadTime && _reader.TryTake(out var band, waits: false)) Upload(band);
        if (Waits) return;
        if (wasWhole) FetchAhead();
        if (_coming.Count > 0) Redraw.Ask();
    }

    public int Add(PageTexture target)
    {
        if (!_free.TryPop(out var page))
        {
            page = _count++;
            if (page >= _textures.Length)
            {
                Array.Resize(ref _textures, page * 2);
                Array.Resize(ref _drawnAt, page * 2);
            }
        }
        _textures[page] = target;
        return page;
    }

    public void Remove(int page)
    {
        _textures[page] = null;
        _free.Push(page);
    }

    /// <summary>The picture shows something that isn't whole yet.</summary>
    public void NoteMiss()
    {
        Misses++;
        Redraw.Ask();
    }

    public void Dispose()
    {
        _reader.Dispose();
        foreach (var texture in _textures.Take(_files.Count).Concat(_coming.Values)) texture?.Dispose();
    }

    private PageTexture? Miss(int page)
    {
        if (page >= _files.Count) throw new InvalidOperationException($"Page {page} has been given back already");
        Fetch(page);
        if (Waits)
        {
            while (_textures[page] is null && _reader.TryTake(out var band, waits: true)) Upload(band);
            return _textures[page];
        }
        _fading.NoteMissing(page);
        NoteMiss();
        return null;
    }

    private void Fetch(int page)
    {
        if (_textures[page] is null && _coming.TryAdd(page, null)) _reader.Ask(page);
    }

    /// <summary>The common pages come while no other is wanted, and then those that were offered.</summary>
    private void FetchAhead()
    {
        while (_coming.Count < ComingAtOnce && _common.TryDequeue(out var page)) Fetch(page);
        if (_coming.Count == 0 && _likely.TryDequeue(out var next) && _bytes + _files[next].Bytes <= MostBytes) Fetch(next);
    }

    private void Upload(in PageReader.Band band)
    {
        var file = _files[band.Page];
        var texture = _coming[band.Page] ??= Create(file);
        fixed (byte* pixels = band.Pixels) texture.Write(0, band.Top, file.Width, band.Rows, pixels);
        _reader.GiveBack(band);
        if (band.Top + band.Rows < file.Height) return;
        _coming.Remove(band.Page);
        _textures[band.Page] = texture;
        _fading.NoteArrival(band.Page);
        Arrivals++;
        if (band.Trouble is not null) Log.Error($"{file.File} cannot be read, so its sprites stay unseen: {band.Trouble}");
    }

    private PageTexture Create(SheetPage file)
    {
        while (_bytes + file.Bytes > MostBytes && Oldest() is { } oldest) Forget(oldest);
        _bytes += file.Bytes;
        return new PageTexture(_gl, file.Width, file.Height);
    }

    /// <summary>Null when all are in sight.</summary>
    private int? Oldest() => Enumerable.Range(0, _files.Count).Where(page => _textures[page] is not null && _drawnAt[page] < _picture - InSight)
        .Select(static page => (int?)page).MinBy(page => _drawnAt[page!.Value]);

    private void Forget(int page)
    {
        _textures[page]!.Dispose();
        _textures[page] = null;
        _bytes -= _files[page].Bytes;
    }
}
