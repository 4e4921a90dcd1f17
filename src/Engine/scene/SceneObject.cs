using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// A named place in the scene's tree that carries components. In the world y points up and one cell is 2 wide and
/// 1 high; among widgets y points down, in pixels of a 720 wide canvas, and the position counts from where the layout puts them.
/// </summary>
public sealed class SceneObject : IMortal
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private Vector2 _position;
    private Vector2 _origin;
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private Matrix3x2 _world;
    private bool _stale = true;
    private bool _activeSelf = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Parent = parent.OrNull();
        if (Parent is null) Scene.AddRoot(this);
        else Parent._children.Add(this);
        IsActive = Parent?.IsActive ?? true;
        Parent?.Layout?.ContentChanged();
    }

    public string Name { get; set; }

    /// <summary>Who meets whom in queries and touches; see <see cref="PhysicsLayer"/>.</summary>
    public string Layer { get; set; } = "Default";

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    internal Snapshot<Component> ComponentsNow => _components.Snapshot();

    public bool IsDestroyed { get; private set; }

    /// <summary>Its rectangle, if it stands among widgets.</summary>
    public Layout? Layout { get; private set; }

    /// <summary>Goes up with every change of place, so that others can tell cheaply whether it moved.</summary>
    public int MoveCount { get; private set; }

    // Placement

    public Vector2 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value) return;
            _position = value;
            Moved();
        }
    }

    /// <summary>Where the layout puts the object inside its parent; zero outside layouts.</summary>
    public Vector2 Origin
    {
        get => _origin;
        set
        {
            if (_origin == value) return;
            _origin = value;
            Moved();
        }
    }

    /// <summary>In degrees, against the clock in the world, with the clock among widgets.</summary>
    public float LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value) return;
            _rotation = value;
            Moved();
        }
    }

    public Vector2 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            Moved();
        }
    }

    public Matrix3x2 WorldMatrix
    {
        get
        {
            if (!_stale) return _world;
            var local = _rotation == 0
                ? new Matrix3x2(_scale.X, 0, 0, _scale.Y, _origin.X + _position.X, _origin.Y + _position.Y)
                : Matrix3x2.CreateScale(_scale) * Matrix3x2.CreateRotation(_rotation * (MathF.PI / 180)) *
                  Matrix3x2.CreateTranslation(_origin + _position);
            _world = Parent is null ? local : local * Parent.WorldMatrix;
            _stale = false;
            return _world;
        }
    }

    public Vector2 Position
    {
        get => WorldMatrix.Translation;
        set
        {
            if (Parent is null) LocalPosition = value - _origin;
            else if (Matrix3x2.Invert(Parent.WorldMatrix, out var back)) LocalPosition = Vector2.Transform(value, back) - _origin;
        }
    }

    /// <summary>The scale seen in the world; a mirrored object has a negative x.</summary>
    public Vector2 WorldScale
    {
        get
        {
            var scale = _scale;
            for (var above = Parent; above is not null; above = above.Parent) scale *= above._scale;
            return scale;
        }
    }

    private void Moved()
    {
        MoveCount++;
        if (_stale) return;
        _stale = true;
        foreach (var child in _children) child.Moved();
    }

    // Tree

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Layout?.ContentChanged();
        }
    }

    private List<SceneObject> Siblings => Parent is null ? Scene.RootList : Parent._children;

    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent == Parent) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Name} cannot become a child of its own child {parent!.Name}");
        var place = Position;
        Siblings.Remove(this);
        Parent?.Layout?.ContentChanged();
        Parent = parent;
        Siblings.Add(this);
        RefreshLayout();
        Moved();
        if (keepWorldPlace) Position = place;
        RefreshActive();
    }

    /// <summary>The child at this path ("Panel/Title"), or null.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var part in path.Split('/'))
        {
            at = at._children.Find(child => child.Name == part);
            if (at is null) return null;
        }
        return at;
    }

    // Active state

    /// <summary>Switched on itself, whatever its parents are.</summary>
    public bool IsSwitchedOn => _activeSelf;

    /// <summary>Switched on, and so are all above it.</summary>
    public bool IsActive { get; private set; }

    public void SetActive(bool active)
    {
        if (_activeSelf == active) return;
        _activeSelf = active;
        RefreshLayout();
        RefreshActive();
    }

    private void RefreshLayout()
    {
        if (Layout is not null) Layout.Changed();
        else Parent?.Layout?.ContentChanged();
    }

    private void RefreshActive()
    {
        var active = _activeSelf && !IsDestroyed && (Parent?.IsActive ?? true);
        if (active == IsActive) return;
        IsActive = active;
        if (active && Parent?.Layout is null) Layout?.Changed();
        if (!Scene.IsAssembling)
            foreach (var component in _components.Snapshot()) component.Refresh();
        // A handler above may have turned it round again: then the children have been told already.
        if (IsActive != active) return;
        foreach (var child in _children.Snapshot()) child.RefreshActive();
    }

    // Components

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.Join(this);
        _components.Add(component);
        if (component is Layout layout)
        {
            Layout = layout;
            layout.Changed();
        }
        Scene.Born(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first T on this object or below it, depth first.</summary>
    public T? GetBelow<T>(bool alsoInactive = true) where T : class
    {
        if (!alsoInactive && !IsActive) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetBelow<T>(alsoInactive) is { } found) return found;
        return null;
    }

    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    public List<T> GetAllBelow<T>(bool alsoInactive = true) where T : class
    {
        var found = new List<T>();
        Collect(found, alsoInactive);
        return found;
    }

    private void Collect<T>(List<T> found, bool alsoInactive) where T : class
    {
        if (!alsoInactive && !IsActive) return;
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in _children) child.Collect(found, alsoInactive);
    }

    internal void Forget(Component component) => _components.Remove(component);

    // End

    /// <summary>Takes effect at the end of the frame. Until then the object works and counts as there.</summary>
    public void Destroy() => Scene.Doom(this);

    /// <summary>At once, for tests and for trees that must not live through this frame.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed) return;
        foreach (var child in _children.Snapshot()) child.DestroyNow();
        foreach (var component in _components.Snapshot()) component.End();
        Tween.StopAll(this);
        Siblings.Remove(this);
        Parent?.Layout?.ContentChanged();
        IsDestroyed = true;
        IsActive = false;
    }

    /// <summary>Scene changes leave this object alone.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        IsKept = true;
    }

    internal bool IsKept { get; private set; }

    /// <summary>The prefab it was copied from, and which of its objects it is.</summary>
    internal (Prefab Prefab, int Index)? Origins { get; init; }

    public override string ToString() => Name;
}
