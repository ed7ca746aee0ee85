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

        var other = Family.Children[1];
        program.Host.Line.Send("change_profile", new { id = other.Id, name = other.Name, avatar_path = other.Portrait });
        stage.ExpectAppState(StateName.CheckUpdateData);
        stage.Until(() => stage.CanTap("Cell 0/Book1"));
        stage.ExpectLogged("Reinitializing screen due to profile change");
        stage.ExpectNoErrors();
    }
}
