/*
 * Holds version settings and the file list of a table version as plain data without logic. Where a
 * JSON name is given, as with DN, O, E and C, the property can be renamed freely; elsewhere its
 * own name is the key.
 */
using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>Which builds may still play, and which tables are current.</summary>
public sealed class VersionConfiguration
{
    public int TableVersion { get; set; }

    public string? Message { get; set; }

    public int MinVer { get; set; }

    public int UpVer { get; set; }

    public int AOSVer { get; set; }

    public int IOSVer { get; set; }

    /// <summary>
    /// Stays null when the JSON has no such member, so check before looping.
    /// </summary>
    [JsonPropertyName("DN")]
    public VersionCouponMessage[]? HotfixCoupons { get; set; }
}

public sealed class VersionCouponMessage
{
    [JsonPropertyName("O")]
    public int OpenTime { get; set; }

    [JsonPropertyName("E")]
    public int ExpireTime { get; set; }

    [JsonPropertyName("C")]
    public string? CouponName { get; set; }
}

/// <summary>The files of one table version.</summary>
public sealed class Manifest
{
    public int TableVersion { get; set; }

    public FileConfiguration[]? Files { get; set; }
}

public sealed class FileConfiguration
{
    public string? Path { get; set; }

    public string? Md5 { get; set; }

    public long Size { get; set; }
}
