using System.Text;
using Pivran.Manager.Story.AIStory;
using Pivran.Manager.Story.AIStory.Utilities;

namespace Pivran.Manager.Story.Tests;

public sealed class AIStoryDataTests : IDisposable
{
    const string Page = """{ "fontsize": "big", "text": [{ "word_id": 12 }, { "word_id": 13 }] }""";

    readonly Stage stage = new();

    readonly Dictionary<string, string> files = new()
    {
        ["pages/7_page_1.json"] = Page,
        ["pages/7_page_2.json"] = Page,
        ["activity.json"] = """
            [{ "id": 9, "game_id": 1000310, "page": "2" }, { "id": 4, "game_id": 1000312, "page": 1 },
             { "id": 5, "game_id": 1000308, "page": 5 }, { "id": 6, "game_id": 17, "page": 1 }]
            """,
        ["story/word.json"] = """{ "words": [12] }""",
        ["story/word/112.json"] = """{ "word_id": 112, "text": "another" }""",
        ["story/word/12_cat/12.json"] =
            """{ "word_id": 12, "text": "a cat", "audio": [{ "sync_data": [{ "w": "A", "ts": 0, "te": 0 }] }] }""",
        ["story/word/13.json"] = """{ "word_id": 13, "text": "not listed" }""",
        ["activity/9-quiz/word.json"] = """{ "word": [{ "id": 31 }, { "id": 32 }] }""",
        ["activity/word/31.json"] = """{ "word_id": 31, "text": "yes" }""",
        ["activity/word/32.json"] = """{ "word_id": 32, "text": "no" }""",
    };

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("", 3), InlineData(""", "option": []""", 3), InlineData(""", "option": {}""", 0)]
    [InlineData(""", "option": { "type_answer_right": 1 }""", 1)]
    public void A_bundle_of_another_maker_is_read_by_the_parts_of_its_names(string option, int look)
    {
        files["activity/9-quiz/config.json"] = $$"""{ "data": [{ "answer_wrong": [32, 33], "answer_right": [31] }]{{option}} }""";

        var pages = Load();

        Assert.Equal([AIPageType.Story, AIPageType.MultipleChoice], pages.Select(page => page.PageType));
        Assert.Equal(["A cat", "Word_13"], pages[0].StoryContent!.TextBlocks.Select(block => block.WordData!.Text));
        var choice = pages[1].MultipleChoiceActivity!;
        Assert.Equal([("yes", true), ("no", false)], choice.Answers.Select(answer => (answer.AnswerText!, answer.IsCorrect)));
        Assert.Equal(look, choice.TypeAnswerRight);
    }

    [Fact]
    public void A_story_may_offer_a_wrong_answer_first_and_the_right_one_is_still_among_the_two_that_are_shown()
    {
        files["activity/9-quiz/config.json"] =
            """{ "data": [{ "answer_wrong": [32, 12], "answer_right": [31] }], "option": { "wrong_first": true } }""";

        Assert.Equal([32, 31, 12], Load()[1].MultipleChoiceActivity!.Answers.Select(answer => answer.WordId));
    }

    [Fact]
    public void A_question_whose_right_answer_is_missing_is_not_asked()
    {
        files["activity/9-quiz/config.json"] = """{ "data": [{ "answer_wrong": [32, 12], "answer_right": [33] }] }""";

        var page = Load()[1];

        Assert.Equal([32, 12], page.MultipleChoiceActivity!.Answers.Select(answer => answer.WordId));
        Assert.False(page.IsActivityPlayable);
    }

    [Fact]
    public void A_page_keeps_its_own_index_and_its_type_whatever_is_missing_around_it()
    {
        files["pages/7_page_1.json"] = Page[..30];

        var page = Assert.Single(Load());

        Assert.Equal((1, AIPageType.MultipleChoice, false), (page.PageIndex, page.PageType, page.IsActivityPlayable));
    }

    [Fact]
    public void A_bad_activity_costs_only_itself()
    {
        files["activity.json"] = """[{ "id": 9, "game_id": 1000310, "page": 2 }, { "page": null }, null]""";

        Assert.Equal([AIPageType.Story, AIPageType.MultipleChoice], Load().Select(page => page.PageType));
    }

    /// <param name="expected">For each letter and mark of the page, the place of its partner in the sentence, or a dash.</param>
    [Theory]
    [InlineData("The cat.", "the cat sat.", "012456-"), InlineData("a a", "a b a", "04")]
    [InlineData("Go, go!", "go! Go,", "01-45-")]
    [InlineData("Oh, no?!", "no!? oh,", "5670132"), InlineData("! cats", "! cat", "-----")]
    public void Letters_fly_word_by_word_and_marks_follow_their_word(string page, string sentence, string expected)
    {
        var destination = Measure(sentence);

        var partners = TextCharacterMatcherHelper.MatchCharacters(Measure(page), destination, page, sentence);

        Assert.Equal(expected, string.Concat(partners.Select(index => index < 0 ? "-" : $"{destination[index].CharIndex}")));

        static List<CharacterTransformInfo> Measure(string text) =>
            GlyraCharacterExtractorHelper.ExtractCharacterInfos(
                new SceneObject("Text").Add(new Text { Value = text, Wrap = false }));
    }

    List<AIStoryPageData> Load()
    {
        var path = Path.Combine(stage.DataFolder, "story.bundle");
        Files.Write(path, AssetContainer.Pack("story", files.Select(file => (file.Key, Encoding.UTF8.GetBytes(file.Value)))));
        var provider = new BundleBasedAIStoryDataProvider(path);
        var count = stage.Await(provider.GetTotalPageCountAsync());
        Assert.Null(stage.Await(provider.LoadPageAsync(count)));
        return [.. Enumerable.Range(0, count).Select(index => stage.Await(provider.LoadPageAsync(index))!)];
    }
}
