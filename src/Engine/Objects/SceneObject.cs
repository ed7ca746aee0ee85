namespace Pivran.Engine;

/// <summary>A node of the scene: a named rectangle with children and components.</summary>
public sealed partial class SceneObject : EngineObject
{
    static int lastId;

    readonly List<SceneObject> children = [];
    bool ending;

    /// <summary>Makes an empty object under a parent, or at the scene's root.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool active = true)
    {
        Name = name;
        ActiveSelf = active;
        Attach(parent);
        RefreshActivity();
    }

    SceneObject() { }

    public int Id { get; } = Interlocked.Increment(ref lastId);
    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public SceneObject? Parent { get; private set; }

    /// <summary>In sibling order: the last is drawn on top. Loop by index where garbage matters.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>The object's own flag.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Active together with all its parents.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Will be destroyed at the end of this frame; still usable, but out of the layout.</summary>
    public bool IsCondemned { get; private set; }

    /// <summary>Part of a tree outside the scene, which never wakes and exists to be copied.</summary>
    public bool IsTemplate => Parent?.IsTemplate ?? !World.RootList.Contains(this);

    /// <summary>A root with this mark outlives <see cref="World.UnloadScene"/>.</summary>
    public bool KeepAcrossScenes { get; set; }

    /// <summary>The place among the siblings; an index past the end means last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            EnsureMayChange();
            if (!Siblings.Remove(this)) return;
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            NoteTreeChange();
        }
    }

    /// <summary>Tells whether it was hidden meanwhile, however briefly.</summary>
    internal int TimesHidden { get; private set; }

    List<SceneObject> Siblings => Parent?.children ?? World.RootList;

    /// <summary>The root of a new template; objects made under it sleep like it.</summary>
    public static SceneObject NewTemplate(string name) => new() { Name = name };

    /// <summary>Shows or hides the object. Wake, enable and disable hooks run inside the call.</summary>
    public void SetActive(bool active)
    {
        if (ActiveSelf == active || ending) return;
        EnsureMayChange();
        ActiveSelf = active;
        NoteTreeChange();
        RefreshActivity();
    }

    /// <summary>Moves the object under another (null: the scene's root), as its last child.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlacement = true)
    {
        if (ending || (parent == Parent && parent is not null)) return;
        if (parent is not null && parent.IsWithin(this))
            throw new InvalidOperationException($"{this} cannot become a child of {parent}.");

        EnsureMayChange();
        var placement = WorldPlacement;
        LeaveParent();
        Attach(parent);
        if (keepWorldPlacement && Get<Canvas>() is not { FillsScreen: true }) WorldPlacement = placement;
        RefreshActivity();
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Whether this is the given object or lies below it.</summary>
    public bool IsWithin(SceneObject ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    /// <summary>The first object of that name below this one, parents first, hidden ones too.</summary>
    public SceneObject? Find(string name) => SelfAndDescendants().Skip(1).FirstOrDefault(found => found.Name == name);

    /// <summary>The whole tree from here, parents before their children.</summary>
    public List<SceneObject> SelfAndDescendants()
    {
        List<SceneObject> all = [];
        Collect(this);
        return all;

        void Collect(SceneObject node)
        {
            all.Add(node);
            foreach (var child in node.children) Collect(child);
        }
    }

    /// <summary>A copy with the same local placement. It returns laid out, woken and enabled, but not started.</summary>
    public SceneObject Copy(SceneObject? parent = null) => new Copier(this).Into(parent).Root;

    /// <summary>An unrotated copy at a world position.</summary>
    public SceneObject Copy(Vector2 position, SceneObject? parent = null) => new Copier(this).Into(parent, position).Root;

    /// <summary>Destroys the object and its children at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsCondemned || ending) return;
        EnsureMayChange();
        IsCondemned = true;
        World.Condemn(this);
        NoteTreeChange();
    }

    public void DestroyNow()
    {
        if (ending) return;
        EnsureMayChange();
        var tree = SelfAndDescendants();
        foreach (var node in tree) node.ending = node.IsCondemned = true;
        RefreshActivity();

        // Destroy hooks may still use each other's objects, so nothing reads as missing before all have run.
        foreach (var component in tree.SelectMany(node => node.components).ToArray()) component.End();
        foreach (var node in SelfAndDescendants().Union(tree))
        {
            node.IsDestroyed = node.ending = true;
            foreach (var component in node.components) component.IsDestroyed = true;
        }

        LeaveParent();
    }

    /// <summary>The path from the root, for logs and errors.</summary>
    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    internal void Attach(SceneObject? parent)
    {
        EnsureMayChange(isTemplate: parent?.IsTemplate == true);
        Parent = parent;
        Siblings.Add(this);
        NoteTreeChange();
        NoteResized();
        NoteAttached();
    }

    internal void RefreshActivity()
    {
        if (ShouldBeActive == ActiveInHierarchy) return;

        // All flags first: a hook must find the whole tree in its new state.
        List<Component> affected = [];
        UpdateFlags(this);
        if (ActiveInHierarchy && affected.Exists(component => !component.HasWoken)) Layout.RunDue(around: this);
        foreach (var component in affected) component.Refresh();

        void UpdateFlags(SceneObject node)
        {
            if (node.ShouldBeActive == node.ActiveInHierarchy) return;
            node.ActiveInHierarchy = !node.ActiveInHierarchy;
            if (!node.ActiveInHierarchy)
            {
                node.TimesHidden++;
                node.components.ForEach(Routine.StopAll);
            }

            affected.AddRange(node.components);
            foreach (var child in node.children) UpdateFlags(child);
        }
    }

    bool ShouldBeActive => ActiveSelf && !ending && (Parent?.ActiveInHierarchy ?? !IsTemplate);

    void EnsureMayChange() => EnsureMayChange(IsTemplate);

    /// <summary>The frame loop walks the tree without a lock. A template belongs to whoever builds it.</summary>
    void EnsureMayChange(bool isTemplate)
    {
        if (MainThread.IsCurrent || isTemplate) return;
        throw new InvalidOperationException(
            $"{Name} is part of the scene, which only the main thread may change: await the work, or use MainThread.Post.");
    }

    void LeaveParent()
    {
        Siblings.Remove(this);
        NoteTreeChange();
        Parent = null;
    }

    void NoteAttached()
    {
        for (var i = 0; i < components.Count; i++) components[i].OnAttached();
        for (var i = 0; i < children.Count; i++) children[i].NoteAttached();
    }

    void NoteTreeChange()
    {
        World.NoteStructureChange();
        Parent?.NoteChildrenChanged();
    }

    void NoteChildrenChanged()
    {
        for (var i = 0; i < components.Count; i++) components[i].OnChildrenChanged();
    }
}
