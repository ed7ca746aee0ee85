using PivranBase.Guiding;

namespace Pivran.Games.Tests;

/// <summary>For the tests of the games that build a word from its sounds.</summary>
static class Blendings
{
    /// <summary>A configuration of one word, such as "animals/cat", with phonics such as "c a t".</summary>
    public static string Of(string word, string phonics) =>
        $$"""{"data":[{"blending":"@{{word}}","phonic":[{{Phonics(phonics)}}]}]}""";

    public static string Phonics(string names) =>
        string.Join(',', names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $"\"@phonics/{name}\""));

    public static bool ShowsHand(this Stage stage) => stage.Game.GetInChildren<GuidingController>() is not null;

    /// <summary>The letter slots from left to right, with a dash for each that is still empty.</summary>
    public static string Spelled(this Stage stage) => string.Concat(stage.Game.GetAllInChildren<LetterSlot>()
        .OrderBy(slot => slot.Owner.Position.X)
        .Select(slot => slot.Letter is { Value: not "", Alpha: > 0 } ? slot.Letter.Value : "-"));
}
