namespace Tovrin.Engine;

/// <summary>Where the pages of the atlas find room, and which of them make it.</summary>
internal sealed partial class PageTable
{
    /// <summary>A common page of this size hardly finds room a second time, and from a texture of its own it parts each picture into many calls.</summary>
    private const int StayingBytes = 6 << 20;

    private readonly SharedStack _shared;
    private readonly SingleTextures _single;

    /// <summary>For each file: where its pixels lie or are going, or nothing.</summary>
    private readonly PagePlace[] _homes;

    private void Need(int page)
    {
        if (_homes[page].Stack is null) Fetch(page, SharedHome(_files[page]) ?? SingleHome(page));
    }

    private void Fetch(int page, PagePlace home)
    {
        _homes[page] = home;
        _coming++;
        _reader.Ask(page);
    }

    private PagePlace? SharedHome(SheetPage file)
    {
        if (_isSmall || !SharedStack.Fits(file)) return null;
        if ((_shared.Take(file) ?? (_shared.Grow() ? _shared.Take(file) : null)) is { } free) return free;
        if (_shared.Cheapest(file, SharedPages()) is not { } home) return null;
        for (var page = 0; page < _files.Count; page++)
            if (LiesIn(page, home, file)) Forget(page);
        _shared.Take(home, file);
        return home;
    }

    private PagePlace SingleHome(int page)
    {
        while (!_single.HasRoomFor(_files[page]) && OldestSingle() is { } oldest) Forget(oldest);
        return _single.Add(page, _files[page], isAside: !Waits && !_isSmall);
    }

    /// <summary>What the title needed and others need as well joins them. Until its pixels are there it is drawn from where it lies.</summary>
    private void ShareCommonPages()
    {
        foreach (var page in _single.Pages)
            if (HasCome(page) && !_files[page].IsLate && SharedHome(_files[page]) is { } home) Fetch(page, home);
    }

    /// <summary>A page in sight that had found no room joins the others as soon as there is some: so a picture takes few calls again.</summary>
    private void ShareOneInSight()
    {
        foreach (var page in _single.Pages)
        {
            if (!HasCome(page) || !IsInSight(page) || SharedHome(_files[page]) is not { } home) continue;
            Fetch(page, home);
            return;
        }
    }

    private IEnumerable<(StackRoom.Spot Spot, int Width, int Height, long Seen)> SharedPages()
    {
        for (var page = 0; page < _files.Count; page++)
            if (_shared.Has(_homes[page])) yield return (_homes[page].Spot, _files[page].Width, _files[page].Height, IsForgettable(page) ? _drawnAt[page] : long.MaxValue);
    }

    private bool LiesIn(int page, in PagePlace place, SheetPage area) => _shared.Has(_homes[page]) && _homes[page].Layer == place.Layer
        && StackRoom.Touch(_homes[page].X, _files[page].Width, place.X, area.Width) && StackRoom.Touch(_homes[page].Y, _files[page].Height, place.Y, area.Height);

    private bool HasCome(int page) => _places[page].Stack is { } stack && stack == _homes[page].Stack;

    private bool IsInSight(int page) => _drawnAt[page] >= _picture - InSight;

    /// <summary>It is neither in sight nor still coming, and not one of those that stay.</summary>
    private bool IsForgettable(int page) => HasCome(page) && !IsInSight(page)
        && (!_shared.Has(_homes[page]) || _files[page].IsLate || _files[page].Bytes < StayingBytes);

    /// <summary>Null when all of them are in sight or still coming.</summary>
    private int? OldestSingle() => _single.Pages.Where(IsForgettable).OrderBy(page => _drawnAt[page]).Select(static page => (int?)page).FirstOrDefault();

    private void Forget(int page)
    {
        if (_shared.Has(_homes[page])) _shared.Free(_homes[page], _files[page]);
        else _single.Delete(page);
        _homes[page] = _places[page] = default;
    }
}
