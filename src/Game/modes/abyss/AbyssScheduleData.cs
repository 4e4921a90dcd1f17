namespace Tovrin;

/// <summary>One season of the abyss.</summary>
public sealed record AbyssScheduleData(TableAbyssScheduleData scheduleInfo);
