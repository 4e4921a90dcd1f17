using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;

namespace Tovrin.Server;

/// <summary>
/// Passwords are slow to hash, so that nobody guesses many; that must cost the strangers who guess, not the players who save. One of
/// them is served at a time. The others wait without a thread, and before anything of theirs is looked up or written.
/// </summary>
internal sealed class PasswordDesk
{
    /// <summary>The last of them waits for some seconds, and gets his answer before his game gives up.</summary>
    public const int Seats = 20;

    /// <summary>Nobody can fill the room alone. Friends behind one connection share its address.</summary>
    public const int SeatsOfOneAddress = 15;

    private const int HashRounds = 210_000;

    /// <summary>Whoever is turned away hears of it late: a flood that asks again at once would still be a flood.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly SemaphoreSlim _turn = new(1, 1);

    /// <summary>From where each of those comes who are served or wait.</summary>
    private readonly List<string> _here = [];

    /// <summary>Nobody is refused who could be served soon; the rest are told to come back.</summary>
    public async Task<object?> ServeAsync(IPAddress? from, Func<Task<object?>> work)
    {
        var home = Home(from);
        if (!TakeSeat(home))
        {
            await Task.Delay(Pause);
            return new Answer(null, StatusCodes.Status503ServiceUnavailable);
        }
        try
        {
            await _turn.WaitAsync();
            try
            {
                return await work();
            }
            finally
            {
                _turn.Release();
            }
        }
        finally
        {
            lock (_here)
            {
                _here.Remove(home);
            }
        }
    }

    private bool TakeSeat(string home)
    {
        lock (_here)
        {
            if (_here.Count >= Seats || _here.Count(other => other == home) >= SeatsOfOneAddress) return false;
            _here.Add(home);
            return true;
        }
    }

    /// <summary>Of the long addresses each connection has a whole range, which begins with the same eight bytes.</summary>
    public static string Home(IPAddress? from) =>
        from is null ? "" : Convert.ToHexString([.. (from.IsIPv4MappedToIPv6 ? from.MapToIPv4() : from).GetAddressBytes().Take(8)]);

    /// <summary>On a thread of its own: the common ones are as few as the processor's cores, and all other requests need them.</summary>
    public static Task<byte[]> HashAsync(string password, byte[] salt) => Task.Factory.StartNew(
        () => Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA512, 32),
        CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
}
