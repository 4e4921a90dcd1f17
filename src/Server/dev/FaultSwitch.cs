using Microsoft.AspNetCore.Http;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>What goes wrong with the next matching call.</summary>
public sealed record Fault
{
    /// <summary>The beginning of the path; any path if empty.</summary>
    public string Path { get; init; } = "";

    public string? Method { get; init; }

    public int Times { get; init; } = 1;

    /// <summary>Answers this error code with status 400, unless <see cref="Status"/> says otherwise.</summary>
    public ErrorCode Code { get; init; }

    public int Status { get; init; }

    /// <summary>Answers this text in place of the true answer.</summary>
    public string? Body { get; init; }

    /// <summary>Real milliseconds before the answer; -1 until the client gives up.</summary>
    public int Delay { get; init; }

    /// <summary>Drops the connection in place of an answer.</summary>
    public bool Cut { get; init; }

    /// <summary>The call is carried out before the fault shows, else not at all.</summary>
    public bool AfterWork { get; init; }

    /// <summary>The call arrives twice; the client sees the second answer.</summary>
    public bool Twice { get; init; }
}

/// <summary>Makes calls fail on purpose.</summary>
public sealed class FaultSwitch
{
    private readonly List<Fault> _waiting = [];

    public void Next(Fault fault)
    {
        lock (_waiting)
        {
            _waiting.Add(fault);
        }
    }

    public void Clear()
    {
        lock (_waiting)
        {
            _waiting.Clear();
        }
    }

    internal async Task Pass(HttpContext http, RequestDelegate next)
    {
        if (Take(http.Request) is not { } fault)
        {
            await next(http);
            return;
        }
        http.Request.EnableBuffering();
        var answers = fault is { Cut: false, Status: 0, Code: ErrorCode.NONE, Body: null };
        using var answer = new MemoryStream();
        if (fault.Twice) await Work(http, next, new MemoryStream());
        if (fault.AfterWork || answers) await Work(http, next, answer);
        await Task.Delay(fault.Delay, http.RequestAborted).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (fault.Cut)
        {
            http.Abort();
            return;
        }
        if (!answers)
        {
            http.Response.Clear();
            http.Response.StatusCode = fault.Status != 0 ? fault.Status : fault.Code != ErrorCode.NONE ? StatusCodes.Status400BadRequest : StatusCodes.Status200OK;
            var body = fault.Body ?? (fault.Code == ErrorCode.NONE ? "<html>out of order</html>" : Wire.Write(new Refusal(fault.Code, "On purpose.").Body));
            await http.Response.WriteAsync(body);
            return;
        }
        await http.Response.Body.WriteAsync(answer.GetBuffer().AsMemory(0, (int)answer.Length));
    }

    private static async Task Work(HttpContext http, RequestDelegate next, MemoryStream answer)
    {
        var body = http.Response.Body;
        http.Request.Body.Position = 0;
        http.Response.Clear();
        http.Response.Body = answer;
        try
        {
            await next(http);
        }
        finally
        {
            http.Response.Body = body;
        }
    }

    private Fault? Take(HttpRequest request)
    {
        lock (_waiting)
        {
            var at = _waiting.FindIndex(fault =>
                !request.Path.StartsWithSegments("/dev")
                && request.Path.Value!.StartsWith(fault.Path, StringComparison.OrdinalIgnoreCase)
                && (fault.Method is null || string.Equals(fault.Method, request.Method, StringComparison.OrdinalIgnoreCase)));
            if (at < 0) return null;
            var fault = _waiting[at];
            if (fault.Times > 1) _waiting[at] = fault with { Times = fault.Times - 1 };
            else _waiting.RemoveAt(at);
            return fault;
        }
    }
}
