/*
 * Plays one account across two machines through the real screens: link it, wipe the local data,
 * sign in at the title, then check that the game, a coupon's mail and later saves all arrive.
 * Restart carries the switch, with one callback between the runs and one while the new run loads.
 */
using Tovrin.Protocol;

namespace Tovrin.Tests;

public class SecondMachineTests : PlayTest
{
    [Fact]
    public void Who_signs_in_at_the_title_finds_the_game_gets_mail_and_is_saved()
    {
        StartInWorld(() => User.TwLv = 7);
        APIManager.Instance.GoogleConnect(_ => { }, UILoginPopupParam.SettingsKey);
        Sign().OnClickCreate();
        Until(() => User.ggLogin && Screen.CurPopup is null, "the account is linked");

        // The same folder, emptied, is as good as another machine. Meanwhile the server opens a coupon.
        var asked = false;
        Restart(between: () =>
        {
            var version = new VersionConfiguration { HotfixCoupons = [new() { CouponName = "SOCKS", ExpireTime = int.MaxValue }] };
            File.WriteAllText(Path.Combine(DataFolder.Path, "..", "server", "assets", "DN", "version.json"), Wire.Write(version));
            // The server's folder lies beside this one, so the account and the coupon outlive the
            // deletion.
            Directory.Delete(DataFolder.Path, recursive: true);
        }, whileLoading: () =>
        {
            (Screen.CurPopup?.OwnerView as UITermsPopupView)?.OnClickAccept(true);
            // The callback runs repeatedly during loading; the flag keeps the sign-in to a single
            // time, once the title's world is running.
            if (asked || Screen is not UIWorldRunState) return;
            asked = true;
            Play(3);
            UIManager.Instance.Title!.OnClickLogin();
            ((UILoginPopupView)Screen.CurPopup!.OwnerView!).OnClickGoogle();
            Sign().OnClickSignIn();
        });

        Assert.Equal(7, User.TwLv);
        Until(() => UserDataManager.UserInventory.MailDatas.Exists(mail => mail.Title == "LocalizeCouponTitle000000"), "the coupon's mail has come");
        User.TwLv = 8;
        Until(() => UserDataAPIManager.Instance.LastPlayData!.Value.GetProperty("user").GetProperty("TwLv").GetInt32() == 8, "the server has the change", 320);
    }

    /// <summary>Fills in the guest book by keyboard.</summary>
    private UILocalAccountPopupView Sign()
    {
        // The popup needs time to open before keys reach it.
        Play(0.5);
        Hand.Type("Crock");
        Hand.Tap(Key.Tab);
        Hand.Type("still warm");
        Until(() => Hand.IsIdle, "all is typed");
        return Popup<UILocalAccountPopupState>()!.View!;
    }
}
