namespace Tovrin.Engine;

/// <summary>Which pages are fetched before they are drawn.</summary>
internal sealed partial class PageTable
{
    private const int JoiningPictures = 8;

    /// <summary>
    /// Until the stack grows, so much is kept for what the first pictures of the field show. It grows when they have taken most of it, or
    /// after a quiet while: a game that loads has better use for the processor.
    /// </summary>
    private const long KeptBytes = 50 << 20, LeastKeptBytes = 36 << 20;

    private const int QuietPictures = 180;

    private readonly Queue<int> _common;
    private readonly Queue<int> _likely = [];

    /// <summary>So many pictures in a row.</summary>
    private int _wholeFor;

    /// <summary>It will come when nothing else does, if it finds free room: no other page is forgotten for it.</summary>
    public void Offer(int page) => _likely.Enqueue(page);

    /// <summary>It will be drawn soon. Only if the stack has yet to grow for it, it comes when the picture is whole.</summary>
    public void Expect(int page)
    {
        if (page >= _files.Count) return;
        _drawnAt[page] = _picture;
        if (_homes[page].Stack is not null) return;
        if (_isSmall || !_shared.CanGrow || !SharedStack.Fits(_files[page])) Need(page);
        else if (_shared.Take(_files[page]) is { } home) Fetch(page, home);
        else _common.Enqueue(page);
    }

    /// <summary>The common pages come while no other is wanted.</summary>
    private void FetchAhead(bool wasWhole)
    {
        _wholeFor = wasWhole ? _wholeFor + 1 : 0;
        if (Waits || _isSmall) return;
        if (wasWhole && !_shared.IsGrowing)
        {
            while (_coming < 4 && _common.TryPeek(out var page) && FetchIntoRoom(page)) _common.Dequeue();
            if (_coming == 0 && _likely.TryPeek(out var next) && FetchIntoRoom(next)) _likely.Dequeue();
            if (_coming == 0 && !_shared.CanGrow && _picture % JoiningPictures == 0) ShareOneInSight();
        }
        if (_coming > 0 || _shared.IsGrowing) Redraw.Ask();
    }

    /// <returns>False when there will be room only a little later.</returns>
    private bool FetchIntoRoom(int page)
    {
        var file = _files[page];
        if (_homes[page].Stack is not null || !SharedStack.Fits(file)) return true;
        if ((!_shared.CanGrow || _shared.FreeBytes > KeptBytes) && _shared.Take(file) is { } home)
        {
            Fetch(page, home);
            return true;
        }
        if (!_shared.CanGrow) return true;
        if (_wholeFor > QuietPictures || _shared.FreeBytes < LeastKeptBytes) _shared.Grow();
        return false;
    }
}
