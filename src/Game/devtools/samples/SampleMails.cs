/*
 * Builds mail lists in memory, with times counted from the game's present time, so that each mail
 * still has hours to run when it is made. Of varies the first mail's rewards with the content and
 * repeats the list for Longest. Lucky makes the mail with the shortest term and can be called
 * alone.
 */
namespace Tovrin;

/// <summary>Mails for the gallery.</summary>
internal static class SampleMails
{
    private const int Hour = 3600;

    public static List<MailData> Of(SampleContent content)
    {
        var now = APIManager.GetNowUnixTime();
        RESOURCE_TYPE[] kinds = [RESOURCE_TYPE.GOLD, RESOURCE_TYPE.DIA, RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT, RESOURCE_TYPE.RED_STONE];
        // Empty still yields three mails; only the first one's rewards go from none to two to six.
        var count = content switch { SampleContent.Empty => 0, SampleContent.Usual => 2, _ => kinds.Length };
        List<MailData> mails =
        [
            new("LocalizeMailTitle000009", "LocalizeMailDesc000051", now, now + (70 * Hour), false, [.. kinds.Take(count).Select(kind => Reward(kind, 120))]),
            Lucky(),
            new("LocalizeMailTitle000005", "LocalizeMailDesc000030", now, now + (150 * Hour), true, [Reward(RESOURCE_TYPE.DIA, 50)]),
        ];
        // Three mails four times over make twelve.
        return content == SampleContent.Longest ? [.. mails, .. mails, .. mails, .. mails] : mails;
    }

    public static MailData Lucky()
    {
        var now = APIManager.GetNowUnixTime();
        // Ends after 5 hours and 10 minutes, which is 18,600 seconds.
        return new(nameof(MAIL_TYPE.LUCK), "LocalizeInfoGuidedesc000130", now, now + (5 * Hour) + 600, false, [Reward(RESOURCE_TYPE.DIA, 10)]);
    }

    private static RewardData Reward(RESOURCE_TYPE kind, int amount) => new(TableAccess.GetResourceItemData(kind.ToString())!.Key, amount);
}
