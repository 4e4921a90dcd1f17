namespace Tovrin;

/// <summary>A place that starts an event when the party steps on it.</summary>
public sealed class LevelDesignFootSwitchData
{
    public string eventKey = "";

    public string detailKey = "";

    public string detail2Key = "";

    public string detail3Key = "";

    public int index;

    public SerializeVector3 pos;

    public SerializeVector4 rotation;

    public SerializeVector3 scale;
}
