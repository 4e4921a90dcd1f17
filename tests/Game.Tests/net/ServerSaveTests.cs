/*
 * Checks that the game and the server agree after every kind of broken save. SaveAsync takes a
 * change and sometimes an undo, sends the difference as a PATCH with the last known signature, and
 * reports a SavePatchResultType. Tests plant faults on that PATCH, or on the read of the server's
 * copy, and then save again to show that the game has recovered. AssertSame and the Wiretap
 * requests give the server's side of the story.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

public class ServerSaveTests : OnlineTest
{
    /// <summary>Whatever happens to the answer: the change stands on both sides, or on neither, and the next save works.</summary>
    [Theory]
    [InlineData(false, false, 0, ErrorCode.NONE, null)] // the request is lost
    [InlineData(true, false, 0, ErrorCode.NONE, null)] // the answer is lost
    [InlineData(true, true, 0, ErrorCode.NONE, null)] // the request comes twice, both answers are lost
    [InlineData(false, false, 503, ErrorCode.NONE, null)]
    [InlineData(true, false, 503, ErrorCode.NONE, null)]
    [InlineData(true, false, 200, ErrorCode.NONE, "{\"Signa")]
    [InlineData(true, false, 200, ErrorCode.NONE, "{}")]
    [InlineData(false, false, 400, ErrorCode.GAME_ERROR, null)]
    [InlineData(false, false, 400, ErrorCode.PLAYDATA_DIFF_MISMATCH, null)]
    public void A_change_stands_on_both_sides_or_on_neither(bool stored, bool twice, int status, ErrorCode code, string? body)
    {
        Login();
        Wait(SaveAsync(() => User.lastDay = 1));
        // AfterWork lets the server store the change before the answer fails. Status 0 stands here
        // for no answer at all, so the line is cut.
        Fail(new Fault { Path = "/api/player", Method = "PATCH", AfterWork = stored, Twice = twice, Status = status, Code = code, Body = body, Cut = status == 0 });
        // The second function is the undo, which puts back the 1 saved above.
        var result = Wait(SaveAsync(() => User.lastDay = 2, () => User.lastDay = 1));

        // A diff mismatch still ends in Success with the new value, although the patch itself was
        // refused.
        stored |= code == ErrorCode.PLAYDATA_DIFF_MISMATCH;
        Assert.Equal(stored ? SavePatchResultType.Success : SavePatchResultType.ApiFail, result);
        Assert.Equal(stored ? 2 : 1, User.lastDay);
        AssertSame();
        // The old signature would no longer fit if the game had misjudged the outcome, so a plain
        // save is the real proof of recovery.
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync(() => User.lastDay += 10)));
        AssertSame();
    }

    [Fact]
    public void A_patch_holds_only_what_changed_and_a_stale_one_is_undone()
    {
        Login();
        Wait(SaveAsync(() => User.AddResource(RESOURCE_TYPE.GOLD, 10, "")));
        Wait(SaveAsync(() => User.UseResource(RESOURCE_TYPE.GOLD, 3, "")));
        var change = Wire.Read<PatchPlayDataRequest>(Wiretap.Requests[^1].Body)!.PatchEvents.Single().Diff!.Value;
        Assert.Equal(["user"], change.EnumerateObject().Select(part => part.Name));
        // Keeps the patch small; a whole save would be far longer.
        Assert.InRange(change.GetRawText().Length, 1, 150);
        // Gold went from 10 to 7, and the difference holds the old and the new value.
        Assert.Contains("[10,7]", change.GetRawText());

        // Another program with the same token saves in between.
        var theirs = JsonObject.Create(Saves.LastPlayData!.Value)!;
        // Changes a different field, so the conflict comes from the signature and not from the
        // gold.
        theirs["user"]!["TwLv"] = 9;
        var between = Wait(Api.ApiClient.PutPlayer2Async(
            new PutPlayDataRequest { DataVersion = 65, BeforeSignature = Saves.LastSignature, PlayData = JsonSerializer.SerializeToElement(theirs) }))!;
        Assert.Equal(SavePatchResultType.ApiFail, Wait(SaveAsync(() => User.UseResource(RESOURCE_TYPE.GOLD, 2, ""))));
        // No undo was given, yet the refused 2 gold are back: 10 - 3 = 7.
        Assert.Equal(7, User.GetResource(RESOURCE_TYPE.GOLD));

        Wiretap.TakePaths();
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));
        // A single request with the other program's signature shows that the failed save had
        // already taken over the server's state.
        Assert.Equal(between.Signature, Wire.Read<PatchPlayDataRequest>(Assert.Single(Wiretap.Requests).Body)!.BeforeSignature);
        Assert.True(JsonElement.DeepEquals(UserDataManager.Instance.ToJObject(), Wait(Api.ApiClient.GetPlayerAsync())!.PlayData!.Value));
    }

    [Fact]
    public void A_patch_that_the_server_swallows_is_undone_when_its_time_is_up()
    {
        Login();
        Fail(new Fault { Path = "/api/player", Method = "PATCH", Delay = Timeout.Infinite, Cut = true });
        var limit = HttpApiClient.Limits.Strict;
        // Shortened for this one save only, and restored below so that the later requests keep
        // their normal time.
        HttpApiClient.Limits.Strict = TimeSpan.FromMilliseconds(300);

        Assert.Equal(SavePatchResultType.ApiFail, Wait(SaveAsync(() => User.AddResource(RESOURCE_TYPE.GOLD, 10, ""))));
        HttpApiClient.Limits.Strict = limit;
        // On a busy machine the request may not even have left.
        Server.Faults.Clear();
        Assert.Equal((0, false), (User.GetResource(RESOURCE_TYPE.GOLD), Api.AsynServer));
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));
    }

    [Fact]
    public void After_a_long_silence_the_server_copy_decides_before_the_next_save()
    {
        Login();
        // The server stores lastDay 2, but the game hears nothing and cannot read the copy either
        // because of the next fault. It undoes the change and stands at 0.
        Fail(new Fault { Path = "/api/player", Method = "PATCH", AfterWork = true, Cut = true });
        Fail(new Fault { Path = "/api/player/gzip", Status = 503 });
        Assert.Equal(SavePatchResultType.ApiFail, Wait(SaveAsync(() => User.lastDay = 2, () => User.lastDay = 0)));
        Assert.Equal(0, User.lastDay);
        // The copy is still out of reach, so the next save is turned away as BlockedOthers and its
        // change does not stay.
        Fail(new Fault { Path = "/api/player/gzip", Cut = true });
        Assert.Equal(SavePatchResultType.BlockedOthers, Wait(SaveAsync(() => User.lastDay = 3)));
        Assert.Equal(0, User.lastDay);
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));
        AssertSame();
    }

    [Fact]
    public void Saves_of_one_frame_go_out_in_order_each_with_the_signature_answered_before()
    {
        Login();
        Wiretap.Requests.Clear();
        List<string?> answered = [];
        // The change runs when the save's turn comes, so the signature noted here is the one the
        // save before it was answered with.
        Task Save(int floor) => SaveAsync(() =>
        {
            answered.Add(Saves.LastSignature);
            User.TwLv = floor;
        });
        Wait(Task.WhenAll(Save(1), Save(2), Save(3)));

        var sent = Wiretap.Requests.Select(request => Wire.Read<PatchPlayDataRequest>(request.Body)!).ToList();
        Assert.Equal([65, 65, 65], sent.Select(patch => patch.DataVersion));
        Assert.Equal(answered, sent.Select(patch => patch.BeforeSignature));
        // Three signatures used and one left at the end, all different: each save moved the server
        // on.
        Assert.Distinct(answered.Append(Saves.LastSignature));
        Assert.Equal(3, UserDataManager.ReadOther(Wait(Api.ApiClient.GetPlayerAsync())!.PlayData).user.TwLv);
    }

    [Fact]
    public void Saves_keep_their_order_and_take_back_only_what_they_did()
    {
        Login();
        var gold = 100L;
        var order = new List<int>();
        // Makes a change and notes its amount together with a function that can correct it, which
        // lets the journal take back whatever an undo leaves over.
        void Grant(long amount)
        {
            gold += amount;
            SaveJournal.Note("gold", amount, change => gold += change);
        }

        Fail(new Fault { Path = "/api/player", Method = "PATCH", Code = ErrorCode.GAME_ERROR });
        // The first is refused; its own undo returns too little, and the journal evens that out. The second breaks while it is made.
        var refused = SaveAsync(() => { order.Add(1); Grant(50); }, () => Grant(-20));
        // Has no undo, so only the journal can return the 7.
        var broken = SaveAsync(() => { order.Add(2); Grant(7); throw new InvalidOperationException("bag on fire"); });
        var good = SaveAsync(() => { order.Add(3); Grant(-30); });
        // Happens outside the saves while they are under way, so no undo may touch it.
        gold += 5;
        Wait(Task.WhenAll(refused, broken, good));
        Assert.Equal([SavePatchResultType.ApiFail, SavePatchResultType.ApiFail, SavePatchResultType.Success], [refused.Result, broken.Result, good.Result]);
        // 100 + 5 - 30 = 75. The refused 50 and the broken 7 leave nothing behind.
        Assert.Equal((75, "1,2,3"), (gold, string.Join(',', order)));
    }

    [Fact]
    public void A_second_machine_takes_the_account_and_the_first_gives_way()
    {
        Login();
        Wait(SaveAsync(() => User.lastDay = 5));
        using var other = new HttpClient();
        // A refresh with the same token from another client does not push the game out, as the
        // next save shows.
        other.PostAsync(Server.Address + "/api/signin/refresh", new StringContent(Wire.Write(PlayerPrefsManager.RefreshToken))).Wait();
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));

        var credential = Dev<string>("credential", new { Provider = "google", Identity = "Crock" });
        Wait(Api.ApiClient.GoogleConnectAsync(credential, false));
        // Signing in with the linked identity is what makes this client the second machine.
        Wait(Api.InstanceApiClient.GoogleSignInAsync(credential));
        // Not awaited, because the game stops behind the prompt.
        var save = SaveAsync(() => User.lastDay = 6);
        Until(() => Question is not null);
        Assert.True(SaveBlock.Get());
        // The local save drops its updateTime along with the block on saving.
        Assert.DoesNotContain("\"updateTime\"", UserDataManager.Instance.LastSaved);
        Confirm();
        Until(() => HostApplication.IsQuitting);
    }

    /// <summary>
    /// Asks the server anew on each call, so it adds a request and can meet a planted fault. It
    /// compares lastDay only.
    /// </summary>
    private static void AssertSame() =>
        Assert.Equal(User.lastDay, UserDataManager.ReadOther(Wait(Api.ApiClient.GetPlayerAsync())!.PlayData).user.lastDay);
}
