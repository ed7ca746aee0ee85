namespace Pivran.Model.Word;

/// <summary>What a word is in an activity. A number outside this list passes through unchanged.</summary>
public enum TypeWord
{
    Word = 1, Sentence, FilterWord, SentencesStructure, Phonic, PhonicFromWord, Story, Video, VocabPhonic, PhonicLetter,
    WordBlendingSound, SentenceDialog,
}
