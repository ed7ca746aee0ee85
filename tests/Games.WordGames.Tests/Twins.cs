using Pivran.Model.Game.Play;

namespace Pivran.Games.Tests;

static class Twins
{
    /// <summary>The library has no two words with the same text and a picture each, but other authors have.</summary>
    public static GameModel Renamed(this GameModel model, string word, string name) => model with
    {
        DictionaryGameWord = model.DictionaryGameWord.ToDictionary(
            each => each.Key, each => each.Value.Text == word ? each.Value with { Text = name } : each.Value),
    };
}
