using System.Text.Json;

namespace Tovrin;

/// <summary>What a server save needs of the loaded game.</summary>
public interface IUserDataManager
{
    void SetUpdateTime(long time);

    long GetUpdateTime();

    /// <summary>The whole save as it is now.</summary>
    JsonElement ToJObject();

    bool IsPlayingTutorial();

    void UpdateDeviceID();
}
