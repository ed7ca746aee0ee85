using Pivran.Config;
using Pivran.Course;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Model.EventTracking;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Desktop.Tests;

public sealed class SearchTests : IDisposable
{
    const string FlyingHat = "1519597";

    readonly WholeProgram program = WholeProgram.Booted();

    public SearchTests() => OpenSearch();

    Stage Stage => program.Stage;

    string Typed => Stage.Shown("SearchInputField").Require<TextField>().Value;

    public void Dispose() => program.Dispose();

    [Fact]
    public void A_word_finds_its_story_and_the_way_back_leads_through_the_results_to_the_home()
    {
        Search(" hat ");
        Stage.Until(() => Stage.CanTap("Story 0"));
        Assert.Contains("The Cat's Flying Hat", Titles("ResultsView"));

        Stage.TapWhenThere("Story 0");
        Stage.TapWhenThere("Favourite");
        Stage.TapWhenThere("StoryDetailScreenCanvas/BackButton");
        Stage.Until(() => Stage.CanTap("Story 0"));
        Assert.Equal(" hat ", Typed);

        Back();
        Assert.Equal(["tarnel.homeQZ.topic", "tarnel.homeQZ.favoriteStories"], Sections("SuggestionView"));
        Assert.Equal("", Typed);
        Back();
        Stage.Until(() => Stage.CanTap("Search"));
        Assert.Equal(LearnSource.Home, EventValue.Source);
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void Typing_searches_at_once_and_the_suggestions_stay_free_until_then()
    {
        Search("moon");
        Back();
        Back();
        Device.HasKeyboard = true;
        OpenSearch();

        Stage.Type("hat");
        Stage.PressKey(Key.Enter);
        Stage.Until(() => Stage.CanTap("Story 0"));
        Assert.Contains("The Cat's Flying Hat", Titles("ResultsView"));

        Back();
        Back();
        OpenSearch();
        Stage.Tap("SearchInputField");
        Assert.Equal(["hat", "moon"], Stage.Shown("HistoryItemsContainer").GetAllInChildren<Text>().ConvertAll(text => text.Value));
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void Whatever_is_typed_does_no_harm_and_is_offered_again_after_a_restart()
    {
        string[] terms = ["'; DROP TABLE Story; --", "\"100%\"", "<color=red>", new('%', 1000), "con me\u0300o", "แมวน้ำ"];
        foreach (var term in terms)
            Search(term);

        Stage.Shown("NoResultsView");
        Stage.ExpectNoErrors();

        program.Boot();
        OpenSearch();
        Search("HAT");
        Search(" hat");
        Stage.Tap("SearchInputField");
        var offered = Stage.Shown("HistoryItemsContainer").GetAllInChildren<Text>().ConvertAll(text => text.Value);
        Assert.Equal(["hat", "แมวน้ำ", "con mèo"], offered[..3]);
        Assert.Contains("<color=red>", offered);

        Stage.Tap(Stage.Shown("HistoryItemsContainer").Children[2]);
        Stage.Until(() => Stage.CanTap("ToTopics"));
        Assert.Equal("con mèo", SearchHistoryHelper.GetHistory()[0]);

        Enumerable.Range(1, 16).ToList().ForEach(number => SearchHistoryHelper.AddSearchTerm($"{number}"));
        Assert.Equal(Enumerable.Range(2, 15).Reverse().Select(number => $"{number}"), SearchHistoryHelper.GetHistory());
    }

    [Fact]
    public void Signs_stand_for_themselves_and_semicolons_leave_no_blank_buttons_in_the_history()
    {
        Search("Up!");
        Stage.Until(() => Stage.CanTap("Story 0"));
        foreach (var term in (string[])["%", "h_t", new string(';', 40) + "%; h_t"])
        {
            Search(term);
            Stage.Shown("NoResultsView");
        }

        Stage.Tap("SearchInputField");
        var offered = Stage.Shown("HistoryItemsContainer").GetAllInChildren<Text>().ConvertAll(text => text.Value);
        Assert.Equal(["%", "h_t", "Up!"], offered);
    }

    [Fact]
    public void An_answer_that_is_no_longer_wanted_is_dropped()
    {
        Ask(TypeActionInSearch.SearchQuery, "e");
        Ask(TypeActionInSearch.SearchQuery, "xylophone");
        for (var frame = 0; frame < 30; frame++)
        {
            Stage.Step();
            Assert.False(Stage.CanTap("Story 0"));
        }

        Ask(TypeActionInSearch.SearchQuery, "hat");
        World.Find<SearchScreenController>()!.ShowSuggestions();
        Stage.Advance(1);
        Stage.Shown("SuggestionView");

        static void Ask(TypeActionInSearch action, object data) => ObserverManager.TriggerEvent(new SearchChannel(action, data));
    }

    [Fact]
    public void See_all_keeps_its_place_over_a_story_and_gives_way_to_a_new_search()
    {
        Search("e");
        Stage.TapWhenThere("SeeAllButton");
        Stage.Until(() => Stage.CanTap("Cell 1/Tile1"));
        var list = Stage.Shown("Grids/StoryController").Require<RecycledList>();
        list.ScrollPosition = 850;

        Stage.TapWhenThere("Cell 9/Tile2");
        Stage.TapWhenThere("StoryDetailScreenCanvas/BackButton");
        Stage.Until(() => Stage.CanTap("Cell 9/Tile2"));
        Assert.Equal(850, list.ScrollPosition);

        Search("moon");
        Stage.Until(() => Stage.CanTap("Story 0"));
        Assert.True(list.IsMissing());
        Assert.All(Titles("ResultsView"), title => Assert.Contains("Moon", title));
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void A_topic_needs_no_typing_and_its_audio_book_is_fetched_and_then_played()
    {
        Stage.Tap("Topic 0");
        Stage.Until(() => Stage.CanTap("Story 0"));
        Assert.Equal("Animals", Stage.Shown("TopicObject/TitleText").Require<Text>().Value);
        Assert.NotNull(Stage.Shown("TopicImage").Require<Image>().Sprite);

        var book = Stage.Shown("AudioBook 0").Require<RowCellViewAudioBook>().Data!;
        Stage.Tap("AudioBook 0");
        Stage.Until(() => book.IsDownloaded);
        Stage.TapWhenThere("AudioBook 0");
        Stage.TapWhenThere("ClosePlayer");
        Stage.ExpectAppState(StateName.HomeSearch);

        Back();
        Stage.Until(() => Stage.CanTap("Topic 0"));
        Assert.Null(World.Find<SearchResultByTopicScreenController>());
        Stage.ExpectNoErrors();
    }

    [Fact]
    public void The_search_does_not_stay_behind_when_the_host_leads_away_from_a_playing_audio_book()
    {
        Stage.Tap("Topic 0");
        Stage.Until(() => Stage.CanTap("AudioBook 0"));
        var book = Stage.Shown("AudioBook 0").Require<RowCellViewAudioBook>().Data!;
        Stage.Tap("AudioBook 0");
        Stage.Until(() => book.IsDownloaded);
        Stage.TapWhenThere("AudioBook 0");
        Stage.Until(() => Stage.CanTap("ClosePlayer"));

        program.Host.GoTo("home_story").Forget();
        Stage.ExpectAppState(HomeConfig.StoryHome);
        Stage.Tap("ClosePlayer");
        Stage.Until(() => Stage.CanTap("LessonsTab"));
        Assert.False(World.Find<SearchResultByTopicScreenController>() is { Owner.ActiveInHierarchy: true });
    }

    [Fact]
    public void Favourites_and_recents_are_each_childs_own()
    {
        SyncStoryHelper.Instance.SetFavorite(FlyingHat, true);
        SyncStoryHelper.Instance.CompleteListening(FlyingHat);
        Search(" ");
        Stage.Until(() => Sections("SuggestionView").Count == 3);

        program.Host.Choose(Family.Children[1]);
        OpenSearch();
        Assert.Equal(["tarnel.homeQZ.topic"], Sections("SuggestionView"));
    }

    [Fact]
    public void A_wrong_number_says_so_and_the_right_one_opens_its_story()
    {
        Stage.Tap("QR");
        Stage.TapWhenThere("Key9");
        Stage.Tap("OpenStory");
        Stage.Until(() => World.Find<HostStoryNumber>()!.Owner.Find("Complaint")!.ActiveSelf);

        Stage.Tap("Erase");
        Stage.Type($"#{FlyingHat}");
        Stage.PressKey(Key.Enter);
        Stage.Until(() => Stage.CanTap("Favourite"));
        Assert.Contains(Stage.Shown("StoryDetailScreenCanvas").GetAllInChildren<Text>(), text => text.Value == "The Cat's Flying Hat");
        Stage.ExpectNoErrors();
    }

    void OpenSearch()
    {
        Stage.Advance(0.2);
        Stage.TapWhenThere("Search");
        Stage.Until(() => Stage.CanTap("Topic 0"));
        Stage.Advance(DoubleTapGuard.Seconds);
    }

    void Search(string term)
    {
        Stage.TapWhenThere("SearchInputField");
        if (Typed != "")
            Stage.Tap("ClearSearchButton");
        Stage.Type(term);
        Stage.PressKey(Key.Enter);
        Stage.Advance(0.2);
    }

    void Back()
    {
        Stage.TapWhenThere("Lookout/BackButton");
        Stage.Advance(0.2);
    }

    List<string?> Sections(string feed) => [.. Stage.Shown(feed).Require<ControllerFeed>().Sections.Select(row => row.Title)];

    List<string> Titles(string feed) =>
        Stage.Shown(feed).GetAllInChildren<RowCellViewStory>().ConvertAll(tile => tile.Data!.Title);
}
