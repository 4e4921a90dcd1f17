namespace Tovrin;

/// <summary>How the world enters and leaves the modes. None can be entered yet.</summary>
public partial class DungeonManager
{
    /// <summary>The companion that follows the party through the abyss.</summary>
    public UnitActor? Pet { get; set; }

    public bool HasGlobalCondiSkillSystem => Pet is not null;

    public void Initialize() { }

    public Task ReadyDungeonSystem(FIELD_TYPE fieldType, ITableData? tableData, bool create, int index)
    {
        Log.Warning($"No mode plays {fieldType}");
        return Task.CompletedTask;
    }

    public Task EndDungeonSystem(bool success, string rsn) => Task.CompletedTask;

    public void ClearSystem() { }

    public void OnEvent(EventMessage msg) { }

    /// <summary>Presses one of the skill buttons that the run has collected.</summary>
    public void UseRandomSkillItem() => UIWorldMainView.Current?.UIGlobalSkill.SkillItems.Random()?.OnClickItem();

    public void OnActiveCondiSkill() { }
}
