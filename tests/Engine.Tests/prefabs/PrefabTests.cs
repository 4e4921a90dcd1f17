/*
 * Checks how prefabs written as XML become objects, with styles, parameters, slots, repeated parts
 * and click handlers, and how mistakes in them are reported. The constructor adds a temporary
 * folder to the content roots and writes the styles and a Window prefab that the tests share; each
 * test then writes a prefab of its own, loads it by path and looks at the result or the error.
 * ShopView is the component that those prefabs fill.
 */
namespace Tovrin.Engine.Tests;

public abstract class ShopViewBase : Component
{
    /// <summary>
    /// Filled by the id "Title" inside the Window prefab, which shows that a protected field of a
    /// base class is found, even from within a nested prefab.
    /// </summary>
    protected Label Title = null!;

    public string TitleText => Title.Text;
}

public sealed class ShopView : ShopViewBase
{
    public readonly List<string> Told = [];
    /// <summary>
    /// One id with times="3" fills a list: each repeated button is added to it.
    /// </summary>
    private List<Button> _offers = [];
    /// <summary>
    /// No prefab here sets it. Being nullable, it may stay empty, whereas an unset Frame is an
    /// error.
    /// </summary>
    private SceneObject? _hint;

    public Layout Frame { get; set; } = null!;

    public int Price;

    public int OfferCount => _offers.Count;

    public bool HasHint => _hint is not null;

    /// <summary>
    /// Notes what is already there at the moment of the call, so a component told too early would
    /// give a smaller count or fail on the missing title.
    /// </summary>
    protected override void OnCreated() => Told.Add($"created with {_offers.Count} offers, {Title.Text}");

    /// <summary>
    /// Found by name from the text in clicked, though it is private. {i} becomes the number of the
    /// repeated button, counted from 0.
    /// </summary>
    private void OnClickBuy(int index, string word) => Told.Add($"{word} {index}");
}

public sealed class PrefabTests : WidgetTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("prefabs").FullName;

    public PrefabTests()
    {
        ContentRoots.Add(_folder);
        Prefab.Teach();
        Write("styles", """
            <Styles>
              <Color name="dark" value="3A2416"/>
              <Label name="title" fontSize="36" color="dark"/>
              <Label name="small" like="title" fontSize="18"/>
            </Styles>
            """);
        // The width is 672 unless the user of the window gives one. Children go into the unnamed
        // slot, and those in a Fill go to the slot it names; NoFoot stands there only when nothing
        // fills "foot".
        Write("Prefab/Common/Window", """
            <Picture params="title, width=672" size="{width} 400">
              <Label id="Title" style="title" text="{title}"/>
              <Node name="Body" stretch="20"><Slot/></Node>
              <Slot name="foot"><Label name="NoFoot"/></Slot>
            </Picture>
            """);
    }

    public override void Dispose()
    {
        // The base cleans up first, and the files it may have in use are deleted afterwards.
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Write(string path, string text)
    {
        var file = Path.Combine(_folder, path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    [Fact]
    public void A_prefab_stands_whole_before_its_components_are_told()
    {
        Write("Prefab/UI/Shop", """
            <ShopView price="30" stretch="0">
              <Window id="Frame" title="Shop" width="500" left="7">
                <Button id="offers" times="3" clicked="OnClickBuy({i}, buy)" at="{i} 0" size="1 10"/>
                <Fill slot="foot"><Label style="small" text="Foot"/></Fill>
              </Window>
            </ShopView>
            """);

        var view = Assets.Load<Prefab>("Prefab/UI/Shop")!.Create<ShopView>(Screen.Object);

        Assert.Equal("Shop(Clone)", view.Name);
        Assert.Equal(["created with 3 offers, Shop"], view.Told);
        Assert.Equal((30, false), (view.Price, view.HasHint));
        // 7 and 500 come from the attributes on Window, the latter replacing the default of 672;
        // the height of 400 comes from the prefab itself.
        Assert.Equal((7, 440, 500, 400), BoxOf(view.Frame));
        Assert.Equal(Color.Rgb(0x3A2416), view.Object.Find("Frame/Title")!.Get<Label>()!.Color);
        Assert.Null(view.Object.Find("Frame/NoFoot"));
        // "small" is like "title" but sets its own size, so 18 replaces 36.
        Assert.Equal(18, view.Object.Find("Frame/Label")!.Get<Label>()!.FontSize);

        // The second of the three buttons, with index 1, hence "buy 1". Its copy must keep both
        // the index and the view it reports to.
        var second = view.Object.Find("Frame/Body")!.Children[1];
        second.Get<Button>()!.Click();
        Prefab.Copy(second).Get<Button>()!.Click(); // a copied row still talks to the view
        // The first entry is the one from OnCreated and is skipped.
        Assert.Equal(["buy 1", "buy 1"], view.Told[1..]);
    }

    [Theory]
    [InlineData("<ShopView>\n<Labl/></ShopView>", "(2): there is no component or common prefab \"Labl\"")]
    [InlineData("<ShopView>\n<Window id='Frame'>\n<Label sise='3'/></Window></ShopView>", "(3): Label has no \"sise\"")]
    [InlineData("<ShopView>\n<Window title='x'/></ShopView>", "(1): ShopView.Frame stays empty")]
    [InlineData("<ShopView>\n<Window id='Frame'><Label\nid='Titel'/></Window></ShopView>", "(3): nothing above has a field \"Titel\"")]
    [InlineData("<ShopView>\n<Window id='Frame'><Label\nstyle='huge'/></Window></ShopView>", "(3): no style \"huge\" for Label")]
    [InlineData("<ShopView>\n<Window id='Frame'><Picture\nsprite='panle'/></Window></ShopView>", "(3): sprite: there is no Sprite \"panle\"")]
    [InlineData("<ShopView>\n<Window id='Frame'><Button\nclicked='OnClickBye'/></Window></ShopView>", "(3): clicked: nothing above has a method OnClickBye")]
    [InlineData("<ShopView>\n<Window id='Frame' width='{w}'/></ShopView>", "(2): Prefab/UI/Broken has no parameter \"w\"")]
    [InlineData("<ShopView>\n<Window>", "Broken.xml(2): ")]
    public void What_is_wrong_is_told_with_file_and_line(string text, string message)
    {
        // Makes each sprite unknown, so that "panle" is reported without any real pictures.
        Assets.Teach<Sprite>(_ => null, _ => [], _ => false);
        Write("Prefab/UI/Broken", text);
        var error = Assert.Throws<PrefabException>(() => Assets.Load<Prefab>("Prefab/UI/Broken"));
        Assert.Contains("Prefab/UI/Broken" + (message.StartsWith('(') ? ".xml" : ""), error.Message);
        Assert.Contains(message, error.Message);
    }

    [Fact]
    public void Labels_with_keys_follow_the_language()
    {
        Phrases.LookUp = key => key == "Hello" ? "Hello" : null;
        Write("Prefab/UI/Greeting", "<Label key='Hello' at='0 0'/>");
        var label = Assets.Load<Prefab>("Prefab/UI/Greeting")!.Create<Label>(Screen.Object);
        Assert.Equal("Hello", label.Text);
        // Each character is 11 wide in these tests, so "Hello" takes 55 and "Guten Tag", with its
        // space, 99.
        Assert.Equal(5 * 11, BoxOf(label).Width);
        // The label isn't touched and no frame is stepped: a new look-up alone must change both
        // its text and its width.
        Phrases.LookUp = _ => "Guten Tag";
        Assert.Equal("Guten Tag", label.Text);
        Assert.Equal(9 * 11, BoxOf(label).Width);
    }
}
