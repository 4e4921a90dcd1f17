/*
 * Fixes the rules of the messages between states: how a parameter record is read, how message
 * objects are used again and which texts the catalogue of names holds.
 */
namespace Tovrin.Tests.Framework;

public class MessageTests
{
    [Fact]
    public void Receivers_read_a_record_only_by_its_exact_types()
    {
        var one = EventParam.Wrap(5);
        Assert.True(one.TryCast(out int five));
        Assert.Equal(5, five);
        // An int isn't widened to a long: the cast fails and leaves the default, 0, in the out
        // variable.
        Assert.False(one.TryCast(out long none));
        Assert.Equal(0, none);

        // Wrapping what is already a record doesn't nest it, so the pair is still read as int and
        // bool, in that order.
        var pair = EventParam.Wrap(EventParam.Create(1, true));
        Assert.True(pair.TryCast(out int _, out bool yes));
        Assert.True(yes);
        Assert.False(pair.IsType<bool, int>());
        Assert.Throws<InvalidCastException>(() => pair.Cast<int>());

        Assert.Null(EventParam.Wrap<string?>(null));
    }

    [Fact]
    public void A_removed_message_is_empty_and_comes_next()
    {
        var first = EventMessageManager.CreateMessage("X", EventParam.Create(1));
        // Remove gives the object back, and the next CreateMessage hands out the same one with the
        // old parameter gone. Nobody may hold on to a message after its removal.
        first.Remove();

        var second = EventMessageManager.CreateMessage("Y", null);

        Assert.Same(first, second);
        Assert.False(second.IsInParam(0));
    }

    [Fact]
    public void The_catalogue_holds_every_name_and_the_names_with_another_text()
    {
        var keys = typeof(EventMessageKeys).GetFields().ToDictionary(field => field.Name, field => (string)field.GetValue(null)!);

        Assert.Equal(["UpdateMail"], keys.Values.CountBy(text => text).Where(text => text.Value > 1).Select(text => text.Key));
        // The text is spelled differently from its name, so whoever writes the text by hand must
        // use this spelling.
        Assert.Equal("OnCraftComplte", EventMessageKeys.OnCraftComplete);
    }
}
