/*
 * Tells how a save patch ended; Success is 0, the default.
 */
namespace Tovrin;

public enum SavePatchResultType
{
    Success,
    BlockedTutorial,
    BlockedOthers,
    ApiFail,
    CheckApplyEnableFail,
}
