/*
 * Declares a unit component whose calls leave no trace: no state, no result.
 */
namespace Tovrin;

public sealed class PreviewUnit : Component
{
    public void Initialize(string key) { }
    public void SetAnim(string animKey) { }
    public void HelpTalk() { }
}
