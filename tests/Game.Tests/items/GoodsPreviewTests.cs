/*
 * Opens the upgrade window of something the player owns, reads price and effect from its labels,
 * presses the button, and compares those figures with what left the wallet or bag and what the
 * heroes gained. Stocks are set to a round amount before a window opens, so the price paid is that
 * amount minus what is left; building sites are measured against the wallet as it was. Effects are
 * measured as a difference between two readings, because other gear and skills add to the same
 * totals. The helpers for players, popups and labels come from the base class.
 */
using System.Globalization;

namespace Tovrin.Tests;

/// <summary>What the windows of gear, crests, services and sites show is what is then paid, and what the heroes then have.</summary>
public class GoodsPreviewTests : EveningTest
{
    [Theory]
    [MemberData(nameof(Players))]
    public void ARefinedPieceCostsItsPriceAndGivesEachHeroWhatItsLineSays(string player)
    {
        Begin(player);
        var worn = Bag.GetEquipItemData(FIELD_TYPE.MAIN).FindAll(static piece => piece.TableEquipData is { isAR: true, category: <= (int)EQUIP_TYPE.NECKLACE });
        foreach (var piece in worn)
        {
            var (row, option) = (piece.TableEquipData, piece.TableEquipData.MaintOptionData!);
            // With 50,000 of each material, whatever is missing afterwards is the price: 49,200
            // left means that 800 were paid.
            foreach (var material in row.rfItems) Own(material, 50_000);
            OpenAlone(EventMessageKeys.OpenEquipmentPartPopup, UIEquipmentPartPopupParam.Create(row.category, -1, piece, UIEquipPopupType.Parts, FIELD_TYPE.MAIN));
            var view = Popup<UIEquipmentPartPopupState>()!.View!;
            var line = Part<UIEquipDefaultCell>(view, "MainCell");
            // Takes as many parts as the row has materials and compares them by position, so parts
            // and materials must stand in the same order.
            var price = Part<List<UIResourcePart>>(view, "UIResourcePart").Take(row.rfItems.Count).Select(static part => Number(part, "ValueText")).ToList();
            // Both figures are read before the press. The test compares how far each has moved,
            // since the heroes' total may hold more than this piece gives.
            var (said, given) = (Number(line, "ValueText"), Given());

            view.OnClickUpgrade();
            Play(0.5);

            Assert.Equal(price, row.rfItems.ConvertAll(static material => 50_000 - Logic_ItemNavigation.GetItemCount(material)));
            // The tolerance is wide enough for two figures that are each rounded to a whole
            // number, which together can be off by 1.
            Assert.Equal(Number(line, "ValueText") - said, Given() - given, 1.01);

            // Reads the heroes anew on each call, and counts an attribute that nothing raises as
            // 0.
            float Given() => Heroes.GetItemPassiveData(option.addStat, UNIT_ATTRIBUTE.NONE)?.addValue ?? 0;
        }
        Assert.NotEmpty(worn);
    }

    /// <summary>The best crest that the player has, or one from the workbench.</summary>
    [Theory]
    [MemberData(nameof(Players))]
    public void ACrestDoesToItsSkillsWhatItsLinesSay(string player)
    {
        Begin(player);
        User.Level = 99;
        var crest = Bag.EquipmentItemDatas.Find(static piece => piece.IsCrest() && piece.TableEquipData.isAR);
        // A player without a fitting crest gets a new one, so the test never passes for want of a
        // crest.
        if (crest is null) Bag.AddGear(crest = new EquipmentItemData("Item001990").Init());
        crest.IsHide = false;
        Own(Engraving.Wax, 50_000);
        foreach (var material in crest.TableEquipData.rfItems) Own(material, 50_000);
        // A negative index, as for a crest in no slot, becomes slot 0, so that there is a slot to
        // take it out of and put it into below.
        var slot = Math.Max(crest.EquipIndex(FIELD_TYPE.MAIN), 0);
        OpenAlone(EventMessageKeys.OpenSymbolPartPopup, UISymbolPartPopupParam.Create((int)EQUIP_TYPE.LEGEND_CHARM, slot, crest, UISymbolPopupType.Parts, FIELD_TYPE.MAIN));
        var view = Popup<UISymbolPartPopupState>()!.View!;

        view.OnClickUpgrade();
        Play(0.5);
        while (Engraving.IsPossible(crest))
        {
            // Stock and cost are read again in each round and before the press, as both belong to
            // the crest's state at that moment.
            var (held, price) = (Bag.GetInventoryItemCount(Engraving.Wax), Engraving.Cost(crest));
            view.OnClick_DefaultOption();
            Play(0.5);
            Popup<UIEngraveOkCancelState>()!.View!.OnClickBtn(true);
            // The view holds its close lock while it engraves, so the wax is counted after the
            // lock is gone.
            Until(() => !view.IsCloseLock, "it is engraved");
            Assert.Equal(price, held - Bag.GetInventoryItemCount(Engraving.Wax));
        }
        Play(1);

        // The crest's own option goes first and the engraved ones follow, so that index i means
        // the same line here and in the cells of the view.
        var options = crest.MainOptions!.Select(TableAccess.GetTableUpgradeStatData).Prepend(crest.TableEquipData.MaintOptionData).ToList();
        var said = Part<List<UISymbolDefaultCell>>(view, "DefaultCells").ConvertAll(static line => Part<Label>(line, "ValueText").Text);
        // Measures the skills without the crest, then puts it back in the same slot. The loop
        // below reads them with the crest on, so this order must stay.
        Bag.UnEquipSpecialItem(slot, FIELD_TYPE.MAIN, true);
        var bare = options.ConvertAll(Learnt);
        Bag.EquipSpecialItem(crest, slot, FIELD_TYPE.MAIN);
        foreach (var (i, option) in options.Index())
        {
            // A factor works on what the others have left, or is added to them.
            var gains = new List<float> { Learnt(option) - bare[i] };
            // If a factor stood at 0.2 and is now 0.28, it has gained 0.08, or 1 - 0.72 / 0.8 =
            // 0.1 of what was left. For a share, the line may then say 8 or 10.
            if (option!.upgradeType == ADDITION_TYPE.MULTIPLICATION) gains.Add(1 - ((1 - Learnt(option)) / (1 - bare[i])));
            Assert.Matches($@"\b({string.Join('|', gains.Select(gain => UtilDunmere.ToIntRound(gain * (option.IsShare ? 100 : 1))))})\b", said[i]);
        }

        static float Learnt(TableUpgradeStatData? option)
        {
            var sum = Heroes.GetSkillPassiveData(option!.targetSkill, option.addSkill);
            return option.upgradeType == ADDITION_TYPE.MULTIPLICATION ? sum.multiValue : sum.addValue;
        }
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void AServiceGivesItsBearerThePowerThatItsWindowShows(string player)
    {
        Begin(player, static () =>
        {
            // Hands over a service when the player has none unlocked, so that the loop has
            // something to check.
            if (!Services().Any()) TreasureSamples.Service(SampleContent.Usual);
        });
        // The query runs anew each time it is walked, so the list is fixed before the loop changes
        // the player's data.
        foreach (var row in Services().ToList())
        {
            var artifact = Bag.GetArtifact(row.Key)!;
            var preset = Bag.GetCurPresetData(FIELD_TYPE.MAIN);
            // A service with no bearer, or with one that isn't among the units, goes to the first
            // of the company, because the power is measured on a hero in the field.
            if (Bag.GetArtifactEquipHero(row.Key, FIELD_TYPE.MAIN) is not { Length: > 0 } bearer || UnitManager.Instance.FindHero(bearer) is null) preset.EquipArtifactHero(row.Key, bearer = Company[0].HeroKey);
            Hold(row.needResource, 900_000);
            OpenAlone(EventMessageKeys.OpenArtifactPopup, UIArtifactPopupParam.Create(row, FIELD_TYPE.MAIN));
            var view = Popup<UIArtifactPopupState>()!.View!;
            // Kept from before the upgrade, to be compared with the label and then with what is
            // missing from the 900,000.
            var price = artifact.LevelPrice;
            Assert.Equal(UtilDunmere.IntToHighstring(price), Part<Label>(view, "CostText").Text);

            view.OnClickUpgrade();
            Play(1.5);

            Assert.Equal(900_000 - price, User.GetResource(row.needResource));
            Assert.Equal(PowerInTheField(bearer), Number(view, "PowerText"), 1.0);
            // The first word of the label is the power without the service. It is checked by
            // taking the service off, and thousands separators are allowed, so "1,234" reads as
            // 1234.
            var bare = int.Parse(Part<Label>(view, "PowerText").Text.Split(' ')[0], NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
            preset.EquipArtifactHero(row.Key, "");
            // The skills are reset after each change of bearer, before the power is read or the
            // next service has its turn.
            UnitManager.Instance.ResetSkill(true);
            Assert.Equal(PowerInTheField(bearer), bare, 1.0);
            preset.EquipArtifactHero(row.Key, bearer);
            UnitManager.Instance.ResetSkill(true);
        }
        Assert.NotEmpty(Services());

        static IEnumerable<TableArtifactsData> Services() => TableAccess.RowsOf(TableAccess.GetTableArtifactsDictionary()).Where(static row => Bag.GetArtifact(row.Key) is { IsLock: false });
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void ASiteTakesWhatStandsOnItsLabel(string player)
    {
        Begin(player);
        User.Level = 99;
        // Sites that need anything but resources are left out, since the payment is counted in the
        // wallet alone.
        var sites = MapManager.Instance.BaseBuildingActors.FindAll(static site => site.baseActive && site.CurrentDatas.Count > 0 && site.CurrentDatas.TrueForAll(static need => need.ResourceType != RESOURCE_TYPE.NONE));
        foreach (var site in sites)
        {
            var label = Assert.IsType<WorldUIBuildInfo>(site.BuildingUI!.WorldUI);
            label.ResetDatas();
            var needs = site.CurrentDatas.ConvertAll(static need => need.ResourceType);
            // Label and wallet are both read before the payment starts; afterwards neither would
            // show the starting figures.
            var (shown, held) = (label.Items.ConvertAll(static item => Number(item.AmountText)), needs.ConvertAll(User.GetResource));
            site.SetState(BUILDING_STATE.ACTION);
            site.AddResource();
            // The payment runs over several frames, and the site leaves its ACTION state when it
            // is done.
            Until(() => site.GetState() != BUILDING_STATE.ACTION, $"{site.Key} is paid");
            // Pairs each need with its earlier stock: 1,000 before and 700 after must match a
            // label of 300.
            Assert.Equal(shown, needs.Zip(held, static (need, before) => before - User.GetResource(need)));
            Assert.True(site.IsFull());
        }
        Assert.NotEmpty(sites);
    }

    /// <summary>So much of it, in the wallet or in the bag.</summary>
    private static void Own(string key, int count)
    {
        // Resources are kept in the wallet under their type. Other items are topped up by the
        // difference, so 20 held and 50,000 asked for adds 49,980.
        if (TableAccess.GetTableItemData(key) is { itemType: ITEM_TYPE.RESOURCE } resource) Hold(resource.ResourceType, count);
        else Bag.AddInventoryItem(key, 0, count - Bag.GetInventoryItemCount(key), null, show: false);
    }
}
