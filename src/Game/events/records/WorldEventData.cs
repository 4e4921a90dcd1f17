using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player in an event's own world, who has a level and a training of their own there.</summary>
public sealed partial class WorldEventData
{
    public int Lv { get; set; }

    public int Exp { get; set; }

    /// <summary>Where a visit ends.</summary>
    public int World { get; set; }

    /// <summary>Energy for entering.</summary>
    public int Eng { get; set; }

    /// <summary>Its last refill, in Unix seconds.</summary>
    public long EngTime { get; set; }

    /// <summary>The floor being played, from 0.</summary>
    public int LvC { get; set; }

    /// <summary>The highest open floor.</summary>
    public int LvM { get; set; }

    /// <summary>The floors whose first reward was taken.</summary>
    public List<int> getRewards { get; set; } = [];

    /// <summary>Steps of plain training, plus 10000 for each step of special training.</summary>
    public int TrainingLevel { get; set; }

    /// <summary>The quest of the running visit. No visit outlives the program.</summary>
    [JsonIgnore] public QuestData? Quest { get; set; }

    /// <summary>What was built during the running visit.</summary>
    [JsonIgnore] public UserBuilding Building { get; } = new();

    public void ResetEvnetWorld()
    {
        Quest = null;
        Building.ClearPrologue();
    }
}
