/*
 * Builds popup parameters as bare objects: the pub's is the rsn string, the bonfire's a boxed
 * FIELD_TYPE.
 */
namespace Tovrin;

public enum PubState { HERO, ABYSS }
public static class UIPubPopupParam { public static object Create(PubState state, string rsn) => rsn; }
public static class UIBonfirePopupParam { public static object Create(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute) => fieldType; }
public class UINewHeroPopupParam { public string Key { get; } = ""; }
