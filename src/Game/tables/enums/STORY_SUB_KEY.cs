namespace Tovrin;

/// <summary>The words by which a step of a chapter says how it is meant. Rows hold them as text.</summary>
public enum STORY_SUB_KEY
{
    UNIT, FOLLOW, INFI, CHANGE_MAT, DARK, NAV, NPC, MONSTER, HERO,
}
