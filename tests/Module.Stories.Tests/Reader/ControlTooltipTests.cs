using Pivran.Support;

namespace Pivran.Manager.Story.Tests;

public sealed class ControlTooltipTests() : ReaderTest(withTooltips: true)
{
    [Fact]
    public void The_gestures_are_taught_after_the_first_page_and_then_the_book_is_free()
    {
        Write(1, 1, 1);
        Open();
        Assert.False(TooltipHelper.Instance.IsTooltipActive());

        stage.TapWhenThere("NextButton");
        Assert.False(stage.CanTap("MenuButton"));
        stage.Tap("NextButton");
        stage.Drag(new Vector2(1500, 500), new Vector2(700, 500));
        stage.Until(() => Narrated == "0-0 1-0");

        Assert.False(TooltipHelper.Instance.IsTooltipActive());
    }

    [Fact]
    public void The_tooltip_and_its_voice_go_with_the_reader()
    {
        Write(1, 1);
        Open();
        stage.Until(() => stage.Sounds.Contains("swipe-down"));

        reader.Owner.DestroyNow();
        stage.Step();

        Assert.False(TooltipHelper.Instance.IsTooltipActive());
        Assert.DoesNotContain(World.FindAll<AudioSource>(), source => source.IsPlaying);
    }
}
