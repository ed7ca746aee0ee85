namespace Pivran.Desktop.Tests;

public sealed class WidgetSceneTests : IDisposable
{
    readonly Stage stage = new();

    public WidgetSceneTests() => SoundListenner.EnsureInScene();

    public void Dispose()
    {
        var errors = stage.Errors;
        stage.Dispose();
        Assert.Empty(errors);
    }

    string TextOf(string name) => stage.Shown(name).Require<Text>().Value;

    [Fact]
    public void The_lion_speaks_only_when_unlocked()
    {
        stage.Open("WidgetButtons");
        stage.Tap("Lion");
        Assert.Empty(stage.Sounds);

        stage.Tap("Key");
        stage.Tap("Lion");
        stage.ExpectSound("lion");
    }

    [Fact]
    public void The_pet_is_chosen_and_named()
    {
        stage.Open("WidgetControls");
        stage.Tap("Kind");
        stage.Tap("frog");
        Assert.Equal("Hello, frog!", TextOf("Greeting"));

        stage.Tap("PetName");
        stage.Type("E\u0302\u0301ch");
        Assert.Equal("Hello, \u1EBEch!", TextOf("Greeting"));
    }

    [Fact]
    public void A_stroke_shows_in_the_lens_until_it_is_wiped()
    {
        stage.Open("WidgetLines");
        var (lens, ink) = (stage.PointOf("Lens"), Color.Parse("#FF6B6B"));
        stage.Drag("Paper", stage.PointOf("Paper") + new Vector2(200, 0));
        Assert.Equal(ink, stage.ColorAt(lens.X, lens.Y));

        stage.Tap("Wipe");
        Assert.NotEqual(ink, stage.ColorAt(lens.X, lens.Y));
    }

    [Fact]
    public void A_tapped_word_lights_up()
    {
        stage.Open("WidgetTexts");
        var text = stage.Shown("Vietnamese").GetInChildren<Text>()!;
        stage.Tap(Screen.FromWorld(text.Owner.ToWorld(text.Characters[5].Box.Center)));
        Assert.Equal("thỏ",
            string.Concat(text.Characters.Where(each => each.Colors[0] != text.Color).Select(each => each.Value)));
    }

    [Fact]
    public void The_slider_fills_the_pictures()
    {
        stage.Open("WidgetPictures");
        stage.Drag("Amount", new Vector2(1900, 100));
        Assert.Equal(1, stage.Shown("Star").Require<Image>().FillAmount);
    }

    [Fact]
    public void The_row_grows_with_its_fruit()
    {
        stage.Open("WidgetLayouts");
        var before = stage.Shown("Row").Width;
        stage.Tap("More");
        Assert.Equal(before + 112, stage.Shown("Row").Width);
    }

    [Fact]
    public void The_parade_scrolls_and_returns_to_its_top()
    {
        var parade = stage.Open<RecycledList>("WidgetLists");
        stage.Wheel(stage.PointOf("Parade"), 30);
        stage.Advance(1);
        stage.Tap("ToTop");
        stage.Advance(1);
        Assert.Equal(0, parade.ScrollPosition);
    }

    [Fact]
    public void Fruit_stays_on_its_plate_and_comes_home_from_anywhere_else()
    {
        stage.Open("WidgetDragging");
        var home = stage.PointOf("Banana");
        stage.Drag("Apple", "ApplePlate");
        stage.Drag("Banana", "Balloon1");
        stage.Advance(1);

        Assert.Equal(0, Vector2.Distance(stage.PointOf("ApplePlate"), stage.PointOf("Apple")), tolerance: 0.01);
        Assert.Equal(home, stage.PointOf("Banana"));
        stage.ExpectSound("pop");
    }
}
