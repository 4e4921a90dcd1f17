using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>The server's copy of an account.</summary>
public sealed class PlayerRecord
{
    public int DataVersion { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public DateTime? DataTime { get; set; }

    public string? UserId { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? GoogleId { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? AppleId { get; set; }

    /// <summary>The whole game as last stored; absent for a new account and when the call leaves it out.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public JsonElement? PlayData { get; set; }

    public string? Signature { get; set; }

    public Dictionary<string, JsonObject> Messages { get; set; } = [];

    public Dictionary<string, DateTime> ReceivedCoupons { get; set; } = [];

    /// <summary>No signed game on the server yet.</summary>
    [JsonIgnore]
    public bool IsInitialized => Signature is null;
}

/// <summary>What other players see of this one.</summary>
public sealed class PlayerSummary
{
    public string? UserName { get; set; }

    public JsonObject? Summary { get; set; }
}

public sealed class Coupon
{
    public string? CouponCode { get; set; }
}

/// <summary>A mail as it lies on the server; times in Unix seconds.</summary>
public sealed class MailMessage
{
    public string Title { get; set; } = "";

    public string Desc { get; set; } = "";

    public bool Complete { get; set; }

    public List<MailReward> RewardDatas { get; set; } = [];

    public long SendTime { get; set; }

    public long ExpireTime { get; set; }
}

public sealed class MailReward
{
    public int RewardType { get; set; }

    public string RewardID { get; set; } = "";

    public long RewardAmount { get; set; }
}

/// <summary>One grant of the offer wall that waits for the player.</summary>
public sealed class PointPubRequest
{
    public int id { get; set; }

    public string? pnt_url { get; set; }

    public float u_pnt { get; set; }

    public float m_pnt { get; set; }

    public string? ad_name { get; set; }

    public string? tx_id { get; set; }

    public string? val_hash { get; set; }

    public string? createdAt { get; set; }

    public string? recvAt { get; set; }
}
