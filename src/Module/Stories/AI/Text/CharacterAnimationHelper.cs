/*
 * Animates the change from one text to another, character by character. The caller makes the
 * copies first, builds the fade and the flight from the same list and the same partners, and
 * destroys the copies at the end. The entry in partners at a character's place is its index in the
 * destination, or NoPartner, so each paired character belongs to just one of the two sequences.
 */
namespace Pivran.Manager.Story.AIStory.Utilities;

/// <summary>Loose copies of a text's characters, which fly into another text or fade away.</summary>
public static class CharacterAnimationHelper
{
    /// <summary>
    /// With a duration of 2 seconds, characters without a partner are gone after 0.5 seconds and
    /// white ones are black after 1 second, halfway through their flight.
    /// </summary>
    const float FadeShare = 0.25f, DarkenShare = 0.5f;

    /// <summary>
    /// Keeps the order of the source, on which the pairing with partners depends.
    /// </summary>
    public static List<Text> CreateTempCharacters(List<CharacterTransformInfo> source, SceneObject parent) =>
        source.ConvertAll(info => CreateTempCharacter(info, parent));

    public static Sequence CreateUnmatchedFadeSequence(List<Text> characters, int[] partners, float duration)
    {
        var fades = new Sequence();
        foreach (var (character, partner) in characters.Zip(partners))
        {
            if (partner == TextCharacterMatcherHelper.NoPartner)
                fades.At(0, character.FadeTo(0, duration * FadeShare).Eased(Ease.InOutCubic));
        }

        return fades;
    }

    /// <summary>White characters turn black on the way, since they land on a light panel.</summary>
    public static Sequence CreateMatchedFlySequence(
        List<Text> characters, List<CharacterTransformInfo> destination, int[] partners, float duration)
    {
        var flights = new Sequence();
        foreach (var (character, partner) in characters.Zip(partners))
        {
            if (partner == TextCharacterMatcherHelper.NoPartner) continue;
            // With the partners 2, NoPartner, 0, the first character flies to destination[2], the
            // second is skipped and the third flies to destination[0].
            var goal = destination[partner];
            var growth = Tweens.To(
                character, () => character.FontSize, size => character.FontSize = size, goal.FontSize, duration);
            flights.At(0, character.Owner.MoveTo(goal.BaselineWorldPosition, duration).Eased(Ease.InOutCubic));
            flights.At(0, growth.Eased(Ease.InOutCubic));
            if (character.Color == Color.White)
                flights.At(0, character.ColorTo(Color.Black, duration * DarkenShare).Eased(Ease.InOutCubic));
        }

        return flights;
    }

    /// <summary>
    /// Also empties the caller's list, so a second call finds nothing to destroy.
    /// </summary>
    public static void DestroyTempCharacters(List<Text> characters)
    {
        characters.ForEach(character => character.Owner.Destroy());
        characters.Clear();
    }

    static Text CreateTempCharacter(CharacterTransformInfo info, SceneObject parent)
    {
        var thing = new SceneObject($"TempChar_{info.Character}", parent) { Size = info.Size };
        // The position is that of the baseline, which matches the alignment below and the goal of
        // the flight, so letters of different heights land on one line.
        thing.Position = info.BaselineWorldPosition;
        return thing.Add(new Text
        {
            Value = $"{info.Character}",
            FontSize = info.FontSize,
            Color = info.Color,
            Bold = info.IsBold,
            Align = TextAlign.Baseline,
            Wrap = false,
            Tags = false,
        });
    }
}
