/*
 * Keeps skeletons with their keys in a list that starts empty.
 */
namespace Tovrin;

/// <summary>Skeletons by key.</summary>
public sealed class SpineResourceGroup
{
    public List<SpineResource> spineResource { get; } = [];
}

public sealed record SpineResource(string key, SkeletonData skeletonDataAsset);
