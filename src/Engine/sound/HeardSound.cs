namespace Tovrin.Engine;

/// <summary>An effect as it plays.</summary>
/// <param name="Pan">From -1, all on the left, to 1.</param>
public readonly record struct HeardSound(AudioClip Clip, float Volume, float Pitch, float Pan);
