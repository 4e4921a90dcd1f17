using System.Diagnostics;

namespace Tovrin.Engine;

/// <summary>
/// Where each page number lies on the graphics card. Pages come when they are asked for, and those drawn least recently make room.
/// They share one stack with the letters, so that a picture takes few calls; a page that is too large for it, or finds no room,
/// gets a texture of its own. Render targets join with numbers of their own.
/// </summary>
internal sealed unsafe class PageTable : IDisposable
{
    /// <summary>Of 58 MB each: what the first pictures need, and what a long game does.</summary>
    private const int FirstLayers = 2, MostLayers = 3;

    /// <summary>Letters begin with half of their room, and have all of it in the last layer.</summary>
    private const int FirstLetterRows = Engine.LetterPage.MostSide / 2;

    /// <summary>For all pages with a texture of their own.</summary>
    private const long OwnBudget = 128 << 20;

    /// <summary>What was drawn within so many pictures is in sight, and stays.</summary>
    private const int InSight = 8;

    private const int JoiningPictures = 8;

    /// <summary>
    /// Until the stack grows, so much is kept for what the first pictures of the field show. It grows when they have taken most of it, or
    /// after a quiet while: a game that loads has better use for the processor.
    /// </summary>
    private const long KeptBytes = 50 << 20, LeastKeptBytes = 36 << 20;

    private const int QuietPictures = 180;

    /// <summary>A common page of this size hardly finds room a second time, and from a texture of its own it parts each picture into many calls.</summary>
    private const int StayingBytes = 6 << 20;

    /// <summary>What joins a picture late does so softly.</summary>
    private static readonly TimeSpan FadeTime = TimeSpan.FromMilliseconds(120);

    private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(3);

    private readonly Gl _gl;
    private readonly StackMaker _maker;
    private readonly IReadOnlyList<SheetPage> _files;
    private PageStack? _shared;

    /// <summary>Will take in the pages as soon as it is made.</summary>
    private PageStack? _larger;

    /// <summary>Has come before the texture that it belongs to.</summary>
    private PageReader.Band? _early;

    private PageStack? _firstLetters;
    private readonly StackRoom _room = new(FirstLayers);

    /// <summary>First where the letters lie, then where they will when the stack has grown.</summary>
    private readonly List<(StackRoom.Spot Spot, int Rows)> _letters = [];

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
    private int _wholeFor;
    private bool _isSmall;
    private bool _waits = true;

    internal readonly record struct Place(PageStack? Stack, byte Layer, int X = 0, int Y = 0);

    public PageTable(Gl gl, StackMaker maker, IReadOnlyList<SheetPage> files)
    {
        (_gl, _maker, _files) = (gl, maker, files);
        _reader = PageReader.Take(files);
        _common = new Queue<int>(Enumerable.Range(0, files.Count).Where(page => !files[page].IsLate));
        _homes = new Place[files.Count];
        _places = new Place[files.Count + 64];
        _drawnAt = new long[_places.Length];
        LetterPage = files.Count;
        KeepForLetters(0, FirstLetterRows);
        _count = files.Count + 1;
        foreach (var page in _reader.Begun) (_homes[page], _coming) = (OwnHome(files[page]), _coming + 1);
    }

    /// <summary>The page that letters are drawn on.</summary>
    public int LetterPage { get; }

    /// <summary>So much of their page is theirs.</summary>
    public int LetterRows => _letters[0].Rows;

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

    public bool Waits
    {
        get => _waits;
        set
        {
            _waits = value;
            if (value && _larger is not null) TakeLarger();
        }
    }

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
        _wholeFor = wasWhole ? _wholeFor + 1 : 0;
        _missesBefore = Misses;
        _picture++;
        var start = Stopwatch.GetTimestamp();
        if (HasRoom && _firstLetters is not null) MoveLetters();
        if (_larger is { IsReady: true }) TakeLarger();
        while (Stopwatch.GetElapsedTime(start) < UploadTime && TryTake(out var band)) Upload(band);
        if (Waits || _isSmall) return;
        if (wasWhole && _larger is null)
        {
            while (_coming < 4 && _common.TryPeek(out var page) && FetchIntoRoom(page)) _common.Dequeue();
            if (_coming == 0 && _likely.TryPeek(out var next) && FetchIntoRoom(next)) _likely.Dequeue();
            if (_coming == 0 && _ownBytes > 0 && !CanGrow && _picture % JoiningPictures == 0) JoinShared();
        }
        if (_coming > 0 || _larger is not null) Redraw.Ask();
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

    /// <summary>It will be drawn soon. Only if the stack has yet to grow for it, it comes when the picture is whole.</summary>
    public void Expect(int page)
    {
        if (page >= _files.Count) return;
        _drawnAt[page] = _picture;
        if (_homes[page].Stack is not null) return;
        if (CanGrow && !_isSmall && IsShared(_files[page]))
        {
            if (RoomFor(_files[page]) is { } home) Fetch(page, home);
            else _common.Enqueue(page);
        }
        else Need(page);
    }

    private void Need(int page)
    {
        if (_homes[page].Stack is null) Fetch(page, SharedHome(_files[page]) ?? OwnHome(_files[page]));
    }

    /// <returns>False when there will be room only a little later.</returns>
    private bool FetchIntoRoom(int page)
    {
        var file = _files[page];
        if (_homes[page].Stack is not null || !IsShared(file)) return true;
        if ((!CanGrow || _room.FreeBytes > KeptBytes) && RoomFor(file) is { } home)
        {
            Fetch(page, home);
            return true;
        }
        if (!CanGrow) return true;
        if (_wholeFor > QuietPictures || _room.FreeBytes < LeastKeptBytes) Grow();
        return false;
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
        _larger?.Dispose();
        foreach (var home in _homes)
            if (home.Stack != _shared) home.Stack?.Dispose();
        _firstLetters?.Dispose();
        _shared?.Dispose();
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
        _places[LetterPage] = LettersInStack();
    }

    private Place LettersInStack() => At(Shared, _letters[0].Spot);

    private void KeepForLetters(int layer, int rows)
    {
        var spot = new StackRoom.Spot(layer, 0, 0);
        _room.Take(spot, Engine.LetterPage.MostSide, rows);
        _letters.Add((spot, rows));
    }

    private void LeaveFirstLetterRoom()
    {
        _room.Free(_letters[0].Spot, Engine.LetterPage.MostSide, _letters[0].Rows);
        _letters.RemoveAt(0);
    }

    private void MakeRoom()
    {
        // What others need as well joins them; until its pixels are there it is drawn from where it lies.
        for (var page = 0; page < _files.Count; page++)
            if (_places[page].Stack is not null && !_files[page].IsLate && SharedHome(_files[page]) is { } home) Fetch(page, home);
    }

    private Place FirstLetters() => _isSmall || (!Waits && _shared is { IsReady: false })
        ? new Place(_firstLetters = new PageStack(_gl, 1024, 512, 1), 0)
        : LettersInStack();

    private PageStack Shared
    {
        get
        {
            if (_shared is null && Waits)
            {
                GrowRoom();
                LeaveFirstLetterRoom();
            }
            // A start waits for it, and it is there sooner in large pages.
            return _shared ??= NewStack(LargePages.AreReserved ? null : _maker);
        }
    }

    private void GrowRoom()
    {
        _room.Grow(MostLayers);
        KeepForLetters(MostLayers - 1, Engine.LetterPage.MostSide);
    }

    private PageStack NewStack(StackMaker? maker) => new(_gl, StackRoom.Width, StackRoom.Height, _room.Layers, maker);

    private static Place At(PageStack stack, StackRoom.Spot spot) => new(stack, (byte)spot.Layer, spot.X, spot.Y);

    private Place? RoomFor(SheetPage file) => _room.Take(file.Width, file.Height) is { } spot ? At(Shared, spot) : null;

    private bool CanGrow => _room.Layers < MostLayers && !Waits;

    /// <summary>There is more room from now on, though what is meant for it waits until it has been made.</summary>
    private bool Grow()
    {
        if (!CanGrow) return false;
        _ = Shared;
        GrowRoom();
        _larger = NewStack(_maker);
        return true;
    }

    private void TakeLarger()
    {
        Shared.GrowInto(_larger!);
        _larger = null;
        Shared.Copy(_letters[0].Spot.Layer, _letters[1].Spot.Layer, new Box(0, 0, Engine.LetterPage.MostSide, _letters[0].Rows));
        LeaveFirstLetterRoom();
        if (_places[LetterPage].Stack == Shared) _places[LetterPage] = LettersInStack();
    }

    private Place? SharedHome(SheetPage file)
    {
        if (_isSmall || !IsShared(file)) return null;
        if ((RoomFor(file) ?? (Grow() ? RoomFor(file) : null)) is { } home) return home;
        if (_room.Cheapest(file.Width, file.Height, SharedPages()) is not { } spot) return null;
        for (var page = 0; page < _files.Count; page++)
            if (LiesIn(page, spot, file)) Forget(page);
        _room.Take(spot, file.Width, file.Height);
        return At(Shared, spot);
    }

    private IEnumerable<(StackRoom.Spot Spot, int Width, int Height, long Seen)> SharedPages()
    {
        foreach (var (spot, rows) in _letters) yield return (spot, Engine.LetterPage.MostSide, rows, long.MaxValue);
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
