namespace Tovrin;

/// <summary>What a skill throws, and the skill that it carries.</summary>
public partial class TableBulletData
{
    public TableSkillData? SkillData { get; private set; }

    public TableEffectData? HitEffect { get; private set; }

    /// <summary>Whom it may hit: what the action says that throws it.</summary>
    public SKILL_TARGET_TYPE TargetType { get; set; }

    public SerializableDictionary<BULLET_PARAM, float> Parameters { get; } = new();

    public override void Initialize()
    {
        Parameters.Clear();
        for (var i = 0; i < paramTypes.Count; i++)
            if (i >= paramValues.Count || !Parameters.TryAdd(paramTypes[i], paramValues[i]))
                throw new InvalidDataException($"Bullet {Key}, paramTypes: {paramTypes[i]} stands twice or has no value");
        SkillData = TableAccess.GetTableSkillData(skill);
        HitEffect = TableAccess.GetTableEffectData(hitEffect);
    }

    /// <summary>The model for a skin: its own one if there is one.</summary>
    public string GetPrefab(string? skin) => PoolManager.ActorPool.NameFor(prefab, skin);
}
