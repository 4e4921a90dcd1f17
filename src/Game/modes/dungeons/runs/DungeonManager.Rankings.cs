using Tovrin.Protocol;

namespace Tovrin;

// The score of a run goes to the server, if it beats the player's best.
public partial class DungeonManager
{
    public const int PointsForLevel = 10000;
    public const int PointsForNoTime = 999;

    private static APIManager Api => APIManager.Instance;

    /// <summary>A higher level always wins, and at the same level the shorter run.</summary>
    public static int ScoreOf(int level, float seconds) => (level * PointsForLevel) + UtilDunmere.ToIntRound(PointsForNoTime - seconds);

    /// <summary>For the modes that have a ranking; for the others nothing happens.</summary>
    public Task UpdateRanking()
    {
        if (CurrentSystem is not { Score: { } score } run) return Task.CompletedTask;
        return Upload(
            score.Points, () => Best(run, score), () => Api.ApiClient.PutRankingScoreAsync(score.Version, score.League, $"{run.RankSn}", score.Points),
            score.ReloadedSeason ?? run.RankSn, score.AlwaysReloads);
    }

    /// <summary>The run that has just ended stands above all that the player has played on its board.</summary>
    public static bool IsNewBest(DungeonSystem run) => run.Score is { } score && Best(run, score) is { } best && score.Points > best.Score;

    public Task UpdateAbyssRanking()
    {
        if (APIManager.ABYSS_LEAGUE is not { } league) return Task.CompletedTask;
        var (season, score) = (APIManager.ABYSS_SEASON, UserDataManager.UserAbyss.GetAbyssProgressLevel(Party.InstantAbyssCategory, Party.InstantAbyssType) + 1);
        var player = new RankingWorldScoreInfo
        {
            UserName = Api.Nickname,
            Hero = Api.UserInfo.Hero,
            Skin = Api.UserInfo.Skin,
            Portrait = UserDataManager.User.portrait.GetEquipSkinIdx(),
            Deck = [.. UserDataManager.UserHero.GetCurrentHero().Select(static hero => hero.TableUnitData?.category ?? 0)],
        };
        var request = new PutRankingWorldRequest { Score = score, InfoJson = player };
        return Upload(
            score, () => Api.AbyssRankingView is { } shown && IsOf(shown.Board, league, season) ? shown.PlayerRank : null,
            () => Api.ApiClient.PutAbyssRankingScoreAsync(league, $"{season}", request), -1, false);
    }

    /// <summary>The player's entry, as the server last sent it.</summary>
    private static PlayerRankingScore? Best(DungeonSystem run, RunScore score) =>
        score.Board() is { } shown && IsOf(shown.Board, score.League, run.RankSn) ? shown.PlayerRank : null;

    private static bool IsOf(string? board, string league, int season) => board is null || board == APIManager.BoardOf(league, season);

    /// <summary>Only what the server has taken counts as the best: after a failure the same score is sent again.</summary>
    /// <param name="best">The player's entry, as the server last sent it.</param>
    /// <param name="season">The week whose rankings are reloaded; the present one if negative.</param>
    /// <param name="alwaysReloads">Also when his rank has stayed.</param>
    private static async Task Upload(int score, Func<PlayerRankingScore?> best, Func<Task<PlayerRankingScore?>> send, int season, bool alwaysReloads)
    {
        if (!Rankings.HasAccount) return;
        while (!APIManager.IsInternetConnected(true)) await Delay.Seconds(3);
        await Delay.Until(static () => !Api.AsynServer);
        var entry = best() ?? new PlayerRankingScore();
        if (entry.Score >= score) return;
        Api.AsynServer = true;
        try
        {
            if (await send() is not { } taken) return;
            var hasMoved = taken.Rank != entry.Rank;
            (entry.Rank, entry.Score) = (taken.Rank, taken.Score);
            if (hasMoved || alwaysReloads) await Api.UpdateRanking(true, season);
        }
        catch (Exception error)
        {
            Log.Error($"The score {score} was not uploaded: {error.Message}");
        }
        finally
        {
            Api.AsynServer = false;
        }
    }
}
