/*
 * Switches an artifact on, raises its level and hands it to a hero. Each method changes the
 * player's data first and then calls Announce, so that listeners to its messages read the new
 * state. Artifact.Parts is only read here: the caller must have run UpdateParts for the same
 * Field, or IsComplete counts an outdated list.
 */
namespace Tovrin;

/// <summary>What the player does with a service, in the preset of one kind of field.</summary>
public sealed record RoomService(ArtifactData Artifact, TableArtifactsData Row, FIELD_TYPE Field)
{
    /// <summary>Empty when nobody carries it.</summary>
    public string Bearer => UserDataManager.UserInventory.GetArtifactEquipHero(Row.Key, Field);

    public bool IsComplete => Artifact.Parts.Count == ArtifactData.PartCount;

    /// <summary>The bearer's; 0 without one.</summary>
    public int Power(bool withService) => UserDataManager.UserHero.FindHero(Bearer) is { TableUnitData: { } unit } hero
        ? UtilDunmere.ToIntRound(UtilDunmere.GetUnitPower(UtilDunmere.GetUnitStat(unit, hero.DisplayLv, true, withService)))
        : 0;

    /// <summary>
    /// Does not test IsComplete itself; the popup's button handler does so before calling.
    /// </summary>
    public void Lay()
    {
        Artifact.Active = true;
        Announce();
        LiveField.Map?.ResetStatue();
    }

    public bool LevelUp()
    {
        // LevelPrice is 0 when the artifact finds no table row, so a price below 1 ends here
        // before UseResource can take a payment of nothing.
        if (Artifact.LevelPrice < 1 || !UserDataManager.User.UseResource(Row.needResource, Artifact.LevelPrice, RSN_KEY.UPGRADE)) return false;
        Artifact.Level++;
        Announce();
        LogManager.Send(LogData.Create("Log_ARTIFACT_LEVELUP").Add(ParameterKey.RESOURCE_CAT, "LEVELUP").Add(ParameterKey.RESOURCE_TYPE, "ARTIFACT")
            .Add(ParameterKey.RESOURCE_ID, Row.Key).Add(ParameterKey.RESOURCE_LV, Artifact.Level));
        return true;
    }

    public void GiveTo(string hero, bool isChange)
    {
        UserDataManager.UserInventory.GetCurPresetData(Field).EquipArtifactHero(Row.Key, hero);
        // When isChange is false the skills stay as they are and nothing is logged, yet both
        // messages still go out.
        Announce(resetsSkills: isChange);
        if (!isChange) return;
        LogManager.Send(LogData.Create("Log_ARTIFACT_CHANGE").Add(ParameterKey.RESOURCE_CAT, "EQUIPMENT").Add(ParameterKey.RESOURCE_TYPE, Row.Key)
            .Add(ParameterKey.RESOURCE_ID, hero).Add(ParameterKey.RESOURCE_LV, UserDataManager.UserHero.FindHero(hero)?.HeroLv ?? -1));
    }

    private static void Announce(bool resetsSkills = true)
    {
        if (resetsSkills) LiveField.Units?.ResetSkill(true);
        UIStateManager.Send(EventMessageKeys.UpdateArtifact);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }
}
