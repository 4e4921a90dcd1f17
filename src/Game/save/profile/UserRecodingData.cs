namespace Tovrin;

/// <summary>Marks for things that happen only once.</summary>
public sealed class UserRecodingData
{
    private const string OfferOver = "GET_IVY";
    private const string OfferedHero = "Unit000017";

    public Dictionary<string, bool> rd { get; set; } = [];

    public void Init() => rd.Clear();

    public void Clear() => rd.Clear();

    public bool IsRecoded(string key) => !rd.TryAdd(key, false) && rd[key];

    public void Recoding(string key) => rd[key] = true;

    /// <summary>Whether the hero who is offered after a defeat is still to be offered.</summary>
    public bool CheckLTV_Get_IVY()
    {
        if (IsRecoded(OfferOver)) return false;
        if (!QuestEx.IsClearLTV_IVY() && UserDataManager.UserHero.FindHero(OfferedHero) is null) return true;
        Recoding(OfferOver);
        return false;
    }
}
