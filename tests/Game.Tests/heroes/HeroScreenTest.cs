using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

/// <summary>The running game, for a player who has had all lessons.</summary>
public abstract class HeroScreenTest : PlayTest
{
    protected const string Wick = "Unit000001", Crock = "Unit000002", Parcel = "Unit000003";

    protected static UserHero Heroes => UserDataManager.UserHero;

    protected static List<string> Saves => UserDataAPIManager.Instance.RehearsedTriggers;

    protected static void Start(Action? prepare = null)
    {
        StartSample(() =>
        {
            SampleGame.NewPlayer();
            SkipIntroductions();
            prepare?.Invoke();
        });
        KeepThePeace();
    }

    protected static void SkipIntroductions()
    {
        HeroSamples.SkipLessons();
        User.mBtn = User.bBtn = true;
    }

    /// <summary>Nobody fights, so no loot gets into the sums, and no mode is announced over the hero's page.</summary>
    protected static void KeepThePeace()
    {
        Routine.StopAll(UnitManager.Instance, UnitManager.CO_UNIT_BT);
        foreach (var unlock in DungeonManager.Modes.Select(DungeonManager.ModeOf).OfType<DungeonSystem>().SelectMany(static mode => mode.Unlocks).Where(static unlock => unlock.IsDue).ToList()) unlock.Open();
    }

    protected static void Hold(RESOURCE_TYPE type, int amount) => User.GetResourceData(type).value = amount;

    /// <summary>Changes one cell of a shipped row, for this test only.</summary>
    protected static void Alter(ITableData row, string column, object value) =>
        row.GetType().GetProperty(column)!.DeclaringType!.GetProperty(column)!.SetValue(row, value);

    protected static SceneObject Marked(string key, string? detail = null) => UIFocusKey.Find(key, detail)!.Object;

    /// <summary>What one of its labels says, with what another part of the text adds: "12 +3" is 15.</summary>
    protected static int Number(Component part, string label) => Number(Part<Label>(part, label));

    protected static int Number(Label label) => Regex.Replace(label.Text, "<[^>]*>|[()%]", "").Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Sum(static number => int.Parse(number, NumberStyles.AllowThousands | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));

    /// <summary>What the labels of one of its lists say.</summary>
    protected static List<string> Texts(Component part, string labels) => Part<List<Label>>(part, labels).ConvertAll(static label => label.Text);

    /// <summary>Opens a popup and waits until it has settled.</summary>
    protected static TView Open<TView>(string message) where TView : UIBasePopupView
    {
        UIStateManager.Send(message);
        Play(1.3);
        return Assert.IsAssignableFrom<TView>(Screen.CurPopup?.OwnerView);
    }

    /// <summary>Something that only the view itself knows.</summary>
    protected static T Part<T>(Component owner, string name)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = owner.GetType(); type is not null; type = type.BaseType)
            if ((type.GetField(name, Own)?.GetValue(owner) ?? type.GetProperty(name, Own)?.GetValue(owner)) is T part) return part;
        throw new InvalidOperationException($"{owner.GetType().Name} has no {name}");
    }
}
