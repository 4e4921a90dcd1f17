namespace Tovrin;

/// <summary>The screen in which a hero is listed, or from which their page was opened.</summary>
public enum ManagementParent
{
    Bonfire = 0,
    Management = 1,
    Pub = 2,
    TrainingHeroSelect = 3,
}
