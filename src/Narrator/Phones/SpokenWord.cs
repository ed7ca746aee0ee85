namespace Pivran.Narrator;

/// <summary>A written word and how it sounds.</summary>
/// <param name="Text">As it is written, with its punctuation.</param>
/// <param name="Phones">In the phonetic letters that the model knows, "ˈ" before the stressed vowel.</param>
/// <param name="End">The punctuation after it that the model speaks as a pause or a tone.</param>
sealed record SpokenWord(string Text, string Phones, string End);
