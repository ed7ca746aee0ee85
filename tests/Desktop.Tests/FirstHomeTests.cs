using Pivran.Course;
using Pivran.Manager.Home.Story;

namespace Pivran.Desktop.Tests;

public sealed class FirstHomeTests
{
    [Fact]
    public void A_first_start_ends_at_the_feed_with_covers_and_music_and_another_child_gets_their_own()
    {
        using var program = WholeProgram.Booted();
        var stage = program.Stage;
        stage.Until(() => stage.CanTap("Story 0"));
        stage.Advance(1);

        var books = stage.Shown("Feed").GetAllInChildren<RowCellViewStory>();
        var covers = books.Select(book => book.Owner.Find("ThumbnailImage")!.Require<Image>().Texture).Distinct();
        Assert.Equal(books.DistinctBy(book => book.Data).Count(), covers.Count());
        Assert.True(books.Count >= 5);
        Assert.True(SoundManager.Instance.isMusicPlaying());

        // Left alone, the home lets the computer rest.
        Assert.Null(World.Find<INeedsFullFrameRate>());
        var portrait = stage.Shown("Profile/Disc/Portrait").Require<Image>();
        var firstChild = portrait.Sprite;

        stage.Tap("Buttons/Profile");
        stage.TapWhenThere("Child2");
        stage.ExpectAppState(StateName.CheckUpdateData);
        stage.Until(() => stage.CanTap("Story 0"));
        stage.ExpectLogged("Profile changed, resetting screen");
        stage.Until(() => portrait.Owner.ActiveSelf && portrait.Sprite != firstChild);
        Assert.Equal(Family.Children[1].Name, stage.Shown("ChildName").Require<Text>().Value);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Changes_of_child_and_language_in_the_middle_of_one_another_end_at_the_last_choice(int seed)
    {
        using var program = WholeProgram.Booted();
        var (stage, host, chance) = (program.Stage, program.Host, new Random(seed));
        Action[] changes =
        [
            () => host.Choose(Family.Children.Single(child => child != Family.Child)),
            () => host.ChooseLanguage(Family.LanguageCodes[chance.Next(3)]),
            () => host.GoTo("home_story").Forget(),
        ];

        for (var turn = 0; turn < 15; turn++)
        {
            stage.Step(1 << chance.Next(7));
            changes[chance.Next(changes.Length)]();
        }

        stage.Advance(5);
        Assert.True(stage.CanTap("Story 0") && stage.CanTap("HostButton"));
        Assert.Equal(Family.Child.Name, stage.Shown("ChildName").Require<Text>().Value);
        Assert.Equal(
            new LocalizedString
            { Key = "feed.for_child", Arguments = new Dictionary<string, object?> { ["name"] = Family.Child.Name } }.Format(),
            stage.Shown("ForYouSection/Walk/Sign/Title").Require<Text>().Value);
        Assert.True(SoundManager.Instance.isMusicPlaying());
        stage.ExpectNoErrors();
    }
}
