using System.Text.Json.Serialization;

namespace Tovrin;

public partial class User
{
    /// <summary>Unix seconds of the last save.</summary>
    public long updateTime { get; set; }

    /// <summary>The device that saved last.</summary>
    [JsonPropertyName("LDID")]
    public string? LastDeviceID { get; set; }

    /// <summary>Unix seconds of the last counted day of play.</summary>
    public long lastDay { get; set; }

    /// <summary>The account is linked to the first kind of identity.</summary>
    public bool ggLogin { get; set; }

    /// <summary>The account is linked to the second kind of identity.</summary>
    public bool apLogin { get; set; }
}
