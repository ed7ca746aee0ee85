/*
 * Turns a troupe's recorded action and its round of waiting into the text of one skeleton: first
 * parts and bones, then "Action" with its events, then "Idle". The methods append to one shared
 * builder, so the order of calls is the order of the text. Both takes must come from the same
 * troupe, because their parts are paired by position and the bones are taken from the action
 * alone.
 */
using System.Text;

namespace Pivran.Server;

/// <summary>Writes the takes of a troupe as one .skeleton file with the animations "Action" and "Idle".</summary>
sealed class SkeletonWriter
{
    /// <summary>The player shows a skeleton at this scale, from the page's middle: see AnimationSpinePageView.</summary>
    const float PageUnitsPerSkeletonUnit = 0.5106f;

    readonly StringBuilder text = new("origin 0 0\n");

    /// <param name="length">How many frames of the action count.</param>
    /// <param name="cues">They become its events.</param>
    public static string Write(Take action, int length, Take idle, IEnumerable<Cue> cues)
    {
        var writer = new SkeletonWriter();
        writer.WriteParts(action, idle);
        writer.WriteAnimation("Action", action, length);
        writer.text.Append("  cut\n");
        foreach (var cue in cues)
        {
            var happening = cue.Sound is { Name: var file } ? $"sound_{Files.Slug(file)} {file}" : $"audio_{cue.Sentence}";
            writer.text.Append($"  event {Share(cue.Frame, length)} {happening}\n");
        }
        writer.WriteAnimation("Idle", idle, idle.FrameCount);
        return writer.text.ToString();
    }

    /// <summary>
    /// The last frame counts as 100%, so frame 15 of 61 is 25%. A cue that is due after the
    /// troupe's own part has ended is held at 100%.
    /// </summary>
    static string Share(float frame, int length) => $"{Math.Clamp(100 * frame / (length - 1), 0, 100):0.##}%";

    static string LookOf(PartPicture? picture) => picture is null ? "none" : Path.GetFileNameWithoutExtension(picture.File.Name);

    void WriteParts(Take action, Take idle)
    {
        foreach (var (acting, waiting) in action.Parts.Zip(idle.Parts))
        {
            // Each take makes its own picture objects, so a look that occurs in both is recognised
            // by its file name.
            foreach (var picture in acting.Shown.Concat(waiting.Shown).OfType<PartPicture>().DistinctBy(LookOf))
            {
                var area = picture.Area;
                text.Append($"part {action.Joints[acting.Joint].Joint.Name}:{LookOf(picture)} from {picture.File.Name} ")
                    .Append($"at {area.Center.X:0.#} {-area.Center.Y:0.#} size {Math.Max(area.Width, area.Height):0.#}\n");
            }
        }

        foreach (var (name, parent, pivot) in action.Joints.Select(track => track.Joint))
            text.Append($"bone {name} on {(parent < 0 ? "root" : action.Joints[parent].Joint.Name)} at {pivot.X} {-pivot.Y}\n");
    }

    void WriteAnimation(string name, Take take, int length)
    {
        // Puts the page's middle at the skeleton's origin and undoes the player's scale. The page
        // joint is recorded at offset 0 and scale 1, so the loop below adds no second curve for
        // these values.
        var corner = -StoryBundle.PageSize / 2 / PageUnitsPerSkeletonUnit;
        text.Append($"animation {name} {(length - 1f) / Take.FrameRate:0.###}\n")
            .Append($"  page x {corner.X}\n  page y {corner.Y}\n  page scale {1 / PageUnitsPerSkeletonUnit}\n");
        foreach (var (joint, all) in take.Joints)
        {
            // The action's take runs to the end of the whole performance, past this troupe's part.
            var poses = all[..length];
            WriteCurve($"{joint.Name} x", poses.Select(pose => pose.Offset.X), rest: 0, tolerance: 0.2f);
            WriteCurve($"{joint.Name} y", poses.Select(pose => pose.Offset.Y), rest: 0, tolerance: 0.2f);
            WriteCurve($"{joint.Name} turn", poses.Select(pose => pose.Turn), rest: 0, tolerance: 0.2f);
            // Scale is multiplied by distance: an error of 0.0015 shifts a point 200 units away by
            // 0.3.
            WriteCurve($"{joint.Name} wide", poses.Select(pose => pose.Scale.X), rest: 1, tolerance: 0.0015f);
            WriteCurve($"{joint.Name} tall", poses.Select(pose => pose.Scale.Y), rest: 1, tolerance: 0.0015f);
            WriteCurve($"{joint.Name} alpha", poses.Select(pose => pose.Alpha), rest: 1, tolerance: 0.01f);
        }

        foreach (var (joint, shown) in take.Parts.Where(part => part.Shown.Exists(picture => picture != null)))
        {
            // Frame 0 is needed even without a change, as it sets the first look.
            var changes = Enumerable.Range(0, length).Where(frame => frame == 0 || shown[frame] != shown[frame - 1]);
            var keys = changes.Select(frame => $"{Share(frame, length)}:{LookOf(shown[frame])}");
            text.Append($"  {take.Joints[joint].Joint.Name} show {string.Join(' ', keys)}\n");
        }
    }

    /// <summary>
    /// A curve that stays at its rest value is left out; one that stays elsewhere, such as x at 50,
    /// gets a single key.
    /// </summary>
    void WriteCurve(string subject, IEnumerable<float> frames, float rest, float tolerance)
    {
        var values = frames.Select(value => new Vector2(value, 0)).ToList();
        var keys = Take.KeyFrames(values, tolerance);
        if (keys is [_] && Math.Abs(values[0].X - rest) <= tolerance)
            return;

        text.Append($"  {subject} linear");
        foreach (var frame in keys)
        {
            // Between two frames, an actor that turns round would be squeezed to a line.
            var isMirroring = rest == 1 && frame > 0 && values[frame].X * values[frame - 1].X < 0;
            var key = $"{Share(frame, values.Count)}:{values[frame].X:0.###}";
            // The hold covers only the step into this key, say from 1 to -1; later keys are joined
            // by lines again.
            text.Append(isMirroring ? $" hold {key} linear" : $" {key}");
        }
        text.Append('\n');
    }
}
