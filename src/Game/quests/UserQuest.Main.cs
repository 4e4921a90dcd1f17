using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The chain of main quests: one at a time for each kind of world.</summary>
public partial class UserQuest
{
    /// <summary>The quest of the world that the party is in. The Underfloor has none.</summary>
    [JsonIgnore]
    public QuestData? CurrentQuest
    {
        get => UserDataManager.GetCurWorldType() switch
        {
            WORLD_TYPE.ABYSS => null,
            WORLD_TYPE.EVENT => Logic_Event.curEWorldData?.Quest,
            WORLD_TYPE.INFINITY => CurrentInfinity,
            _ => CurrentMain,
        };
        set
        {
            switch (UserDataManager.GetCurWorldType())
            {
                case WORLD_TYPE.ABYSS: break;
                case WORLD_TYPE.EVENT: Logic_Event.curEWorldData?.Quest = value; break;
                case WORLD_TYPE.INFINITY: CurrentInfinity = value; break;
                default: CurrentMain = value; break;
            }
        }
    }

    public bool IsCurrent(string questKey) => CurrentQuest?.key == questKey;

    /// <summary>Starts the first quest, or goes on with a chain that has grown since the player finished it.</summary>
    public void InitQuest()
    {
        var goesOn = CurrentQuest is { } quest
            ? quest.complete && !string.IsNullOrEmpty(quest.TableQuestData?.nextKey)
            : !UserDataManager.User.IsPrologue();
        if (goesOn) NextQuest();
    }

    /// <summary>The room begins anew. A finished quest that nobody has claimed is paid before it goes.</summary>
    public void ResetInfinityQuest()
    {
        if (CurrentInfinity is { complete: false, IsComplete: true, TableQuestData: { questType: not QUEST_TYPE.ETC } row } quest) Pay(quest, row);
        CurrentInfinity = null;
    }

    public void AddQuest(QUEST_TYPE questType, string? questKey, int add)
    {
        if (add < 0 || Asking(questType, questKey) is not var (quest, row)) return;
        quest.Count((int)Math.Min((long)Math.Max(quest.value, 0) + add, row.questValue));
        UIStateManager.Send(EventMessageKeys.Update_Quest);
    }

    /// <summary>May lower the progress: what was gathered may have been spent.</summary>
    public void SetQuest(QUEST_TYPE questType, string? questKey, int value)
    {
        if (Asking(questType, questKey) is not var (quest, _)) return;
        quest.value = Math.Max(value, 0);
        UIStateManager.Send(EventMessageKeys.Update_Quest);
    }

    /// <summary>Pays the finished quest and starts the next.</summary>
    public void CompleteQuest()
    {
        if (CurrentQuest is not { complete: false, IsComplete: true, TableQuestData: { questType: not QUEST_TYPE.ETC } row } quest) return;
        var hud = UIWorldMainView.Current;

        Pay(quest, row);
        if (CurrentMain?.TableQuestData is { } main) QuestLog.Milestones(main.index);
        if (quest.key == TableAccess.GetTableDefineData("Define_UNLOCK_GUIDEQUEST_QUEST")?.strVal.GetFirst()) OpenGuide();

        if (string.IsNullOrEmpty(row.nextKey)) quest.complete = true;
        else NextQuest();

        SoundManager.OnPlay("SFX_0000");
        UIStateManager.Send(EventMessageKeys.Reset_Quest);
        CheckCompleteSoon();
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.QUEST);
        QuestLog.Reached(CurrentQuest?.TableQuestData);

        // The way home is shown by the focus box first, which then turns the arrow on.
        if (QuestKeys.AreGuided && !IsCurrent(QuestKeys.GoHome)) hud?.QuestCheck();
    }

    private static void Pay(QuestData quest, TableQuestData row)
    {
        QuestLog.Cleared(quest.key, row, PlayerPrefsManager.QuestTime);
        UtilDunmere.GetReward(row.RewardData, UtilDunmere.GetRectToWorldPos(UIWorldMainView.Current?.UIMainQuest.Object), RSN_KEY.QST);
        Logic_LTVRace.AddQuestScore(quest.key);
    }

    /// <summary>Compares the quest with the world: what it asks for may have been done before it began.</summary>
    public void CheckComplete()
    {
        if (CurrentQuest is not { TableQuestData: { } row } quest || !MapManager.IsValid()) return;
        var map = MapManager.Instance;
        if (map.Init && quest.key is QuestKeys.GoHome or QuestKeys.ShowQuestBox)
        {
            var isAway = quest.key == QuestKeys.GoHome && map.BonfireActor.OrNull() is { Activate: false };
            UIFocusBoxPopupParam.Show(isAway ? EventMessageKeys.FOCUS_RETURN : EventMessageKeys.FOCUS_QUEST);
        }

        switch (row.questType)
        {
            case QUEST_TYPE.BUILD when map.BuildingActors.Exists(building => building.TableWorldBuildingData?.Key == row.questKey):
                AddQuest(QUEST_TYPE.BUILD, row.questKey, 1);
                break;
            case QUEST_TYPE.PUB or QUEST_TYPE.TRAINING when quest.value == 0 && WasShownBefore(row):
                AddQuest(row.questType, row.questKey, 1);
                break;
            case QUEST_TYPE.TRAINING when row.questValue - Logic_Training.CountOpenSteps() is var ahead && ahead > quest.value:
                // Who trained ahead isn't asked for steps that his level doesn't allow yet.
                SetQuest(QUEST_TYPE.TRAINING, row.questKey, ahead);
                break;
            case QUEST_TYPE.POWER when UnitManager.Instance.GetPower() is var power && power >= row.questValue:
                SetQuest(QUEST_TYPE.POWER, row.questKey, UtilDunmere.ToIntRound(power));
                break;
            case QUEST_TYPE.RESOURCE when quest.Resource is { } resource:
                SetQuest(QUEST_TYPE.RESOURCE, row.questKey, UserDataManager.User.GetResource(resource));
                break;
            case QUEST_TYPE.MONSTER when TableAccess.GetTableUnitData(row.questKey)?.TableUnitStatData?.eliteType == ELITE_TYPE.BOSS:
                GameStateManager.Send(EventMessageKeys.Spawn_Boss, row.questKey);
                break;
        }
    }

    /// <summary>The pub and the Yard have lessons in which the player does at once what the chain asks for a little later.</summary>
    private static bool WasShownBefore(TableQuestData row) =>
        !TableAccess.RowsOf(TableAccess.GetTableQuestDictionary()).Any(other => other.category == row.category && other.questType == row.questType && other.index < row.index)
        && (row.questType == QUEST_TYPE.PUB ? HasTurnedCards : UserDataManager.User.TrainingLevel > 0);

    /// <summary>The shop counts rounds, and only when the next one is called.</summary>
    private static bool HasTurnedCards => UserDataManager.UserShop.PubCount > 0 || UserDataManager.UserShop.PubHeroDatas.Exists(static card => card.Purchase);

    private void CheckCompleteSoon() => UtilDunmere.WaitSecond(() =>
    {
        // A save from the server may have taken this one's place meanwhile.
        if (UserDataManager.IsLoaded && UserDataManager.UserQuest == this) CheckComplete();
    }, 1);

    /// <summary>The current quest, if it is unfinished and asks for this.</summary>
    private (QuestData Quest, TableQuestData Row)? Asking(QUEST_TYPE type, string? key) =>
        CurrentQuest is { IsComplete: false, TableQuestData: { } row } quest && row.questType == type && (string.IsNullOrEmpty(row.questKey) || row.questKey == key)
            ? (quest, row)
            : null;

    private void NextQuest()
    {
        var key = CurrentQuest is { } last ? last.TableQuestData?.nextKey : FirstQuest()?.Key;
        PlayerPrefsManager.QuestTime = APIManager.GetNowUnixTime();
        if (key is null) return;
        var quest = new QuestData(key, 0, false);
        CurrentQuest = quest;
        QuestLog.Started(quest);
    }

    /// <summary>The main world starts at its beginning, the others somewhere in their first stretch.</summary>
    private static TableQuestData? FirstQuest()
    {
        var (category, index) = (0, 0);
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.MAIN)
        {
            category = UserDataManager.User.CurrentWorld;
            if (TableAccess.GetTableWorldDictionary()?.Values.FirstOrDefault(row => row.world == category) is { } world) index = Chance.Range(0, world.questStart + 1);
        }
        return TableAccess.GetTableQuestDictionary()?.Values.FirstOrDefault(row => row.category == category && row.index == index);
    }

    /// <summary>Two quests could be left in a state that no play finishes: they are given to the player.</summary>
    private void RepairMainQuest()
    {
        if (CurrentMain is not { key: QuestKeys.Given or QuestKeys.CoatStand, TableQuestData: { } row } quest) return;
        if (quest.key == QuestKeys.CoatStand) UserDataManager.UserMainWorldBuilding.AddBuilding(BuildingKeys.CoatStand, 0);
        quest.value = row.questValue;
    }
}
