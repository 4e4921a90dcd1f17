using System.Collections;
using System.Diagnostics;

namespace Tovrin;

/// <summary>Finds the game's art by its name. What is nowhere gives null: callers decide.</summary>
public partial class ResourceManager : MonoSingletonDontDestory<ResourceManager>
{
    public const string removeText = "(Clone)";

    // The states in which buildings and actors are animated.
    public const string IDLE_HASH = "Idle";
    public const string MOVE_HASH = "Move";
    public const string ACTION_HASH = "Action";
    public const string ACTIVE_HASH = "Active";
    public const string REBIRTH_HASH = "Rebirth";
    public const string DAMAGED_HASH = "Damaged";
    public const string ATTACK_HASH = "Attack";
    public const string DIE_HASH = "Die";
    public const string STOP_HASH = "Stop";

    /// <summary>The scale of a mirrored object.</summary>
    public static readonly Vector2 FlipXOne = new(-1, 1);

    /// <summary>What the dead are tinted with.</summary>
    public static Color DeadColor
    {
        get
        {
            var grey = TableAccess.GetTableDefineData("Define_REMAIN_BONE_COLOR")?.value.GetFirst() ?? 1;
            return new(grey, grey, grey);
        }
    }

    /// <summary>Reads all effects into memory while the loading cover is up, for half of each frame. All else loads when it is first asked for.</summary>
    public static IEnumerator Initialize()
    {
        var began = Stopwatch.GetTimestamp();
        foreach (var clip in Assets.LoadAll<AudioClip>("Sound/"))
        {
            if (clip.Name.Contains("bgm", StringComparison.Ordinal)) continue;
            AudioDevice.Preload(clip);
            if (!GameWindow.IsOpen || Stopwatch.GetElapsedTime(began).TotalSeconds < Clock.StepSeconds / 2) continue;
            yield return null;
            began = Stopwatch.GetTimestamp();
        }
    }

    /// <summary>A picture by its own name, or by a name that the table of later pictures knows.</summary>
    public static Sprite? GetSprite(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (TableAccess.GetTableAfterLoadResourceData(name) is { } row && !Assets.Has<Sprite>(name)) name = row.image;
        return Assets.Load<Sprite>(name);
    }

    /// <summary>Music has "bgm" in its name, no effect has.</summary>
    public static AudioClip? GetSound(string name) =>
        Assets.Load<AudioClip>((name.Contains("bgm", StringComparison.Ordinal) ? "Sound/BGM/" : "Sound/") + name);

    /// <summary>An effect and the further takes of its recipe, which the build numbers: whoosh, whoosh_2, whoosh_3.</summary>
    public static IReadOnlyList<AudioClip> GetTakes(string name)
    {
        var takes = new List<AudioClip>();
        for (var path = "Sound/" + name; Assets.Has<AudioClip>(path); path = $"Sound/{name}_{takes.Count + 1}") takes.Add(Assets.Load<AudioClip>(path)!);
        return takes;
    }

    public static Color GetColor(GRADE_TYPE gradeType) => gradeType switch
    {
        GRADE_TYPE.RARE => ColorSet.RareColor,
        GRADE_TYPE.UNIQUE => ColorSet.UniqueColor,
        GRADE_TYPE.LEGEND => ColorSet.LegendColor,
        _ => ColorSet.NormalColor,
    };

    public static Color GetColorText(ELITE_TYPE eliteType) => eliteType switch
    {
        ELITE_TYPE.ELITE_1 => ColorSet.EL_1_TXT,
        ELITE_TYPE.ELITE_2 => ColorSet.EL_2_TXT,
        ELITE_TYPE.ELITE_3 => ColorSet.EL_3_TXT,
        ELITE_TYPE.BOSS => ColorSet.EL_BOSS_TXT,
        _ => Color.White,
    };
}
