namespace Pivran.Engine;

/// <summary>The pose and the skin of one character on the stage.</summary>
public sealed class Skeleton
{
    const int Channels = (int)Channel.Alpha + 1;

    readonly float[] pose, lowerTracks;

    /// <summary>By bone, whether the newest animation shows something that the replaced one did not.</summary>
    readonly bool[] isNewcomer;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        Bones = new Bone[data.Bones.Count];
        foreach (var (index, bone) in data.Bones.Index())
            Bones[index] = new(bone, bone.Parent < 0 ? null : Bones[bone.Parent]);
        pose = new float[Bones.Length * Channels];
        lowerTracks = new float[Bones.Length * Channels];
        isNewcomer = new bool[Bones.Length];
        SetToSetupPose();
    }

    public SkeletonData Data { get; }

    /// <summary>Null for the default skin.</summary>
    public Skin? Skin { get; set; }

    /// <summary>-1 mirrors the character about its origin.</summary>
    public float ScaleX { get; set; } = 1;

    internal Bone[] Bones { get; }

    public Bone? FindBone(string name)
    {
        foreach (var bone in Bones)
            if (bone.Name == name)
                return bone;
        return null;
    }

    /// <summary>An unknown name logs an error and changes nothing.</summary>
    public void SetSkin(string name)
    {
        if (Data.FindSkin(name) is { } skin)
            Skin = skin;
        else
            Log.Error($"[Skeleton] '{Data.Name}' has no skin '{name}'.{Spelling.Suggest(name, Data.Skins.Select(s => s.Name))}");
    }

    public Attachment? AttachmentOf(Bone slot) =>
        Skin?.GetAttachment(slot.Name, slot.Look) ?? Data.DefaultSkin.GetAttachment(slot.Name, slot.Look);

    public void SetToSetupPose()
    {
        SetBonesToSetupPose();
        SetSlotsToSetupPose();
    }

    public void SetBonesToSetupPose()
    {
        ResetPose();
        foreach (var bone in Bones)
            bone.Settle();
        PlaceBones(0);
    }

    public void SetSlotsToSetupPose()
    {
        foreach (var bone in Bones)
            bone.Look = bone.Data.Look;
    }

    internal void ResetPose()
    {
        for (var i = 0; i < pose.Length; i++)
            pose[i] = i % Channels < (int)Channel.Scale ? 0 : 1;
    }

    /// <summary>What is mixed in from now on is weighed against the pose as it stands.</summary>
    internal void BeginTrack() => pose.CopyTo(lowerTracks, 0);

    /// <param name="newcomerWeight">
    /// For what has just come in. It must not blend, or it would be seen in its set-up pose before it enters.
    /// </param>
    internal void MixIn(SkeletonAnimation animation, float share, float weight, float newcomerWeight = 1)
    {
        foreach (var (bone, channel, curve) in animation.Motions)
        {
            var index = bone * Channels + (int)channel;
            var change = curve.At(share) - lowerTracks[index];
            // A somersault that fades out must not unwind.
            if (channel == Channel.Turn)
                change = MathF.IEEERemainder(change, 360);
            pose[index] += (isNewcomer[bone] ? newcomerWeight : weight) * change;
        }
    }

    internal void ShowLooks(SkeletonAnimation animation, float share, TrackEntry? replaced = null)
    {
        Array.Clear(isNewcomer);
        foreach (var (bone, looks, steps) in animation.LookChanges)
        {
            Bones[bone].Look = looks[(int)steps.At(share)];
            isNewcomer[bone] = replaced != null && Bones[bone].Look != "" && LookIn(replaced, bone) == "";
        }
    }

    string LookIn(TrackEntry entry, int bone)
    {
        foreach (var (changed, looks, steps) in entry.Animation.LookChanges)
            if (changed == bone)
                return looks[(int)steps.At(entry.Share)];
        return Bones[bone].Data.Look;
    }

    internal void PlaceBones(float seconds)
    {
        for (var i = 0; i < Bones.Length; i++)
        {
            Bones[i].Place(pose.AsSpan(i * Channels, Channels), seconds);
            if (i == 0)
                Bones[0].Matrix *= Matrix3x2.CreateScale(ScaleX, 1);
        }
    }
}
