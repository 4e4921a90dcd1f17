namespace Tovrin;

/// <summary>One line of news; "OnToast" carries it. Anchors are shares of the screen and the position is in pixels, both with y up.</summary>
public record struct SampleToastParam(string text, Vector3 position, Vector2 pivot, Vector2 anchorMin, Vector2 anchorMax, int fontSize)
{
    public static SampleToastParam Create(string text) => new(text, Vector3.Zero, new(0.5f), new(0.5f), new(0.5f), 36);

    public SampleToastParam SetText(string value) => this = this with { text = value };

    public SampleToastParam SetPosition(Vector3 value) => this = this with { position = value };

    public SampleToastParam SetAnchorMin(Vector2 value) => this = this with { anchorMin = value };

    public SampleToastParam SetAnchorMax(Vector2 value) => this = this with { anchorMax = value };

    public SampleToastParam SetPivot(Vector2 value) => this = this with { pivot = value };

    public SampleToastParam SetFontSize(int value) => this = this with { fontSize = value };

    public readonly void Send() => UIStateManager.Send(ExampleEventName.OnToast, this);
}
