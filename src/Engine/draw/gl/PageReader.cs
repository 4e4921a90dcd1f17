using System.Collections.Concurrent;

namespace Tovrin.Engine;

/// <summary>
/// Unpacks atlas pages on threads of its own, in bands of rows. A few buffers go round between those threads and the one that
/// draws, so that loading takes no more memory for a large page than for a small one.
/// </summary>
internal sealed class PageReader : IDisposable
{
    private const int Threads = 2;
    private const int Buffers = 12;
    private const int BufferBytes = 1 << 20;

    private static readonly Held<PageReader?> Early = new(() => null, static reader => reader?.Dispose());

    private readonly IReadOnlyList<SheetPage> _pages;
    private readonly BlockingCollection<int> _wanted = [];
    private readonly BlockingCollection<byte[]> _empty = [];
    private readonly BlockingCollection<Band> _full = [];
    private readonly CancellationTokenSource _end = new();
    private readonly Thread[] _threads = new Thread[Threads];

    /// <param name="Trouble">Why its pixels are blank, told with the page's last band.</param>
    public readonly record struct Band(int Page, int Top, int Rows, byte[] Pixels, string? Trouble);

    public PageReader(IReadOnlyList<SheetPage> pages)
    {
        _pages = pages;
        for (var i = 0; i < Buffers; i++) _empty.Add(GC.AllocateUninitializedArray<byte>(BufferBytes));
        for (var i = 0; i < Threads; i++) (_threads[i] = new Thread(Work) { IsBackground = true, Name = "Atlas" }).Start();
    }

    /// <summary>What it was asked for before there was a window.</summary>
    public IReadOnlyCollection<int> Begun { get; private init; } = [];

    /// <summary>Unpacks these while the window opens.</summary>
    public static void Begin(IReadOnlyList<SheetPage> pages, IReadOnlyCollection<int> wanted)
    {
        Early.Value = new PageReader(pages) { Begun = wanted };
        foreach (var page in wanted) Early.Value.Ask(page);
    }

    /// <summary>The one that has begun, or a new one.</summary>
    public static PageReader Take(IReadOnlyList<SheetPage> pages)
    {
        var early = Early.Value;
        Early.Value = null;
        if (early?._pages == pages) return early;
        early?.Dispose();
        return new PageReader(pages);
    }

    public void Ask(int page) => _wanted.Add(page);

    /// <summary>The bands of one page come in their order. Each goes back through <see cref="GiveBack"/>.</summary>
    public bool TryTake(out Band band, bool waits) => _full.TryTake(out band, waits ? Timeout.Infinite : 0);

    public void GiveBack(in Band band) => _empty.Add(band.Pixels);

    public void Dispose()
    {
        _end.Cancel();
        foreach (var thread in _threads) thread.Join();
        foreach (var part in (IDisposable[])[_wanted, _empty, _full, _end]) part.Dispose();
    }

    private void Work()
    {
        try
        {
            foreach (var page in _wanted.GetConsumingEnumerable(_end.Token)) Read(page);
        }
        catch (OperationCanceledException)
        {
            // The window is closed.
        }
    }

    private void Read(int number)
    {
        var page = _pages[number];
        var most = BufferBytes / (4 * page.Width);
        string? trouble = null;
        Stream? stream = null;
        try
        {
            for (var top = 0; top < page.Height; top += most)
            {
                var (rows, pixels) = (Math.Min(most, page.Height - top), _empty.Take(_end.Token));
                try
                {
                    if (trouble is null) (stream ??= page.OpenPixels()).ReadExactly(pixels, 0, rows * 4 * page.Width);
                }
                catch (Exception error) when (error is IOException or InvalidDataException or InvalidOperationException or UnauthorizedAccessException)
                {
                    trouble = error.Message;
                }
                if (trouble is not null) Array.Clear(pixels);
                _full.Add(new Band(number, top, rows, pixels, trouble));
            }
        }
        finally
        {
            stream?.Dispose();
        }
    }
}
