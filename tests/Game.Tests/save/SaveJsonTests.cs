/*
 * Checks the JSON form of the save: what is written, what is left out and what comes back. Most
 * tests change a game or a single record, send it through Reload, which writes it and reads it
 * into new objects, and compare the two. One test watches global state while the contracts are
 * rehearsed, and another walks the contract graph with SavedTypes to find properties that the save
 * would miss. The game lives in statics such as UserDataManager.UserData, so a test sets it up
 * before it reads anything from there.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin.Tests;

public class SaveJsonTests : GameTest
{
    [Fact]
    public void The_sample_game_is_the_same_after_a_reload()
    {
        SampleGame.Load();
        // Equal raw text also holds the order of the parts and their names to what the list below
        // says, so a renamed or moved part fails here.
        var save = UserDataManager.UserData.ToJObject();
        Assert.Equal(save.GetRawText(), Reload(UserDataManager.UserData).ToJObject().GetRawText());
        Assert.Equal(
            "user userHero userBuilding userInfBuilding userInventory userShop userQuest userTutorial userOption userEvent UserHeroTraining userCharm userRaid userSkin userAbyss",
            string.Join(' ', save.EnumerateObject().Select(part => part.Name)));
    }

    /// <summary>At the start a worker makes one of each, to learn what a fresh one holds.</summary>
    [Fact]
    public void Making_a_part_of_the_save_leaves_the_game_alone()
    {
        // The seed makes a stolen random number visible: if the rehearsal drew even one, the next
        // number would no longer be the first one of a new Random(1).
        Chance.Source = new Random(1);
        var roots = Scene.Roots.Count;

        // Options with a MaxDepth of their own don't share the cached contracts of Lean, so the
        // rehearsal can't lean on work that an earlier test has done.
        SaveJson.Rehearse(new JsonSerializerOptions(SaveJson.Lean) { MaxDepth = 63 });

        Assert.Equal(new Random(1).Next(), Chance.Source.Next());
        Assert.Equal(roots, Scene.Roots.Count);
        Assert.Equal(0, TableSource.Count);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Zeros_are_left_out_but_come_back_as_zeros()
    {
        SampleGame.NewPlayer();
        var game = UserDataManager.UserData;
        (game.userOption.IsFont, game.user.portrait.skinIdx, game.userShop.lostBox.count, game.userShop.watchAD) = (0, 0, 0, false);
        // An entry inside a collection is another case than a property: if it were dropped for
        // being false, its place would be lost and not just its value.
        game.userEvent.ltvSuccess[3] = false;
        Assert.DoesNotContain("IsFont", game.ToJObject().GetRawText());
        // The other serializer still writes the zero, so leaving it out belongs to the save and
        // not to the type.
        Assert.Contains("\"IsFont\":0", JsonConvertHelper.SerializeObject(game.userOption));

        var back = Reload(game);
        Assert.Equal((0, 0, 0, false), (back.userOption.IsFont, back.user.portrait.skinIdx, back.userShop.lostBox.count, back.userShop.watchAD));
        Assert.Equal((0, false), (back.userHero.HeroDatas["Unit000001"].Index, back.userEvent.ltvSuccess[3]));
    }

    [Fact]
    public void Runes_presets_and_gear_options_come_back_with_their_zeros()
    {
        SampleGame.Load();
        var game = UserDataManager.UserData;
        var (hero, piece) = (game.userHero.HeroDatas["Unit000001"], game.userInventory.EquipmentItemDatas[0]);
        // The zero, the empty string and NONE stand before other entries, so dropping one would
        // lose a key or shift what follows it. The presets 0 and 2 leave a gap at 1, which has to
        // stay a gap.
        hero.rune = new() { ["first"] = 0, ["second"] = 3 };
        (piece.Options, piece.GradeTypes, piece.MainOptions) = (["plain", "", "fine"], [GRADE_TYPE.NORMAL, GRADE_TYPE.NONE, GRADE_TYPE.LEGEND], ["main"]);
        game.userInventory.PresetDatas = new() { [0] = new() { ArtifactDictionary = { ["jug"] = hero.HeroKey } }, [2] = new() { CharmDictionary = { ["bead"] = hero.HeroKey } } };
        game.userInventory.PresetIndex = 2;

        var back = Reload(game);
        var (bag, worn) = (back.userInventory, back.userInventory.EquipmentItemDatas[0]);
        Assert.Equal(hero.rune, back.userHero.HeroDatas[hero.HeroKey].rune);
        Assert.Equal(piece.Options, worn.Options);
        Assert.Equal(piece.GradeTypes, worn.GradeTypes);
        Assert.Equal(piece.MainOptions, worn.MainOptions);
        Assert.Equal((2, hero.HeroKey, hero.HeroKey), (bag.PresetIndex, bag.PresetDatas[0].ArtifactDictionary["jug"], bag.PresetDatas[2].CharmDictionary["bead"]));
    }

    /// <summary>
    /// Exact ties go to the even digit: 0.0625 becomes 0.062 and 0.1875 becomes 0.188. A float
    /// can't hold 0.0125 exactly, and it comes out as 0.013. Infinity has no JSON number and is
    /// written as 0.
    /// </summary>
    [Theory]
    [InlineData(1f / 3, "0.333")]
    [InlineData(1f / 16, "0.062")]
    [InlineData(3f / 16, "0.188")]
    [InlineData(1f / 80, "0.013")]
    [InlineData(float.PositiveInfinity, "0")]
    public void Floats_keep_three_decimals(float value, string text) =>
        Assert.Equal(text, JObjectHelper.FromObject(new User { ExpBonus = value }).GetProperty("ExpBonus").GetRawText());

    [Fact]
    public void A_pet_keeps_the_rewards_that_it_has_left_lying()
    {
        // The position is stored as a type of its own that converts to Vector3, hence the cast
        // when it is compared.
        var pet = new EventPetData { soilData = { soilPos = [new Vector3(1, 0, 2)], rewardKey = [new DropItemData("Item009097", 0.5f, 3)] } };
        var soil = Reload(pet).soilData;
        Assert.Equal(("Item009097", 3, new Vector3(1, 0, 2)), (soil.rewardKey[0].Key, soil.rewardKey[0].Count, (Vector3)soil.soilPos[0]));
    }

    /// <summary>A property that holds something but can't be set would silently stay out of the save.</summary>
    [Fact]
    public void Every_member_of_a_saved_record_is_saved_or_says_that_it_is_not()
    {
        // A compiler-made backing field marks a property that holds a value itself, and computed
        // ones have none. Of these, the query drops what is always ignored and what the contract
        // knows, so only the forgotten ones are left. Contract members are matched by their C#
        // name, since the JSON name may differ.
        var forgotten = SavedTypes(typeof(UserDatas), []).Where(type => type != typeof(DropItemData)).SelectMany(type =>
            from member in type.GetProperties()
            where type.GetField($"<{member.Name}>k__BackingField", BindingFlags.NonPublic | BindingFlags.Instance) is not null
            where member.GetCustomAttribute<JsonIgnoreAttribute>() is not { Condition: JsonIgnoreCondition.Always }
            where !SaveJson.Lean.GetTypeInfo(type).Properties.Any(saved => saved.AttributeProvider is MemberInfo info && info.Name == member.Name)
            select $"{type.Name}.{member.Name}");
        Assert.Equal("", string.Join(", ", forgotten));
        // Table rows and scene components belong to the running game. A saved record that refers
        // to one would pull it into the file.
        Assert.DoesNotContain(SavedTypes(typeof(UserDatas), []), type => type.IsAssignableTo(typeof(ITableData)) || type.IsAssignableTo(typeof(Component)));
    }

    /// <summary>
    /// Collects the record types that can be reached from a type. The set is passed along and also
    /// ends the walk when types refer to each other in a circle.
    /// </summary>
    private static HashSet<Type> SavedTypes(Type type, HashSet<Type> found)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        var contract = SaveJson.Lean.GetTypeInfo(type);
        // A collection is not recorded itself; the walk goes on with what it holds, which for a
        // dictionary is the type of its values.
        if (contract.ElementType is { } element) return SavedTypes(element, found);
        // Types without properties, such as numbers and strings, end the walk. Members without a
        // getter are skipped because they are never written.
        if (contract.Properties.Count > 0 && found.Add(type))
            foreach (var member in contract.Properties.Where(member => member.Get is not null)) SavedTypes(member.PropertyType, found);
        return found;
    }

    /// <summary>
    /// Reads with the same options that the save uses, and gives a new object, so a comparison
    /// can't succeed just because both sides are one instance.
    /// </summary>
    private static T Reload<T>(T value) where T : notnull => JObjectHelper.FromObject(value).Deserialize<T>(SaveJson.Lean)!;
}
