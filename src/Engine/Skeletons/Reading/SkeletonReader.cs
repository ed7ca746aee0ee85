/*
 * Builds a SkeletonData from lines in any order by going over them once per group of keywords,
 * each group relying on what earlier ones stored. The base and the pictures come first, then
 * origin, attachments, bones, drawing order and skins, and lastly animations and mixes. Names are
 * looked up at once, so moving a pass can break the lookups of a later one. The list of parts
 * holds this file's own pictures only; what a base brings goes straight into the data.
 */
namespace Pivran.Engine;

/// <summary>Turns a .skeleton file and the pictures that it names into <see cref="SkeletonData"/>.</summary>
sealed class SkeletonReader
{
    /// <summary>
    /// Root and Body are indexes into data.Bones: PlaceParts adds these two first, and inheriting a
    /// base keeps their places.
    /// </summary>
    const int Root = 0, Body = 1, DeepestBase = 8;

    /// <summary>
    /// Counts the reads nested in one another on this thread, as a base is read while its heir is.
    /// The ninth throws, which ends a circle of bases.
    /// </summary>
    [ThreadStatic] static int depth;

    readonly AssetFile file;
    readonly SkeletonData data;
    readonly AnimationReader animations;

    /// <summary>The parts of this file's own pictures, from back to front.</summary>
    readonly List<PicturePart> parts = [];

    SkeletonReader(AssetFile file)
    {
        this.file = file;
        data = new(file.Name);
        animations = new(data);
    }

    public static SkeletonData Read(AssetFile file)
    {
        try
        {
            return ++depth > DeepestBase
                ? throw new InvalidDataException("The skeleton is its own base.")
                : new SkeletonReader(file).Read(SkeletonLine.Split(file.Path, file.Text));
        }
        finally
        {
            depth--;
        }
    }

    /// <summary>Reads one kind of line after the other, so their order in the file is free.</summary>
    SkeletonData Read(List<SkeletonLine> lines)
    {
        var known = new List<string>();
        // Lines of one call are read in the order of the file, so pictures and parts, passed
        // together, keep their order from back to front. The keywords collect in 'known' for the
        // check of stray lines at the end.
        void Pass(params (string Keyword, Action<SkeletonLine> Read)[] readers)
        {
            known.AddRange(readers.Select(reader => reader.Keyword));
            foreach (var line in lines)
                if (Array.Find(readers, reader => reader.Keyword == line.Keyword).Read is { } read)
                    ReadLine(line, read);
        }

        Pass(("base", Inherit));
        Pass(("picture", line => AddPicture(line.Word("a picture"))), ("part", AddWholePicture));
        if (parts.Count == 0 && data.Bones.Count == 0)
            AddPicture(file.Name);
        // Follows the pictures, the first of which sets a default origin, and precedes the first
        // conversion of picture points.
        Pass(("origin", SetOrigin));
        PlaceParts();
        Pass(("bone", AddBone));
        GiveEveryPartABone();
        Pass(("draw", Reorder), ("show", SetLook), ("skin", AddSkin));
        Pass(("use", animations.Use), ("animation", animations.Define));
        Pass(("mix", SetMix));

        return lines.Find(line => !known.Contains(line.Keyword)) is { } stray
            ? throw stray.Unknown("kind of line called", stray.Keyword, known)
            : data;
    }

    static void ReadLine(SkeletonLine line, Action<SkeletonLine> read)
    {
        if (line.Word("a keyword") != "animation" && line.Details.Count > 0)
            throw line.Details[0].Error("Only the lines of an animation are indented.");
        try
        {
            read(line);
        }
        catch (InvalidDataException error)
        {
            throw line.Error(error.Message);
        }
        line.End();
    }

    void Inherit(SkeletonLine line)
    {
        if (data.Bones.Count > 0)
            throw line.Error("A skeleton has only one base.");
        var model = file.Load<SkeletonData>(line.Word("a skeleton"));
        data.PictureSize = model.PictureSize;
        data.Origin = model.Origin;
        data.DefaultMix = model.DefaultMix;
        // Copied into this skeleton's own lists, so that later lines can add or replace entries
        // without changing the lists of the base.
        data.Bones.AddRange(model.Bones);
        data.DrawOrder.AddRange(model.DrawOrder);
        data.DefaultSkin.AddSkin(model.DefaultSkin);
        data.SkinList.AddRange(model.Skins);
        data.AnimationList.AddRange(model.Animations);
        foreach (var (pair, seconds) in model.Mixes)
            data.Mixes[pair] = seconds;
    }

    void AddPicture(string name)
    {
        var (size, found) = PictureCutter.Cut(file.Open(name, typeof(Sprite)));
        parts.AddRange(found);
        // The first picture sets the size, unless a base has brought one; 400 by 600 puts the
        // origin at 200, 300.
        if (data.PictureSize == default)
        {
            data.PictureSize = size;
            data.Origin = size / 2;
        }
    }

    /// <summary><c>part gift from present at 200 300 size 120</c></summary>
    void AddWholePicture(SkeletonLine line)
    {
        var id = line.Word("the part's name");
        var sprite = file.Load<Sprite>(line.Takes("from") ? line.Word("a picture") : id);
        var middle = line.Takes("at") ? line.Point() : Vector2.Zero;
        // The number becomes the longer side: 200 by 400 with size 120 turns into 60 by 120.
        var size = line.Takes("size") ? sprite.Size * line.Number() / Math.Max(sprite.Size.X, sprite.Size.Y) : sprite.Size;
        parts.Add(new(id, sprite, new(middle - size / 2, size)));
    }

    void SetOrigin(SkeletonLine line) =>
        data.Origin = data.Bones.Count == 0 ? line.Point() : throw line.Error("A skeleton keeps the origin of its base.");

    void PlaceParts()
    {
        foreach (var part in parts)
            data.DefaultSkin.SetAttachment(part.Slot, part.Look, Attach(part, part.Sprite));
        if (data.Bones.Count == 0)
            data.Bones.AddRange([new("root", -1, Vector2.Zero), new("body", Root, data.Frame.PointAt(new(0.5f, 0)))]);
    }

    Attachment Attach(PicturePart part, Sprite sprite) =>
        new(sprite, Rect.Between(data.FromPicture(part.Area.Min), data.FromPicture(part.Area.Max)));

    /// <summary>
    /// Takes the slot's first look, or gives 0, 0 when it has none. This is the pivot of a new bone
    /// unless 'at' names another.
    /// </summary>
    Vector2 MiddleOf(string slot) =>
        data.DefaultSkin.LooksOf(slot).Select(look => data.DefaultSkin.GetAttachment(slot, look)!.Area.Center).FirstOrDefault();

    /// <summary><c>bone ear on head at 120 130 to 90 40 swings holds earring</c></summary>
    void AddBone(SkeletonLine line)
    {
        var name = line.Word("the bone's name");
        var bone = name == "body" ? data.Bones[Body] : new BoneData(name, Body, MiddleOf(name));
        // Words before 'holds' can come in any order, except that 'to' must precede 'swings'. For
        // body, 'on' ends in the last case as an unknown word, since its parent is fixed.
        while (line.HasMore && !line.Takes("holds"))
            bone = line.Word("") switch
            {
                "on" when name != "body" => bone with { Parent = RequireBone(line) },
                "at" => bone with { Pivot = data.FromPicture(line.Point()) },
                "to" => bone with { Tip = data.FromPicture(line.Point()) },
                "swings" when bone.Tip != null => bone with { Swings = true },
                "swings" => throw line.Error("A bone that swings needs its far end first: 'to x y'."),
                "ring" => bone with { Ring = Math.Clamp((int)line.Number(), 1, 100) },
                var word => throw line.Unknown("word for a bone called", word, ["on", "at", "to", "swings", "ring", "holds"]),
            };

        // Body exists already and is replaced in its place, which keeps the indexes of its
        // children valid.
        var index = name == "body" ? Body : Declare(line, bone);
        data.Bones[index] = bone;
        while (line.HasMore)
        {
            var held = line.Word("a part");
            if (!parts.Exists(part => part.Slot == held))
                throw line.Unknown("part", held, parts.Select(part => part.Slot));
            Declare(line, new(held, index, MiddleOf(held)));
        }
    }

    /// <summary>
    /// A parent must be there before its child is declared, so appending keeps parents before
    /// children.
    /// </summary>
    int Declare(SkeletonLine line, BoneData bone)
    {
        if (data.BoneIndex(bone.Name) >= 0)
            throw line.Error($"The bone '{bone.Name}' is there already.");
        data.Bones.Add(bone);
        return data.Bones.Count - 1;
    }

    int RequireBone(SkeletonLine line)
    {
        var name = line.Word("a bone");
        return data.BoneIndex(name) is var index and >= 0
            ? index : throw line.Unknown("bone", name, data.Bones.Select(b => b.Name));
    }

    /// <summary>
    /// Runs after the bone lines, so that a declared bone keeps its parent and pivot. Looks share
    /// their slot's bone: ear and ear:folded give one bone and one place in the drawing order, that
    /// of whichever comes first.
    /// </summary>
    void GiveEveryPartABone()
    {
        foreach (var slot in parts.Select(part => part.Slot))
        {
            if (data.BoneIndex(slot) < 0)
                data.Bones.Add(new(slot, Body, MiddleOf(slot)));
            if (!data.DrawOrder.Contains(data.BoneIndex(slot)))
                data.DrawOrder.Add(data.BoneIndex(slot));
        }
    }

    /// <summary><c>draw cape behind body</c></summary>
    void Reorder(SkeletonLine line)
    {
        var moved = RequireBone(line);
        if (!line.Takes("behind"))
            throw line.Error("Write 'draw PART behind PART'.");
        var other = RequireBone(line);
        // Removing first also rejects a part drawn behind itself, and the index below is then that
        // of the shortened list: from body, ear, cape, moving cape behind body gives cape, body,
        // ear.
        if (!data.DrawOrder.Remove(moved) || !data.DrawOrder.Contains(other))
            throw line.Error("Both must be parts of a picture.");
        data.DrawOrder.Insert(data.DrawOrder.IndexOf(other), moved);
    }

    void SetLook(SkeletonLine line)
    {
        var index = RequireBone(line);
        var bone = data.Bones[index];
        data.Bones[index] = bone with { Look = animations.RequireLook(line, bone.Name, line.Word("a look")) };
    }

    /// <summary><c>skin gold medal=gold #C0C0C0=#FFD447</c></summary>
    void AddSkin(SkeletonLine line)
    {
        var skin = new Skin(line.Word("the skin's name"));
        var changes = new List<(string From, string To)>();
        while (line.HasMore)
            changes.Add(line.Word("").Split('=') is [var from, var to]
                ? (from, to) : throw line.Error("Write 'part=look' or '#old=#new'."));

        // Colours are applied first, so that a look chosen below is taken in its new colours where
        // the part has them, and from the default skin otherwise.
        var colours = changes.Where(change => change.From.StartsWith('#')).ToList();
        foreach (var part in parts)
            if (PictureCutter.Recolour(part, colours) is { } sprite)
                skin.SetAttachment(part.Slot, part.Look, Attach(part, sprite));
        // The chosen look is stored under the slot's own name, the key of its normal look:
        // medal=gold makes gold the normal look of medal in this skin.
        foreach (var (slot, look) in changes.Except(colours))
            skin.SetAttachment(slot, slot, skin.GetAttachment(slot, look) ?? data.DefaultSkin.GetAttachment(slot, look)
                ?? throw line.Unknown($"look of '{slot}' called", look, data.DefaultSkin.LooksOf(slot)));
        data.SkinList.RemoveAll(older => older.Name == skin.Name);
        data.SkinList.Add(skin);
    }

    /// <summary><c>mix 0.2</c> for all, or <c>mix 0 run jump</c> for one pair.</summary>
    void SetMix(SkeletonLine line)
    {
        // Names are checked at once, so the mixes are read after the animations.
        string Known(string name) =>
            data.HasAnimation(name) ? name : throw line.Unknown("animation", name, data.Animations.Select(known => known.Name));

        var seconds = line.Seconds();
        if (line.HasMore)
            data.Mixes[(Known(line.Word("an animation")), Known(line.Word("an animation")))] = seconds;
        else
            data.DefaultMix = seconds;
    }
}
