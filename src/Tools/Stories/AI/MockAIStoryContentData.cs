namespace Pivran.Manager.Story.AIStory;

/// <summary>An AI story that is made by hand, without a bundle.</summary>
public sealed class MockAIStoryContentData
{
    public List<AIStoryPageData> Pages { get; } = [];

    /// <summary>A page of each type, without pictures or sounds.</summary>
    public void GenerateFullStoryFlow()
    {
        Pages.Clear();
        Add(AIPageType.Story, "Once upon a time, Zur lived in a sunny jungle.");
        Add(AIPageType.MultipleChoice).MultipleChoiceActivity = new()
        {
            QuestionText = "What is Zur's favorite food?",
            Answers = [new("Bananas", IsCorrect: true), new("Carrots", IsCorrect: false)],
        };
        Add(AIPageType.Story, "Zur loved to swing from vine to vine, looking for adventure.");
        Add(AIPageType.Recording).RecordingActivity = new() { SentenceToRead = "I love bananas!" };
        Add(AIPageType.SpecialInteraction, "Suddenly, a friendly toucan appeared! 'Tap my beak!' he chirped.")
            .SpecialInteractionActivity = new() { Word = new AIWord() };
        Add(AIPageType.Story, "And they all lived happily ever after. The End.");
        Log.Info($"Generated a mock AI story with {Pages.Count} pages including all activity types.");
    }

    public void ClearData()
    {
        Pages.Clear();
        Log.Info("Cleared all page data.");
    }

    AIStoryPageData Add(AIPageType type, string? text = null)
    {
        var block = new AITextBlock { WordData = new AIWord { Text = text ?? "" }, BoundingBox = new(300, 200, 1100, 400) };
        var content = new AIStoryPage { PageIndex = Pages.Count, TextBlocks = [block], FontSize = 64, NormalColor = Color.Black };
        Pages.Add(new AIStoryPageData { PageIndex = Pages.Count, PageType = type, StoryContent = text is null ? null : content });
        return Pages[^1];
    }
}

/// <summary>Serves ready-made pages, a little late like real ones.</summary>
public sealed class MockAIStoryContentDataProvider(MockAIStoryContentData mockData) : IAIStoryContentDataProvider
{
    const int Delay = 10;

    static readonly TaggedLog log = new("[MockProvider]");

    public async Task<int> GetTotalPageCountAsync()
    {
        await Wait.Milliseconds(Delay);
        return mockData.Pages.Count;
    }

    public async Task<AIStoryPageData?> LoadPageAsync(int pageIndex)
    {
        await Wait.Milliseconds(Delay);
        var page = mockData.Pages.ElementAtOrDefault(pageIndex);
        if (page is null) log.Error($"Page index {pageIndex} is out of range.");
        return page;
    }
}
