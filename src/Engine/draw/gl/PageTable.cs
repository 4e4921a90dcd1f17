using System.Diagnostics;

namespace Tovrin.Engine;

/// <summary>
/// Where each page number can be drawn from. Pages come when they are asked for, and those drawn least recently make room.
/// Render targets join with numbers of their own.
/// </summary>
internal sealed unsafe partial class PageTable : IDisposable
{
    /// <summary>What was drawn within so many pictures is in sight, and stays.</summary>
    private const int InSight = 8;

    private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(3);

    private readonly Gl _gl;
    private readonly IReadOnlyList<SheetPage> _files;
    private readonly PageReader _reader;
    private readonly FadingPages _fading = new();
    private readonly Stack<int> _free = [];

    /// <summary>For each number: where it can be drawn from, or nothing yet.</summary>
    private PagePlace[] _places;

    private long[] _drawnAt;

    /// <summary>Has come before the texture that it belongs to.</summary>
    private PageReader.Band? _early;

    /// <summary>Until the shared stack stands.</summary>
    private PageStack? _firstLetters;

    private long _picture = InSight + 1;
    private long _missesBefore = -1;
    private int _count;
    private int _coming;
    private bool _isSmall;

    public PageTable(Gl gl, StackMaker maker, IReadOnlyList<SheetPage> files)
    {
        (_gl, _files) = (gl, files);
        (_shared, _single) = (new SharedStack(gl, maker), new SingleTextures(gl, maker));
        _reader = PageReader.Take(files);
        _common = new Queue<int>(Enumerable.Range(0, files.Count).Where(page => !files[page].IsLate));
        _homes = new PagePlace[files.Count];
        _places = new PagePlace[files.Count + 64];
        _drawnAt = new long[_places.Length];
        LetterPage = files.Count;
        _count = files.Count + 1;
        foreach (var page in _reader.Begun) (_homes[page], _coming) = (SingleHome(page), _coming + 1);
    }

    /// <summary>The page that letters are drawn on.</summary>
    public int LetterPage { get; }

    /// <summary>So much of their page is theirs.</summary>
    public int LetterRows => _shared.LetterRows;

    /// <summary>
    /// Fresh memory is what a start costs. While only a title is shown, its few pages and letters get textures of just their size;
    /// the room for all others is made behind it.
    /// </summary>
    public bool IsSmall
    {
        get => _isSmall;
        set
        {
            if (_isSmall == value) return;
            _isSmall = value;
            if (!value) ShareCommonPages();
        }
    }

    /// <summary>The stack for all pages stands.</summary>
    public bool HasRoom => !_isSmall && _shared.IsReady;

    public bool Waits
    {
        get => _shared.Waits;
        set
        {
            _shared.Waits = value;
            if (value) FinishGrowing();
        }
    }

    /// <summary>How often something was left undrawn for want of its page.</summary>
    public long Misses { get; private set; }

    /// <summary>How many pages have come so far.</summary>
    public long Arrivals { get; private set; }

    /// <summary>A picture has been begun, and nothing was left out of it.</summary>
    public bool IsWhole => Misses == _missesBefore;

    /// <summary>Some pages are still fading in.</summary>
    public bool HasLate => _fading.HasAny;

    /// <summary>Its stack is null while the page is on its way.</summary>
    public ref readonly PagePlace this[int page]
    {
        get
        {
            _drawnAt[page] = _picture;
            if (_places[page].Stack is null)
            {
                if (page == LetterPage) _places[page] = FirstLetters();
                else Miss(page);
            }
            return ref _places[page];
        }
    }

    /// <summary>How much of a page's sprites is to be seen yet.</summary>
    public float PartOf(int page) => _fading.PartOf(page);

    /// <summary>Takes what has been unpacked, for a small part of a frame.</summary>
    public void BeginPicture()
    {
        _fading.DropFinished();
        var wasWhole = IsWhole;
        _missesBefore = Misses;
        _picture++;
        var start = Stopwatch.GetTimestamp();
        if (HasRoom && _firstLetters is not null) MoveLetters();
        FinishGrowing();
        while (Stopwatch.GetElapsedTime(start) < UploadTime && TryTake(out var band)) Upload(band);
        FetchAhead(wasWhole);
    }

    public int Add(PageStack stack, int layer)
    {
        if (!_free.TryPop(out var page))
        {
            page = _count++;
            if (page >= _places.Length)
            {
                Array.Resize(ref _places, page * 2);
                Array.Resize(ref _drawnAt, page * 2);
            }
        }
        _places[page] = new PagePlace(stack, (byte)layer);
        return page;
    }

    public void Remove(int page)
    {
        _places[page] = default;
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
        _firstLetters?.Dispose();
        _single.Dispose();
        _shared.Dispose();
    }

    private void Miss(int page)
    {
        if (page >= _files.Count) throw new InvalidOperationException($"Page {page} has been given back already");
        Need(page);
        if (Waits)
        {
            if (_early is { } early) Upload(early);
            _early = null;
            while (_places[page].Stack is null && _reader.TryTake(out var band, waits: true)) Upload(band);
            return;
        }
        _fading.NoteMissing(page);
        NoteMiss();
    }

    private PagePlace FirstLetters() => _isSmall || (!Waits && _shared.IsBeingMade)
        ? new PagePlace(_firstLetters = new PageStack(_gl, 1024, 512, 1), 0)
        : _shared.Letters;

    private void MoveLetters()
    {
        _firstLetters!.Dispose();
        _firstLetters = null;
        _places[LetterPage] = _shared.Letters;
    }

    private void FinishGrowing()
    {
        if (_shared.FinishGrowing() && _shared.Has(_places[LetterPage])) _places[LetterPage] = _shared.Letters;
    }

    /// <summary>What has been unpacked, unless the texture that it belongs to is still being made.</summary>
    private bool TryTake(out PageReader.Band band)
    {
        band = default;
        if (_early is null && _reader.TryTake(out var next, waits: false)) _early = next;
        if (_early is not { } early || _homes[early.Page] is not { Stack: { IsReady: true } stack, Layer: var layer } || layer >= stack.Count) return false;
        (band, _early) = (early, null);
        return true;
    }

    private void Upload(in PageReader.Band band)
    {
        var (home, file) = (_homes[band.Page], _files[band.Page]);
        fixed (byte* pixels = band.Pixels) home.Stack!.Write(home.Layer, home.X, home.Y + band.Top, file.Width, band.Rows, pixels);
        _reader.GiveBack(band);
        if (band.Top + band.Rows < file.Height) return;
        _places[band.Page] = home;
        // Until now it may have been drawn from a texture of its own.
        if (_shared.Has(home)) _single.Delete(band.Page);
        _fading.NoteArrival(band.Page);
        _coming--;
        Arrivals++;
        if (band.Trouble is not null) Log.Error($"{file.File} cannot be read, so its sprites stay unseen: {band.Trouble}");
    }
}
