/*
 * Drives buttons, toggles, sliders and dropdowns with simulated touches and by code, and compares
 * the events they raise. Each test opens its control from scene text inside a canvas, subscribes a
 * listener that records what it hears, then taps, drags or sets values through the Stage. Expected
 * positions rest on a screen of 1920 by 1080 with the control in the middle.
 */
namespace Pivran.Engine.Tests;

public sealed class ControlTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The canvas carries a CanvasGroup so that a test can switch off the control through its group
    /// as well as directly.
    /// </summary>
    T Open<T>(string control) where T : class =>
        stage.OpenText($"""<Canvas with="CanvasGroup">{control}</Canvas>""").GetInChildren<T>()!;

    Button OpenButton() => Open<Button>("""<Panel name="Go" size="200" with="Button"><Text name="Label" value="Go"/></Panel>""");

    [Fact]
    public void Listeners_run_in_order_as_often_as_added_and_stay_with_the_original()
    {
        var (button, heard) = (OpenButton(), "");
        Action a = () => heard += "a", b = () => heard += "b";
        button.Clicked += a;
        // Its exception must not keep the listeners added after it from running.
        button.Clicked += () => throw new InvalidOperationException();
        button.Clicked += b;
        button.Clicked += a;

        stage.Tap("Go");
        button.Clicked -= b;
        stage.Tap("Go");
        button.Copy().Invoke();
        button.RemoveAllListeners();
        stage.Tap("Go");

        // The first tap gives "aba" despite the exception. With b removed, the second gives "aa".
        // The copy's Invoke and the tap after RemoveAllListeners add nothing.
        Assert.Equal("aba" + "aa", heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_button_switched_off_before_the_release_does_not_click_yet_stops_the_touch(bool byGroup)
    {
        var (button, clicks) = (OpenButton(), 0);
        button.Clicked += () => clicks++;
        // A second button on the root would count a click if the switched-off button let the touch
        // pass to its ancestor.
        button.Owner.Root.Add<Button>().Clicked += () => clicks++;

        stage.Press("Go");
        if (byGroup) button.Owner.Root.Require<CanvasGroup>().Interactable = false;
        else button.Interactable = false;
        stage.Release();
        stage.Tap("Go");

        Assert.Equal(0, clicks);
        Assert.False(stage.CanTap("Go"));
    }

    [Fact]
    public void Only_the_own_image_of_a_control_takes_touches()
    {
        // The label lies over the button but does not take the touch in place of the button's
        // image.
        OpenButton().Owner.Require<Image>().TakesTouches = false;
        Assert.Empty(Input.ObjectsAt(stage.PointOf("Label")));
    }

    [Fact]
    public void A_toggle_reports_changes_by_finger_and_by_code()
    {
        var toggle = Open<Toggle>("""<Panel name="Music" size="90" with="Toggle" whenOn="Tick"><Image name="Tick"/></Panel>""");
        List<(bool, bool)> heard = [];
        // Looks at the tick inside the listener, which shows that it is switched before the event
        // is raised.
        toggle.ValueChanged += on => heard.Add((on, toggle.Owner.Find("Tick")!.ActiveSelf));

        stage.Tap("Music");
        // The tap has already turned it on, so this assignment changes nothing and must stay
        // silent.
        toggle.IsOn = true;
        toggle.IsOn = false;

        Assert.Equal([(true, true), (false, false)], heard);
    }

    [Fact]
    public void A_slider_follows_the_finger_as_far_as_its_ends()
    {
        var slider = Open<Slider>("""
            <Panel size="400 40" with="Slider" value="15" min="10" max="20" Slider.fill="Fill" handle="Knob">
              <Image name="Fill" stretch="0"/>
              <Image name="Knob" size="60"/>
            </Panel>
            """);
        // 15 is halfway between 10 and 20, so the fill is 200 of 400 wide and the knob sits at the
        // screen's middle, 960.
        Assert.Equal((200, 960), (stage.Shown("Fill").Width, MathF.Round(stage.PointOf("Knob").X)));
        List<float> heard = [];
        slider.ValueChanged += value => heard.Add(MathF.Round(value, 2));

        stage.Drag(new Vector2(860, 540), new Vector2(1900, 0), seconds: 0);
        slider.Value = float.NaN;

        // The slider runs from x 760 to 1160. Pressing at 860 is a quarter of the way, giving
        // 12.5; 1900 lies past the end and gives 20; NaN falls to the minimum, 10.
        Assert.Equal([12.5f, 20, 10], heard);
    }

    [Fact]
    public void A_dropdown_closes_on_a_choice_or_a_press_elsewhere()
    {
        var dropdown = Open<Dropdown>("""
            <Panel name="Language" size="300 80" with="Dropdown" options="vi, en, th">
              <Text name="Caption"/>
              <ColumnLayout name="List" at="0 -200" size="300 240" active="false">
                <Panel name="Item" size="300 80" with="Button" active="false"><Text name="Word"/></Panel>
              </ColumnLayout>
            </Panel>
            """);
        List<int> heard = [];
        dropdown.ValueChanged += heard.Add;

        stage.Tap("Language");
        stage.Tap("th");
        Assert.Equal(("th", false), (stage.Shown("Caption").Require<Text>().Value, dropdown.IsOpen));

        stage.Tap("Language");
        // Three options give three rows; neither the hidden Item nor rows from the first opening
        // may be counted.
        Assert.Equal(3, stage.Shown("List").GetAllInChildren<Button>().Count);
        stage.Tap(new Vector2(10, 10));
        Assert.False(dropdown.IsOpen);

        dropdown.Value = -4;
        // "th" has index 2. Closing by a press elsewhere reports nothing, and -4 is clamped to 0.
        Assert.Equal([2, 0], heard);
    }
}
