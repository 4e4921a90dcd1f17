namespace Tovrin;

/// <summary>An empty panel beside a skill: whoever opens it puts in what is to be said.</summary>
public class UISkillDetailPopover : UIBasePopover;
