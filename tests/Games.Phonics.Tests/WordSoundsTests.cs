namespace Pivran.Games.Tests;

public sealed class WordSoundsTests
{
    [Theory]
    [InlineData("cake", "c a_e k", "0 13 2")]
    [InlineData("banana", "b a n a n a", "0 1 2 3 4 5")]
    [InlineData("delete", "d e_e l e t", "0 35 2 1 4")]
    [InlineData("tea", "t e_a a", "0 12 2")]
    [InlineData("escape", "e s c a_e p", "0 1 2 35 4")]
    [InlineData("cat", "k a t", "0 1 2")]
    [InlineData("cat", "c a t sh o_e", "0 1 2  ")]
    public void Each_phonic_finds_its_letters(string word, string phonics, string places)
    {
        var sounds = new WordSounds(word, phonics.Split(' '));

        Assert.Equal(places.Split(' '), phonics.Split(' ').Select((_, index) => string.Concat(sounds.PositionsOf(index))));
    }

    [Theory]
    [InlineData("cake", "c a_e k", "c a k e")]
    [InlineData("ships", "s sh i p", "sh i p s")]
    [InlineData("cat", "k a t", "a t")]
    [InlineData("Pip", "p i p", "p i p")]
    public void The_pieces_stand_as_the_word_is_written(string word, string phonics, string pieces) =>
        Assert.Equal(pieces.Split(' '), new WordSounds(word, phonics.Split(' ')).Pieces());

    [Fact]
    public void Neighbouring_letters_share_one_run_of_colour() => Assert.Equal(
        "<color=#FF0080>sh</color>ap<color=#FF0080>e</color>",
        new WordSounds("shape", []).Highlight([0, 1, 4], Color.Parse("#FF008040")));
}
