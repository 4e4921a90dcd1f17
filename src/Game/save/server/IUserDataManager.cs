namespace Tovrin;

/// <summary>What a server save needs of the loaded game.</summary>
public interface IUserDataManager
{
    void SetUpdateTime(long time);

    long GetUpdateTime();

    /// <summary>The whole save as it is now, in UTF-8.</summary>
    byte[] ToJsonText();

    bool IsPlayingTutorial();

    /// <summary>Completes the changes whose second half waits for the end of a show.</summary>
    void FinishHalfDone();

    void UpdateDeviceID();
}
