/*
 * Names the keys under which values lie in the device's preferences; ExampleGlobalData reads and
 * writes the two cloud times by them. A changed text leaves the value stored under the old key
 * unread.
 */
namespace Tovrin;

/// <summary>What an example keeps among the device's preferences.</summary>
public static class ExamplePlayerPrefsName
{
    public const string USER_GUID = "UserGuid";
    public const string SERVICE_LOGIN = "ServiceLogin";
    public const string TERMS = "Terms";
    public const string CLOUD_SAVE_TIME = "CloudSaveTime";
    public const string CLOUD_LOAD_TIME = "CloudLoadTime";
    public const string TABLE_INDEX = "TableIndex";
    public const string IAP_PURCHASE_COUNT = "IAPPurchaseCount";
    public const string OPTION_PUSH_OFF = "OptionPushOff";
    public const string REQUEST_REVIEW = "RequestReview";
    public const string PROLOGUE = "Prologue";
}
