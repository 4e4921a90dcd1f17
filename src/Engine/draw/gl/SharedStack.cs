namespace Tovrin.Engine;

/// <summary>
/// The texture that the letters and most pages share, so that a picture takes few calls. Fresh memory is what a start costs: it begins
/// with what the first pictures need, and grows into a larger one that is made beside the picture.
/// </summary>
internal sealed class SharedStack : IDisposable
{
    /// <summary>Of 58 MB each: what the first pictures need, and what a long game does.</summary>
    private const int FirstLayers = 2, MostLayers = 3;

    /// <summary>Letters begin with half of their room, and have all of it in the last layer.</summary>
    private const int FirstLetterRows = LetterPage.MostSide / 2;

    private readonly Gl _gl;
    private readonly StackMaker _maker;
    private readonly StackRoom _room = new(FirstLayers);

    /// <summary>First where the letters lie, then where they will when the stack has grown.</summary>
    private readonly List<(StackRoom.Spot Spot, int Rows)> _letters = [];

    private PageStack? _pages;

    /// <summary>Will take in the pages as soon as it is made.</summary>
    private PageStack? _larger;

    public SharedStack(Gl gl, StackMaker maker)
    {
        (_gl, _maker) = (gl, maker);
        KeepForLetters(0, FirstLetterRows);
    }

    /// <summary>Pictures wait for all that they show, so there is no use in beginning small.</summary>
    public bool Waits { get; set; } = true;

    public bool IsReady => _pages is { IsReady: true };

    public bool IsBeingMade => _pages is { IsReady: false };

    public bool CanGrow => _room.Layers < MostLayers && !Waits;

    public bool IsGrowing => _larger is not null;

    public long FreeBytes => _room.FreeBytes;

    public PagePlace Letters
    {
        get
        {
            var pages = Pages; // they may have moved when it was made
            return At(pages, _letters[0].Spot);
        }
    }

    /// <summary>So much of their page is theirs.</summary>
    public int LetterRows => _letters[0].Rows;

    private PageStack Pages
    {
        get
        {
            if (_pages is null && Waits)
            {
                AddLayers();
                LeaveFirstLetterRoom();
            }
            // A start waits for it, and it is there sooner in large pages.
            return _pages ??= NewStack(LargePages.AreReserved ? null : _maker);
        }
    }

    public static bool Fits(SheetPage file) => file.Width <= StackRoom.Width && file.Height <= StackRoom.Height;

    public bool Has(in PagePlace place) => place.Stack is { } stack && stack == _pages;

    /// <returns>Null when no free place is large enough.</returns>
    public PagePlace? Take(SheetPage file) => _room.Take(file.Width, file.Height) is { } spot ? At(Pages, spot) : null;

    /// <summary>This very place, which must be free.</summary>
    public void Take(in PagePlace place, SheetPage file) => _room.Take(place.Spot, file.Width, file.Height);

    public void Free(in PagePlace place, SheetPage file) => _room.Free(place.Spot, file.Width, file.Height);

    /// <summary>Where a page displaces what was seen longest ago.</summary>
    /// <param name="seen">As <see cref="StackRoom.Cheapest"/> takes it, without the letters.</param>
    public PagePlace? Cheapest(SheetPage file, IEnumerable<(StackRoom.Spot Spot, int Width, int Height, long Seen)> seen)
    {
        var letters = _letters.Select(static room => (room.Spot, LetterPage.MostSide, room.Rows, long.MaxValue));
        return _room.Cheapest(file.Width, file.Height, letters.Concat(seen)) is { } spot ? At(Pages, spot) : null;
    }

    /// <summary>There is more room from now on, though what is meant for it waits until it has been made.</summary>
    public bool Grow()
    {
        if (!CanGrow) return false;
        _ = Pages;
        AddLayers();
        _larger = NewStack(_maker);
        return true;
    }

    /// <returns>Whether it has just grown: the letters then lie elsewhere in it.</returns>
    public bool FinishGrowing()
    {
        if (_larger is null || !(_larger.IsReady || Waits)) return false;
        Pages.GrowInto(_larger);
        _larger = null;
        Pages.Copy(_letters[0].Spot.Layer, _letters[1].Spot.Layer, new Box(0, 0, LetterPage.MostSide, _letters[0].Rows));
        LeaveFirstLetterRoom();
        return true;
    }

    public void Dispose()
    {
        _larger?.Dispose();
        _pages?.Dispose();
    }

    private void AddLayers()
    {
        _room.Grow(MostLayers);
        KeepForLetters(MostLayers - 1, LetterPage.MostSide);
    }

    private void KeepForLetters(int layer, int rows)
    {
        var spot = new StackRoom.Spot(layer, 0, 0);
        _room.Take(spot, LetterPage.MostSide, rows);
        _letters.Add((spot, rows));
    }

    private void LeaveFirstLetterRoom()
    {
        _room.Free(_letters[0].Spot, LetterPage.MostSide, _letters[0].Rows);
        _letters.RemoveAt(0);
    }

    private PageStack NewStack(StackMaker? maker) => new(_gl, StackRoom.Width, StackRoom.Height, _room.Layers, maker);

    private static PagePlace At(PageStack pages, StackRoom.Spot spot) => new(pages, (byte)spot.Layer, spot.X, spot.Y);
}
