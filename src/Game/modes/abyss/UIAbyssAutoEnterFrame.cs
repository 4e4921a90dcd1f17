namespace Tovrin;

/// <summary>Stands at the foot of the screen while the party goes Underfloor again and again by itself.</summary>
public class UIAbyssAutoEnterFrame : Component
{
    private Label StateText = null!;

    public void OnEnter() => StateText.Key = "LocalizeUICommon000074";
}
