using System.Text.Json;
using System.Text.Unicode;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>How much a request may ask of the server. Sizes are bytes.</summary>
internal static class Limits
{
    /// <summary>A game grows by about a quarter of a megabyte in a year.</summary>
    public const int Game = 4 * 1024 * 1024;

    /// <summary>A delta holds old values beside the new ones.</summary>
    public const int PlayerBody = 2 * Game;

    public const int OpenBody = 64 * 1024;

    /// <summary>Each event rewrites the whole game; the client sends one.</summary>
    public const int PatchEvents = 8;

    public const int DeletedMails = 1000;

    /// <summary>What is stored comes back inside an answer, and must leave room for that.</summary>
    private const int BodyDepth = 32;

    /// <summary>
    /// Names, values and the ends of objects and lists. Each costs many times its own length once the body is taken apart, and a game
    /// has one for six bytes.
    /// </summary>
    private const int BodyParts = Game / 6;

    private const int ShownSize = 1024, ShownDepth = 4;

    public static void Require(bool isWithin, string what)
    {
        if (!isWithin) throw new Refusal(ErrorCode.INPUT_FORMAT_MISMATCH, what);
    }

    /// <summary>Refuses JSON that could be stored, but not read or written again: too deep, or with a text that is no Unicode. Nothing of it is in memory yet but its bytes.</summary>
    public static byte[] SoundJson(byte[] json)
    {
        Require(Utf8.IsValid(json), "The body is no UTF-8.");
        try
        {
            var parts = 0;
            for (var reader = new Utf8JsonReader(json, new JsonReaderOptions { MaxDepth = BodyDepth }); reader.Read();)
            {
                Require(++parts <= BodyParts, $"A body may have {BodyParts} names and values.");
                if (reader.ValueIsEscaped) reader.GetString();
            }
        }
        catch (InvalidOperationException)
        {
            throw new Refusal(ErrorCode.INPUT_FORMAT_MISMATCH, "A text holds half a character.");
        }
        return json;
    }

    /// <summary>JSON of one player that travels to the others: small, flat, and with each name once.</summary>
    public static string Shown(string json, string name)
    {
        Require(System.Text.Encoding.UTF8.GetByteCount(json) <= ShownSize, $"{name} may have {ShownSize} bytes.");
        JsonDocument.Parse(json, new JsonDocumentOptions { MaxDepth = ShownDepth, AllowDuplicateProperties = false }).Dispose();
        return json;
    }
}
