namespace Pivran.Engine;

/// <summary>What a .skeleton file holds (docs/skeletons.md). Shared by everything that shows it, and never changed.</summary>
public sealed class SkeletonData
{
    internal SkeletonData(string name) => Name = name;

    public string Name { get; }

    /// <summary>The picture's frame, in units from the origin.</summary>
    public Rect Frame => Rect.Between(FromPicture(Vector2.Zero), FromPicture(PictureSize));

    /// <summary>In the order of the file.</summary>
    public IReadOnlyList<SkeletonAnimation> Animations => AnimationList;

    public IEnumerable<SkeletonEvent> Events =>
        AnimationList.SelectMany(one => one.Events).Select(timed => timed.Event).Distinct();

    public Skin DefaultSkin { get; } = new("default");

    /// <summary>The skins besides the default one.</summary>
    public IReadOnlyList<Skin> Skins => SkinList;

    internal List<SkeletonAnimation> AnimationList { get; } = [];

    internal List<Skin> SkinList { get; } = [];

    /// <summary>Parents come before their children.</summary>
    internal List<BoneData> Bones { get; } = [];

    /// <summary>The bones that carry a part, from back to front.</summary>
    internal List<int> DrawOrder { get; } = [];

    internal float DefaultMix { get; set; } = 0.15f;

    internal Dictionary<(string From, string To), float> Mixes { get; } = [];

    /// <summary>The point of the picture (y down) that stands on the object's pivot.</summary>
    internal Vector2 Origin { get; set; }

    internal Vector2 PictureSize { get; set; }

    public SkeletonAnimation? FindAnimation(string? name) => AnimationList.Find(animation => animation.Name == name);

    public bool HasAnimation(string? name) => FindAnimation(name) != null;

    public Skin? FindSkin(string? name) => name == DefaultSkin.Name ? DefaultSkin : SkinList.Find(skin => skin.Name == name);

    internal Vector2 FromPicture(Vector2 point) => new(point.X - Origin.X, Origin.Y - point.Y);

    internal int BoneIndex(string name) => Bones.FindIndex(bone => bone.Name == name);
}
