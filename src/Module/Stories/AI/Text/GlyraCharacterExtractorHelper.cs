namespace Pivran.Manager.Story.AIStory.Utilities;

/// <summary>A visible character of a laid-out text, in world units.</summary>
/// <param name="CharIndex">Its place among the text's characters, spaces included.</param>
/// <param name="BaselineWorldPosition">Below its centre, on the baseline.</param>
/// <param name="IsBold">Which of the two weights of the font it is set in.</param>
public readonly record struct CharacterTransformInfo(
    char Character, int CharIndex, Vector2 WorldPosition, Vector2 BaselineWorldPosition, Vector2 Size, float FontSize,
    Color Color, bool IsBold);

public static class GlyraCharacterExtractorHelper
{
    public static List<CharacterTransformInfo> ExtractCharacterInfos(Text? text)
    {
        if (text is null) return [];
        text.ForceLayout();
        return
        [
            .. from each in text.Characters.Index()
               where each.Item.IsVisible
               let box = each.Item.Box.Transformed(text.Owner.LocalToWorld)
               let baseline = text.Owner.ToWorld(new Vector2(each.Item.Box.Center.X, each.Item.Baseline))
               select new CharacterTransformInfo(
                   each.Item.Value, each.Index, box.Center, baseline, box.Size, text.FittedSize, text.Color, text.Bold),
        ];
    }
}
