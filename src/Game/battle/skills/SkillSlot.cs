namespace Tovrin;

/// <summary>The four places of a skill group: the last digit of a skill's index, and the number of its animation.</summary>
public static class SkillSlot
{
    public const int Default = 0;
    public const int Gathering = 1;
    public const int A = 2;
    public const int B = 3;
    public const int Count = 4;
}
