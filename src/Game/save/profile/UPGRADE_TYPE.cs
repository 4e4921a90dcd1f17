namespace Tovrin;

/// <summary>The two lines of the training that helps all heroes.</summary>
public enum UPGRADE_TYPE
{
    TRAINING_DEFAULT,
    TRAINING_SPECIAL,
    ALL,
}
