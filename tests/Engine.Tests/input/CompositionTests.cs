/*
 * Checks which Backspace and Enter presses belong to a word being composed and which reach the
 * field. Each row is played picture by picture: the keys that went down are offered first, then
 * the text that arrived is heard. What Takes refuses is collected and compared with what the field
 * should get.
 */
using System.Text;

namespace Tovrin.Engine.Tests;

public class CompositionTests
{
    // Each word is a picture: the keys that went down, and after "=" what the field got. "<" is Backspace, "!" Enter, "_" Space, ";" a dead accent.
    [Theory]
    [InlineData("n=n e=e d=d !", "!")]
    [InlineData("n= i= !=ni !", "!")]
    [InlineData("n= i= _=你 < !", "<!")]
    [InlineData("n= o= _= _= !=の !", "!")]
    [InlineData("n= i= < < < !", "<!")]
    [InlineData("r= k= s= r=간 !=ㄱ !", "!")]
    [InlineData("r= k= r= =가 < !", "!")]
    [InlineData(";= e=é < !", "<!")]
    [InlineData("a= =a b= =b !", "!")]
    public void Keys_that_make_a_word_are_kept_from_the_field(string pictures, string forField)
    {
        var composition = new Composition();
        var passed = "";

        foreach (var picture in pictures.Split(' '))
        {
            var (pressed, typed) = (picture.Split('=')[0], picture.Split('=').ElementAtOrDefault(1) ?? "");
            List<Key> typing = [];
            foreach (var key in pressed)
            {
                // Takes is asked before the picture's text is heard. In "n= i= !=ni !" the first
                // Enter therefore still belongs to the word and is kept back, while the second
                // comes after "ni" and passes.
                if (key is '<' or '!') passed += composition.Takes(key == '<' ? Key.Backspace : Key.Enter) ? "" : key;
                else typing.Add(key == '_' ? Key.Space : (Key)char.ToUpperInvariant(key));
            }
            composition.Hear(typing, new StringBuilder(typed));
        }

        Assert.Equal(forField, passed);
    }
}
