using Pivran.Course;
using Pivran.Manager.Home.Story;

namespace Pivran.Desktop.Tests;

public sealed class FirstHomeTests
{
    [Fact]
    public void A_first_start_ends_at_the_shelves_with_covers_and_music_and_another_child_gets_their_own()
    {
        using var program = WholeProgram.Booted();
        var stage = program.Stage;
        stage.Until(() => stage.CanTap("Cell 0/Book1"));
        stage.Advance(1);

        var books = stage.Shown("Shelves").GetAllInChildren<RowCellViewStory>();
        var covers = books.Select(book => book.Owner.Find("ThumbnailImage")!.Require<Image>().Texture).Distinct();
        Assert.Equal(12, covers.Count());
        Assert.True(SoundManager.Instance.isMusicPlaying());
        var portrait = stage.Shown("Profile/Disc/Portrait").Require<Image>();
        var firstChild = portrait.Sprite;

        stage.Tap("StoryScreenCanvas/Profile");
        stage.TapWhenThere("Child2");
        stage.ExpectAppState(StateName.CheckUpdateData);
        stage.Until(() => stage.CanTap("Cell 0/Book1"));
        stage.ExpectLogged("Reinitializing screen due to profile change");
        stage.Until(() => portrait.Owner.ActiveSelf && portrait.Sprite != firstChild);
        Assert.Equal(Family.Children[1].Name, stage.Shown("ChildName").Require<Text>().Value);
        stage.ExpectNoErrors();
    }
}
