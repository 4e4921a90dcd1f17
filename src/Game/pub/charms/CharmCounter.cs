/*
 * Buys a number of charm draws in one save. PurchaseAsync gives ServerSave.Run a check of the
 * price, Apply to draw, pay and book, and Undo for a refusal; the caller gets the batch to show.
 */
namespace Tovrin;

/// <summary>Where boxes are turned into keepsakes.</summary>
public static class CharmCounter
{
    public static int MaxCount => (int)UtilDunmere.Define("Define_PUB_CHARM_MAX_COUNT");

    public static int CostOf(int draws) => draws * UtilDunmere.DefineInt("Define_CHARM_PURCHASE_COST");

    /// <returns>Null when the save was refused: then nothing has changed.</returns>
    public static async Task<CharmRewardDatas?> PurchaseAsync(int draws)
    {
        var (batch, cost, isLesson, drought) = (new CharmRewardDatas(), CostOf(draws), UserDataManager.UserTutorial.IsPlaying(), 0);
        if (!await ServerSave.Run("PURCHARS_CHARM", () => UserDataManager.User.CheckResource(RESOURCE_TYPE.CHARM, cost), Apply, Undo)) return null;
        // Reached only after the save has succeeded, so refused purchases are not logged. Keys a
        // and b are written as {a/b}.
        LogManager.Send(LogData.Create("Log_PUB_GET").Add(ParameterKey.PLAY_CAT, "PUB").Add(ParameterKey.TYPE, "GET").Add(ParameterKey.TRY_CNT, draws)
            .Add("GET_CHARM", $"{{{string.Join('/', batch.datas.Select(static drawn => drawn.key))}}}"));
        return batch;

        void Apply()
        {
            // Read before the first draw, so that Undo can put back the count as it stood.
            drought = UserDataManager.UserCharm.accCnt;
            for (var i = 0; i < draws; i++) batch.AddData(Logic_Charm.GetRandomCharm(isLesson));
            UserDataManager.User.UseResource(RESOURCE_TYPE.CHARM, cost, RSN_KEY.PUB);
            batch.AddUserData(RSN_KEY.PUB);
            // Counts once per purchase: ten draws at a time are still one step.
            UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.CHARM, 1);
            UIStateManager.Send(EventMessageKeys.UpdateCR);
        }

        void Undo() => UserDataManager.UserCharm.SetAccCount(drought);
    }
}
