/*
 * Covers how scene text becomes objects: filling fields, placing, resolving names, including other
 * scenes, binding clicks and reporting mistakes. Most tests pass text to stage.OpenText, which
 * reads it as the scene Test/Written, and then look at the resulting tree. The nested Toy types
 * offer one field for each kind of value under test. Faulty text must end in an AssetException,
 * whose message the tests check for its place and its hint.
 */
namespace Pivran.Engine.Tests;

public sealed class SceneFileTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    enum Mood { Calm, VeryHappy }

    abstract class ToyBase : Component
    {
        /// <summary>
        /// The attribute is written speed: the underscore is dropped, and a private field of a base
        /// class is filled as well.
        /// </summary>
        [Scene] float _speed = 1;

        public float Speed => _speed;
    }

    sealed class Toy : ToyBase
    {
        [Scene] public Mood mood;
        [Scene] public Color tint;
        [Scene] public Vector2[] path = [];
        [Scene] public List<Toy> friends = [];
        [Scene] public SceneObject? home;
        [Scene] public TextAsset? note;
        [Scene] public ToyRules? rules;
        [Scene] public List<ToyRules> levels = [];
        /// <summary>
        /// Without [Scene] this field is out of reach of the scene text, and naming it there is an
        /// error.
        /// </summary>
        public string? secret;
    }

    /// <summary>
    /// Parameters that the text leaves out take their defaults, so rules without turns has 3.
    /// </summary>
    [Scene]
    record ToyRules(int Turns = 3, SceneObject? Goal = null, string[]? Words = null);

    /// <summary>
    /// A derived record may stand in a list of ToyRules under its own element name.
    /// </summary>
    [Scene]
    sealed record HardToyRules(float Limit) : ToyRules;

    /// <summary>
    /// It has no [Scene], so an element of this name must be refused.
    /// </summary>
    sealed record UnmarkedRules;

    sealed class ToyBox : Component
    {
        /// <summary>
        /// Not nullable and therefore required: with no attribute it is filled from an object of
        /// the same name, or from a Toy on the same object, and otherwise reading fails.
        /// </summary>
        [Scene] public Toy favourite;
        public int Shakes;

        /// <summary>
        /// A click can be bound to it although it is private.
        /// </summary>
        void Shake() => Shakes++;
    }

    [Fact]
    public void Attributes_and_field_elements_fill_private_and_inherited_members()
    {
        var root = stage.OpenText("""
            <Toy speed="2.5" mood="very-happy" tint="#FF000080" path="0 1, 2 3">
              <rules words="cat, dog" goal="Goal"/>
              <levels>
                <item turns="5"><words><item>a, b</item></words></item>
                <HardToyRules limit="9"/>
              </levels>
              <Object name="Goal"/>
            </Toy>
            """);

        var toy = root.Require<Toy>();
        Assert.Equal((2.5f, Mood.VeryHappy, Color.Parse("#FF000080")), (toy.Speed, toy.mood, toy.tint));
        Assert.Equal([new(0, 1), new Vector2(2, 3)], toy.path);
        // goal names an object that is written further down, so names are resolved independently
        // of their order in the text.
        Assert.Equal((3, root.Find("Goal")), (toy.rules!.Turns, toy.rules.Goal));
        Assert.Equal(["cat", "dog"], toy.rules.Words!);
        // A list written as an attribute is split at commas, but an item element is one entry and
        // keeps its comma.
        Assert.Equal(["a, b"], toy.levels[0].Words!);
        // Records compare by value, so this also checks the type and the inherited defaults.
        Assert.Equal(new HardToyRules(9), toy.levels[1]);
    }

    /// <summary>
    /// The parent spans -500 to 500 and -300 to 300. The size "*-40 80" means the parent's width
    /// less 40, so 960. The stretch insets go left, top, right, bottom: 1000 - 10 - 30 = 960 wide
    /// and 600 - 20 - 40 = 540 high. An anchor of four numbers gives both corners, here the lower
    /// right quarter.
    /// </summary>
    [Theory]
    [InlineData("""name="Covers" """, -500, -300, 1000, 600)]
    [InlineData("""at="10 20" size="40 60" """, -10, -10, 40, 60)]
    [InlineData("""anchor="top-left" pivot="top-left" at="10 -10" size="50" """, -490, 240, 50, 50)]
    [InlineData("""anchor="bottom" pivot="bottom" size="*-40 80" """, -480, -300, 960, 80)]
    [InlineData("""stretch="10 20 30 40" """, -490, -260, 960, 540)]
    [InlineData("""anchor="0.5 0 1 0.5" """, 0, -300, 500, 300)]
    public void Short_attributes_place_an_object(string placement, float left, float bottom, float width, float height)
    {
        var root = stage.OpenText($"""<Object size="1000 600"><Toy {placement}/></Object>""");

        Assert.Equal(new Rect(left, bottom, width, height), Assert.Single(root.Children).WorldBounds);
    }

    sealed class Frame : Component
    {
        [Scene] public Image image;
    }

    [Fact]
    public void A_field_called_after_its_type_takes_the_own_component_before_a_child_without_a_name()
    {
        var root = stage.OpenText("""<Image with="Frame"><Image size="10"/></Image>""");

        // The child also has an Image that could fill the field, so the owner shows which of the
        // two was taken.
        Assert.Same(root, root.Require<Frame>().image.Owner);
    }

    [Fact]
    public void Names_are_found_from_the_nearest_parent_outwards_and_required_fields_find_their_namesake()
    {
        var root = stage.OpenText("""
            <Object with="ToyBox Toy" friends="Row/*" home="Left/Nest">
              <Object name="Left"><Toy name="Favourite" home="Nest"/><Object name="Nest"/></Object>
              <Object name="Right"><Toy home="Nest" friends="Ball*, Favourite"/><Object name="Nest"/></Object>
              <Object name="Row"><Toy name="Ball" repeat="3" step="10 0"><Toy name="Inner"/></Toy></Object>
            </Object>
            """);

        var (left, right) = (root.Find("Left")!, root.Find("Right")!);
        // ToyBox names no favourite, so the object called Favourite is used. Its home is the Nest
        // beside it, not the one under Right.
        Assert.Same(left.Find("Nest"), root.Require<ToyBox>().favourite.home);
        Assert.Same(left.Find("Nest"), root.Require<Toy>().home);
        Assert.Same(right.Find("Nest"), right.Require<Toy>().home);
        Assert.Equal([0, 10, 20], root.Require<Toy>().friends.Select(ball => ball.Owner.AnchoredPosition.X));
        // Neither name occurs under Right, so the search widens to the parent's tree. Repeating
        // has numbered the balls from 1.
        Assert.Equal(["Ball1", "Ball2", "Ball3", "Favourite"], right.Require<Toy>().friends.Select(toy => toy.Owner.Name));
    }

    [Fact]
    public void An_included_scene_keeps_its_own_names_and_files_and_takes_overrides()
    {
        // Two files are called note, so the text that arrives tells from which folder a name was
        // looked up.
        stage.AddFiles(
            ("Games/Group/Card.scene", """
                <Toy size="50" speed="2" home="Face" note="note"><Toy name="Face" speed="3" mood="VeryHappy"/></Toy>
                """),
            ("Games/Group/note.txt", "of the group"),
            ("Games/Group/Game/Texts/note.txt", "of the game"),
            ("Games/Group/Game/Easy.config", """<ToyRules turns="1"/>"""),
            ("Games/Group/Game/Game.scene", """
                <Toy rules="Easy" home="Card.scene">
                  <Include scene="Card"/>
                  <Include scene="Card" name="Other" at="7 8" speed="4">
                    <Set on="Face" speed="5" note="note"><Object name="Badge"/></Set>
                  </Include>
                </Toy>
                """));

        var game = stage.Open<Toy>("Game/Game");

        var (card, other) = (game.Owner.Find("Card")!.Require<Toy>(), game.Owner.Find("Other")!.Require<Toy>());
        var face = other.home!.Require<Toy>();
        // The first include has no name and takes that of its scene. Its note comes from Card's
        // own folder, not from that of the including game.
        Assert.Equal((2, 3, "of the group"), (card.Speed, card.home!.Require<Toy>().Speed, card.note!.Text));
        // The overrides win where they are given, and the mood of Face stays as Card wrote it. A
        // note named inside Set is looked up from the game, which wrote it.
        Assert.Equal((4, 5, Mood.VeryHappy, "of the game"), (other.Speed, face.Speed, face.mood, face.note!.Text));
        Assert.Equal((new Vector2(7, 8), new Vector2(50)), (other.Owner.AnchoredPosition, other.Owner.Size));
        Assert.Equal("Game/Other/Face/Badge", game.Owner.Find("Badge")!.ToString());
        Assert.Equal(1, game.rules!.Turns);
        // A scene file given to an object field is held as a template and not placed in the tree.
        Assert.True(game.home!.IsTemplate);
    }

    /// <summary>
    /// The method may stand alone or follow the name of its component or its object; Written is the
    /// root, named after its file.
    /// </summary>
    [Theory]
    [InlineData("Shake")]
    [InlineData("ToyBox.Shake")]
    [InlineData("Written.Shake")]
    public void A_click_calls_the_method_on_the_copy_that_was_tapped(string binding)
    {
        // Both trees come from the same scene, so a binding tied to the first would count on the
        // wrong side. Toy is there only to satisfy ToyBox's required favourite.
        var first = stage.OpenText($"""<Canvas with="ToyBox Toy"><Panel name="Lid" size="200" click="{binding}"/></Canvas>""");
        var second = stage.Open("Test/Written");

        stage.Tap(second.Find("Lid")!);

        Assert.Equal((0, 1), (first.Require<ToyBox>().Shakes, second.Require<ToyBox>().Shakes));
    }

    [Fact]
    public void A_picture_gives_its_size_and_its_proportions()
    {
        stage.AddFiles(
            ("Wide/bar.svg",
                """<svg xmlns="http://www.w3.org/2000/svg" width="80" height="20"><rect width="9" height="9"/></svg>"""),
            ("Wide/Bars.scene", """<Object><Image sprite="bar" at="0"/><Image sprite="bar" size="auto 50"/></Object>"""));

        // With no size the picture's own 80 by 20 is used. For "auto 50" the width follows from
        // the proportions: 50 * 80 / 20 = 200.
        Assert.Equal([new(80, 20), new Vector2(200, 50)], stage.Open("Bars").Children.Select(bar => bar.Size));
    }

    /// <summary>
    /// A hint is expected where a name comes close. The number 7 is refused as a Mood although
    /// Enum.Parse would accept it, and a type of the platform can't be created by its full name.
    /// </summary>
    [Theory]
    [InlineData("<Toy/><ToyBox/><Panel click='Shak'/>", "Did you mean 'Shake'?")]
    [InlineData("<Panel click='RemoveNow'/>", "There is no void method 'RemoveNow'")]
    [InlineData("<Tooy/>", "There is no component or scene record 'Tooy'. Did you mean 'Toy'?")]
    [InlineData("<Toy sped='1'/>", "<Toy> has no 'sped'. Did you mean 'speed'?")]
    [InlineData("<Toy secret='1'/>", "<Toy> has no 'secret'.")]
    [InlineData("<Toy speed='fast'/>", "'fast' is no number.")]
    [InlineData("<Toy mood='clam'/>", "Did you mean 'Calm'?")]
    [InlineData("<Toy mood='7'/>", "That is no Mood.")]
    [InlineData("<Toy anchor='topleft'/>", "Did you mean 'top-left'?")]
    [InlineData("<Toy home='Nets'/><Object name='Nest'/>", "There is no object 'Nets'. Did you mean 'Nest'?")]
    [InlineData("<Toy friends='Nest'/><Object name='Nest'/>", "Written/Nest has no Toy.")]
    [InlineData("<Toy home='A'/><Object name='A'/><Object name='A'/>", "write its path")]
    [InlineData("<Toy note='nothing'/>", "There is no file 'nothing' for a TextAsset.")]
    [InlineData("<Toy><rules turn='1'/></Toy>", "ToyRules has no field 'turn'. Did you mean 'turns'?")]
    [InlineData("<Toy><levels><Toy/></levels></Toy>", "Toy is no ToyRules.")]
    [InlineData("<ToyBox/>", "ToyBox needs its 'favourite' (Toy).")]
    [InlineData("<Toy>hello</Toy>", "holds no text")]
    [InlineData("<UnmarkedRules/>", "There is no component or scene record 'UnmarkedRules'.")]
    [InlineData("<System.Diagnostics.Process/>", "There is no component or scene record")]
    [InlineData("<Toy repeat='2000000000'/>", "more than 20000 objects")]
    [InlineData("<Toy speed=1/>", "unexpected token")]
    public void A_mistake_is_told_with_file_line_and_the_nearest_right_name(string line, string expected)
    {
        var error = Assert.Throws<AssetException>(() => stage.OpenText($"<Object>\n{line}\n</Object>"));

        Assert.StartsWith("Test/Written.scene:2: ", error.Message);
        Assert.Contains(expected, error.Message);
    }

    /// <summary>
    /// The text is itself the scene Written, so including it, or asking for it as a template, would
    /// never come to an end.
    /// </summary>
    [Theory]
    [InlineData("<Object><Include scene='Written'/></Object>", "It needs itself")]
    [InlineData("<Toy home='Written.scene'/>", "It needs itself")]
    [InlineData("<!DOCTYPE a [<!ENTITY b SYSTEM 'file:///etc/hostname'>]><Object name='&b;'/>", "DTD")]
    [InlineData("", "Root element is missing")]
    public void A_harmful_file_is_refused(string scene, string expected) =>
        Assert.Contains(expected, Assert.Throws<AssetException>(() => stage.OpenText(scene)).Message);

    [Fact]
    public void No_damage_to_a_file_gives_anything_but_a_scene_or_an_error_with_its_place()
    {
        const string Whole = """
            <Toy speed="2" with="ToyBox" friends="Ball*" path="0 1, 2 3"><levels><HardToyRules limit="9" goal=".."/></levels>
              <Toy name="Ball" repeat="2" step="5 0" size="*-4 9" anchor="top"/><Set on="Ball1" stretch="1 2" click="Shake"/>
            </Toy>
            """;
        // Each character in turn is replaced by six others, where the empty string stands for
        // deleting it.
        var damaged = Enumerable.Range(0, Whole.Length).SelectMany(place =>
            new[] { "", "*", ".", "/", " ", "-" }.Select(wrong => Whole[..place] + wrong + Whole[(place + 1)..]));

        // Reading may succeed or throw an AssetException. Any other exception passes the catch and
        // fails the test.
        foreach (var text in damaged)
            try
            {
                SceneFile.ReadTemplate(new(Stage.Sources, "Damaged.scene", System.Text.Encoding.UTF8.GetBytes(text)));
            }
            catch (AssetException error)
            {
                // One digit is enough for the line, since the text has three lines and damage can
                // only join them, not add more.
                Assert.Matches(@"^Damaged.scene:\d: ", error.Message);
            }
    }

    [Fact]
    public void Endless_nesting_does_not_overflow_the_stack()
    {
        // A stack overflow would end the whole test process and can't be caught, so the depth must
        // be refused before it gets that far.
        var scene = string.Concat(Enumerable.Repeat("<Object>", 5000)) + string.Concat(Enumerable.Repeat("</Object>", 5000));

        Assert.Contains("nested too deeply", Assert.Throws<AssetException>(() => stage.OpenText(scene)).Message);
    }
}
