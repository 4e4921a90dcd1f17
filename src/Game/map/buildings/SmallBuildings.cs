namespace Tovrin;

/// <summary>The door to the dungeons.</summary>
public sealed class DungeonPortalActor : BuildingActor;

public sealed class HomeBuildingActor : BuildingActor;

/// <summary>The office: a grade to take goes before a reward to fetch.</summary>
public sealed class FameBuildingActor : BuildingActor
{
    private SpriteRenderer fameSpriteRenderer = null!;
    private SpriteRenderer NormalSpriteRenderer = null!;

    public void UpdateNote()
    {
        var (fame, office) = (UserDataManager.UserHero.HasFameNote(), Logic_Contribution.HasContributionNote());
        fameSpriteRenderer.Object.SetActive(fame);
        NormalSpriteRenderer.Object.SetActive(office && !fame);
        ShowNote(fame || office);
    }
}

/// <summary>The yard.</summary>
public sealed class TrainingBuildingActor : BuildingActor
{
    public TrainingNoteUpdater TrainingNoteUpdater { get; set; } = null!;

    public void UpdateNote(UPGRADE_TYPE upgradeType) => TrainingNoteUpdater.UpdateNote(upgradeType);
}
