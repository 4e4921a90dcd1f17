using System.Diagnostics;

namespace Tovrin.Engine;

/// <summary>
/// Where each page number lies on the graphics card. Pages come when they are asked for, and those drawn least recently make room.
/// They share one stack with the letters, so that a picture takes few calls; a page that is too large for it, or finds no room,
/// gets a texture of its own. Render targets join with numbers of their own.
/// </summary>
internal sealed unsafe class PageTable : IDisposable
{
    /// <summary>Of 58 MB each.</summary>
    private const int Layers = 3;

    /// <summary>For all pages with a texture of their own.</summary>
    private const long OwnBudget = 128 << 20;

    /// <summary>What was drawn within so many pictures is in sight, and stays.</summary>
    private const int InSight = 8;

    private const int JoiningPictures = 8;

    /// <summary>A common page of this size hardly finds room a second time, and from a texture of its own it parts each picture into many calls.</summary>
    private const int StayingBytes = 6 << 20;

    /// <summary>What joins a picture late does so softly.</summary>
    private static readonly TimeSpan FadeTime = TimeSpan.FromMilliseconds(120);

    private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(3);

    private readonly Gl _gl;
    private readonly StackMaker _maker;
    private readonly IReadOnlyList<SheetPage> _files;
    private PageStack? _shared;

    /// <summary>Has come before the texture that it belongs to.</summary>
    private PageReader.Band? _early;

    private PageStack? _firstLetters;
    private readonly StackRoom _room = new(Layers);
    private readonly PageReader _reader;
    private readonly Queue<int> _common;
    private readonly Queue<int> _likely = [];
    private readonly Stack<int> _free = [];

    /// <summary>For each file: where its pixels lie or are going, or nothing.</summary>
    private readonly Place[] _homes;

    /// <summary>For each number: where it can be drawn from, or nothing yet.</summary>
    private Place[] _places;

    private long[] _drawnAt;

    /// <summary>When a page came that had been missed in a picture.</summary>
    private readonly Dictionary<int, long> _cameLate = [];
    private long _picture = InSight + 1;
    private long _ownBytes;
    private long _missesBefore = -1;
    private int _count;
    private int _coming;
    private bool _isSmall;

    internal readonly record struct Place(PageStack? Stack, byte Layer, int X = 0, int Y = 0);

    public PageTable(Gl gl, StackMaker maker, IReadOnlyList<SheetPage> files)
    {
        (_gl, _maker, _files) = (gl, maker, files);
        _reader = new PageReader(files);
        _common = new Queue<int>(Enumerable.Range(0, files.Count).Where(page => !files[page].IsLate));
        _homes = new Place[files.Count];
        _places = new Place[files.Count + 64];
        _drawnAt = new long[_places.Length];
        LetterPage = files.Count;
        _room.Take(Engine.LetterPage.MostSide, Engine.LetterPage.MostSide);
        _count = files.Count + 1;
    }

    /// <summary>The page that letters are drawn on.</summary>
    public int LetterPage { get; }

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
            if (!value) MakeRoom();
        }
    }

    /// <summary>The stack for all pages stands.</summary>
    public bool HasRoom => !_isSmall && _shared is { IsReady: true };

    public bool Waits { get; set; } = true;

    /// <summary>How often something was left undrawn for want of its page.</summary>
    public long Misses { get; private set; }

    /// <summary>How many pages have come so far.</summary>
    public long Arrivals { get; private set; }

    /// <summary>A picture has been begun, and nothing was left out of it.</summary>
    public bool IsWhole => Misses == _missesBefore;

    /// <summary>Its stack is null while the page is on its way.</summary>
    public ref readonly Place this[int page]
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

    /// <summary>Takes what has been unpacked, for a small part of a frame. The common pages come while no other is wanted.</summary>
    public void BeginPicture()
    {
        foreach (var (page, came) in _cameLate)
            if (came == 0 ? _homes[page].Stack is null : Stopwatch.GetElapsedTime(came) >= FadeTime) _cameLate.Remove(page);
        var wasWhole = IsWhole;
        _missesBefore = Misses;
        _picture++;
        var start = Stopwatch.GetTimestamp();
        if (HasRoom && _firstLetters is not null) MoveLetters();
        while (Stopwatch.GetElapsedTime(start) < UploadTime && TryTake(out var band)) Upload(band);
        if (Waits || _isSmall) return;
        while (wasWhole && _coming < 4 && _common.TryDequeue(out var page)) Expect(page);
        if (wasWhole && _coming == 0 && _likely.TryDequeue(out var next)) FetchIntoRoom(next);
        if (wasWhole && _coming == 0 && _ownBytes > 0 && _picture % JoiningPictures == 0) JoinShared();
        if (_coming > 0) Redraw.Ask();
    }

    /// <summary>It will come when nothing else does, if it finds free room: no other page is forgotten for it.</summary>
    public void Offer(int page) => _likely.Enqueue(page);

    /// <summary>Some pages are still fading in.</summary>
    public bool HasLate => _cameLate.Count > 0;

    /// <summary>How much of a page's sprites is to be seen yet.</summary>
    public float PartOf(int page)
    {
        if (!_cameLate.TryGetValue(page, out var came) || came == 0) return 1;
        var part = (float)(Stopwatch.GetElapsedTime(came) / FadeTime);
        if (part < 1) Redraw.Ask();
        return MathF.Min(part, 1);
    }

    public void Expect(int page)
    {
        if (page >= _files.Count) return;
        _drawnAt[page] = _picture;
        if (_homes[page].Stack is not null) return;
        Fetch(page, SharedHome(_files[page]) ?? OwnHome(_files[page]));
    }

    private void FetchIntoRoom(int page)
    {
        var file = _files[page];
        if (_homes[page].Stack is null && IsShared(file) && _room.Take(file.Width, file.Height) is { } spot) Fetch(page, new Place(Shared, (byte)spot.Layer, spot.X, spot.Y));
    }

    private static bool IsShared(SheetPage file) => file.Width <= StackRoom.Width && file.Height <= StackRoom.Height;

    private void Fetch(int page, Place home)
    {
        _homes[page] = home;
        _coming++;
        _reader.Ask(page);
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
        _places[page] = new Place(stack, (byte)layer);
        return page;
    }

    public void Remove(int page)
    {
        _places[page] = default;
        _free.Push(page);
    }

    public void Dispose()
    {
        _reader.Dispose();
        foreach (var home in _homes)
            if (home.Stack != _shared) home.Stack?.Dispose();
        _firstLetters?.Dispose();
        _shared?.Dispose();
    }

    private void Miss(int page)
    {
        if (page >= _files.Count) throw new InvalidOperationException($"Page {page} has been given back already");
        Expect(page);
        if (Waits)
        {
            if (_early is { } early) Upload(early);
            _early = null;
            while (_places[page].Stack is null && _reader.TryTake(out var band, waits: true)) Upload(band);
            return;
        }
        _cameLate.TryAdd(page, 0);
        NoteMiss();
    }

    /// <summary>The picture shows something that isn't whole yet.</summary>
    public void NoteMiss()
    {
        Misses++;
        Redraw.Ask();
    }

    private void MoveLetters()
    {
        _firstLetters!.Dispose();
        _firstLetters = null;
        _places[LetterPage] = new Place(Shared, 0);
    }

    private void MakeRoom()
    {
        // What others need as well joins them; until its pixels are there it is drawn from where it lies.
        for (var page = 0; page < _files.Count; page++)
            if (_places[page].Stack is not null && !_files[page].IsLate && SharedHome(_files[page]) is { } home) Fetch(page, home);
    }

    private Place FirstLetters() => _isSmall || (!Waits && _shared is { IsReady: false })
        ? new Place(_firstLetters = new PageStack(_gl, 1024, 512, 1), 0)
        : new Place(Shared, 0);

    private PageStack Shared => _shared ??= new PageStack(_gl, StackRoom.Width, StackRoom.Height, Layers, _maker);

    private Place? SharedHome(SheetPage file)
    {
        if (_isSmall || !IsShared(file)) return null;
        if (_room.Take(file.Width, file.Height) is not { } spot)
        {
            if (_room.Cheapest(file.Width, file.Height, SharedPages()) is not { } found) return null;
            spot = found;
            for (var page = 0; page < _files.Count; page++)
                if (LiesIn(page, spot, file)) Forget(page);
            _room.Take(spot, file.Width, file.Height);
        }
        return new Place(Shared, (byte)spot.Layer, spot.X, spot.Y);
    }

    private IEnumerable<(StackRoom.Spot Spot, int Width, int Height, long Seen)> SharedPages()
    {
        yield return (default, Engine.LetterPage.MostSide, Engine.LetterPage.MostSide, long.MaxValue);
        for (var page = 0; page < _files.Count; page++)
            if (_homes[page] is { Stack: { } stack } home && stack == _shared)
                yield return (new StackRoom.Spot(home.Layer, home.X, home.Y), _files[page].Width, _files[page].Height, IsForgettable(page) ? _drawnAt[page] : long.MaxValue);
    }

    private bool LiesIn(int page, StackRoom.Spot spot, SheetPage area) => _homes[page] is { Stack: { } stack } home && stack == _shared && home.Layer == spot.Layer
        && StackRoom.Touch(home.X, _files[page].Width, spot.X, area.Width) && StackRoom.Touch(home.Y, _files[page].Height, spot.Y, area.Height);

    /// <summary>It is neither in sight nor still coming, and not one of those that stay.</summary>
    private bool IsForgettable(int page) => _places[page].Stack is { } stack && _homes[page].Stack == stack && _drawnAt[page] < _picture - InSight
        && (stack != _shared || _files[page].IsLate || _files[page].Bytes < StayingBytes);

    private Place OwnHome(SheetPage file)
    {
        _ownBytes += file.Bytes;
        while (_ownBytes > OwnBudget && OldestWithOwnTexture() is { } page) Forget(page);
        return new Place(new PageStack(_gl, file.Width, file.Height, 1), 0);
    }

    /// <summary>Null when all of them are in sight or still coming.</summary>
    private int? OldestWithOwnTexture()
    {
        int? oldest = null;
        for (var page = 0; page < _files.Count; page++)
            if (_homes[page].Stack != _shared && IsForgettable(page) && (oldest is null || _drawnAt[page] < _drawnAt[oldest.Value])) oldest = page;
        return oldest;
    }

    private void Forget(int page)
    {
        var (home, file) = (_homes[page], _files[page]);
        _homes[page] = _places[page] = default;
        if (home.Stack == _shared) _room.Free(new StackRoom.Spot(home.Layer, home.X, home.Y), file.Width, file.Height);
        else
        {
            home.Stack!.Dispose();
            _ownBytes -= file.Bytes;
        }
    }

    /// <summary>A page in sight that had found no room joins the others as soon as there is some: so a picture takes few calls again.</summary>
    private void JoinShared()
    {
        for (var page = 0; page < _files.Count; page++)
        {
            if (_places[page].Stack is not { } stack || stack == _shared || _homes[page].Stack != stack || _drawnAt[page] < _picture - InSight) continue;
            if (SharedHome(_files[page]) is not { } home) continue;
            Fetch(page, home);
            return;
        }
    }

    /// <summary>What has been unpacked, unless the texture that it belongs to is still being made.</summary>
    private bool TryTake(out PageReader.Band band)
    {
        band = default;
        if (_early is null && _reader.TryTake(out var next, waits: false)) _early = next;
        if (_early is not { } early || !_homes[early.Page].Stack!.IsReady) return false;
        (band, _early) = (early, null);
        return true;
    }

    private void Upload(in PageReader.Band band)
    {
        var (home, file) = (_homes[band.Page], _files[band.Page]);
        fixed (byte* pixels = band.Pixels) home.Stack!.Write(home.Layer, home.X, home.Y + band.Top, file.Width, band.Rows, pixels);
        _reader.GiveBack(band);
        if (band.Top + band.Rows < file.Height) return;
        if (_places[band.Page].Stack is { } former)
        {
            former.Dispose();
            _ownBytes -= file.Bytes;
        }
        _places[band.Page] = home;
        if (_cameLate.ContainsKey(band.Page)) _cameLate[band.Page] = Stopwatch.GetTimestamp();
        _coming--;
        Arrivals++;
        if (band.Trouble is not null) Log.Error($"{file.File} cannot be read, so its sprites stay unseen: {band.Trouble}");
    }
}
