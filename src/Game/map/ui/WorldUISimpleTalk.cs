using System.Collections;

namespace Tovrin;

/// <summary>A few words over somebody's head: written letter by letter, held, and taken back.</summary>
public sealed class WorldUISimpleTalk : Component
{
    public Label TalkText { get; set; } = null!;

    public void OnEnter(SceneObject root, string str)
    {
        Get<WorldMark>()!.Target = root;
        StartRoutine(CorTalk(root, str));
    }

    private IEnumerator CorTalk(SceneObject root, string text)
    {
        for (var i = 1; i <= text.Length && root.Exists(); i++)
        {
            TalkText.Text = text[..i];
            yield return Wait.Frames(4);
        }
        yield return Wait.Seconds(3);
        for (var i = text.Length - 1; i >= 2 && root.Exists(); i -= 2)
        {
            TalkText.Text = text[..i];
            yield return Wait.Frames(4);
        }
        PoolManager.WorldUIPool.Despawn(this);
    }
}
