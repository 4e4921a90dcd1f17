/*
 * Drives SoundManager and checks what would be audible, through two kinds of evidence. The
 * constructor fills the sound table with six rows and lets AudioDevice.Heard append each reported
 * sound, with its real time, to _heard. A test then requests sounds, moves the game on with Steps,
 * and reads either _heard or the state of the channel that holds a clip. Sixty steps make one
 * second of play, so step counts can be read as times for fades, ducking and resumed music.
 */
namespace Tovrin.Tests.Framework;

public class SoundTests : GameTest
{
    /// <summary>
    /// Kept in the order of hearing; real time is stored beside each sound so that gaps can be
    /// measured even when game time stands still.
    /// </summary>
    private readonly List<(HeardSound Sound, double At)> _heard = [];

    public SoundTests()
    {
        AudioDevice.Heard = sound => _heard.Add((sound, Clock.RealTime));
        Write("coins", "coin", SOUND_TYPE.ONESHOT, 2);
        Write("blow", "hit_hard", SOUND_TYPE.ONESHOT, 0, SOUND_ROLE.BLOW);
        Write("signal", "quest_done", SOUND_TYPE.ONESHOT, 0, SOUND_ROLE.SIGNAL);
        Write("meadow", "bgm_meadow", SOUND_TYPE.BGM, 0);
        Write("title", "bgm_title", SOUND_TYPE.BGM, 0);
        Write("boss", "bgm_boss", SOUND_TYPE.BGM, 0);
    }

    /// <summary>
    /// Every row gets the volume 0.5, which is why later checks expect 0.5 as the full level. A
    /// limit of 0 does not hold sounds back: five blows in a row are played.
    /// </summary>
    private static void Write(string key, string clip, SOUND_TYPE type, int limit, SOUND_ROLE role = SOUND_ROLE.PLAIN)
    {
        var row = new TableSoundData();
        row.SetData([key, "0", clip, type.ToString(), "0.5", limit.ToString(), role.ToString(), "0"]);
        TableAccess.GetTableSound(0)!.tableDatas[key] = row;
    }

    /// <summary>
    /// A clip must already sit on a channel below the SoundManager object, otherwise First throws;
    /// call it only after the tune has been requested.
    /// </summary>
    private static AudioChannel ChannelOf(string clip) =>
        SoundManager.Instance.Object.GetAllBelow<AudioChannel>().First(channel => channel.Clip?.Name == clip);

    [Fact]
    public void A_limited_effect_sounds_again_only_after_its_length()
    {
        // The limit is 2, so of three requests made at once the third is dropped, and the second
        // is heard 0.06 to 0.09 seconds after the first instead of on top of it.
        for (var i = 0; i < 3; i++) SoundManager.OnPlay("coins");
        Steps(10);
        Assert.Equal(2, _heard.Count);
        Assert.InRange(_heard[1].At - _heard[0].At, 0.06, 0.09);

        // With game time stopped, the places of the limited effect must still become free, so its
        // length has to count in real time. The cast cuts off a fraction of a step, and the two
        // extra steps make up for it.
        Clock.Scale = 0;
        Steps((int)(ResourceManager.GetSound("coin")!.Seconds * 60) + 2);
        SoundManager.OnPlay("coins");
        Assert.Equal(3, _heard.Count);

        SoundManager.OnSetSleepMode(true);
        SoundManager.OnPlay("coins");
        SoundManager.OnPlay("nothing");
        Assert.Equal(3, _heard.Count);
    }

    [Fact]
    public void No_two_blows_are_alike_and_everything_makes_room_for_a_signal()
    {
        SoundManager.OnPlay("meadow");
        for (var i = 0; i < 5; i++) SoundManager.OnPlay("blow");
        Steps(30);
        Assert.Equal(5, _heard.Select(static heard => heard.Sound.Pitch).Distinct().Count());
        Assert.Equal(3, _heard.Select(static heard => heard.Sound.Clip).Distinct().Count());

        SoundManager.OnPlay("signal");
        SoundManager.OnPlay("coins");
        Steps(20);
        // While a signal sounds, others drop to 0.4 of their level: 0.5 becomes 0.2 for the music
        // already running and for the coins begun afterwards. After 60 more steps the music is
        // back at 0.5.
        Assert.Equal((0.2f, 0.2f), (ChannelOf("bgm_meadow").Volume, _heard[^1].Sound.Volume));
        Steps(60);
        Assert.Equal(0.5f, ChannelOf("bgm_meadow").Volume);
    }

    [Fact]
    public void Music_goes_on_where_it_was_left()
    {
        SoundManager.OnPlay("meadow");
        Steps(60);
        // Asking for the tune that is already playing must not restart it, so one second before
        // and one after add up to 2.
        SoundManager.OnPlay("meadow");
        Steps(60);
        Assert.Equal(2, ChannelOf("bgm_meadow").Played, 0.1);

        SoundManager.OnPlay("boss");
        SoundManager.OnPlay("title");
        Assert.Equal("bgm_title", SoundManager.GetBGMName());
        // The tune that is replaced plays on while it fades, and only within the next 60 steps do
        // it and the briefly chosen boss tune stop.
        Assert.True(ChannelOf("bgm_meadow").IsPlaying);
        Steps(60);
        Assert.False(ChannelOf("bgm_meadow").IsPlaying || ChannelOf("bgm_boss").IsPlaying);

        SoundManager.OnPlay("meadow");
        Steps(60);
        SoundManager.OnStopBGM();
        Steps(60);
        SoundManager.OnPlay("meadow");
        Steps(60);
        // The tune had played 2 seconds, and two further stretches of one second make 4. The other
        // 0.6 fits the two times it ran on while fading out.
        Assert.Equal(4.6, ChannelOf("bgm_meadow").Played, 0.1);
        Assert.Equal((0.5f, false), (ChannelOf("bgm_meadow").Volume, ChannelOf("bgm_title").IsPlaying));
    }

    [Fact]
    public void What_a_hurried_show_passes_over_is_no_music_heard_and_what_it_starts_is()
    {
        var hand = Hand.Take();
        // Whoever catches touches has the input read.
        Touches.World = null;
        SoundManager.OnPlay("meadow");
        Steps(60);
        using (Shows.Begin())
        {
            // The change of music is due after 15 seconds, but the click comes after a third of a
            // second, so the request is reached only by hurrying.
            Tween.Wait(15, static () => SoundManager.OnPlay("title"));
            Steps(20);
            hand.Click(default(Vector2));
            Steps(60);
        }
        Assert.True(Clock.Time > Clock.RealTime + 10);
        var title = ChannelOf("bgm_title");
        Assert.Equal((true, 0.5f), (title.IsPlaying, title.Volume));
        // Only about 2.3 real seconds pass, though game time leaps ahead by more than 10. The two
        // tunes together may have played no longer than real time; the tolerance leaves room for
        // their overlap.
        Assert.Equal(Clock.RealTime, ChannelOf("bgm_meadow").Played + title.Played, 0.4);
    }

    [Fact]
    public void A_tune_goes_round_until_it_is_replaced()
    {
        SoundManager.OnPlay("boss");
        Steps((int)(3 * ResourceManager.GetSound("bgm_boss")!.Seconds * 60));
        Assert.Equal((true, 0.5f), (ChannelOf("bgm_boss").IsPlaying, ChannelOf("bgm_boss").Volume));
    }

    [Fact]
    public void A_running_fade_does_not_replace_what_was_asked_for_since()
    {
        SoundManager.OnPlay("meadow");
        SoundManager.OnBGMFadeOut(1, "title");
        Steps(30);
        // Asked for halfway through the fade, the tune must outlive the fade's end, which falls
        // within the next 120 steps, and regain its full volume.
        SoundManager.OnPlay("meadow");
        Steps(120);
        Assert.Equal("bgm_meadow", SoundManager.GetBGMName());
        Assert.Equal(0.5f, ChannelOf("bgm_meadow").Volume);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_theme_follows_the_switch_that_this_device_keeps(bool isOn)
    {
        SampleGame.NewPlayer();
        UserDataManager.UserOption.IsBGM = isOn;
        SoundManager.UpdateSoundMute();
        // The mute is set before the reset and read after it, so the choice has to survive. The
        // theme's name is expected in both cases, because muting does not stop it from being
        // chosen.
        Holders.Reset();
        AudioClip.Teach();
        SoundManager.PlayTheme();
        Assert.Equal(("bgm_title", !isOn), (SoundManager.GetBGMName(), SoundManager.IsBGMMute()));
    }

    /// <summary>
    /// Ten seconds after its start the theme still holds back the town's music, after thirteen it
    /// has given way, and after twenty the town's music is current at once.
    /// </summary>
    [Theory]
    [InlineData(2, 8, "bgm_title")]
    [InlineData(2, 11, "bgm_meadow")]
    [InlineData(20, 0, "bgm_meadow")]
    public void The_theme_sings_its_first_phrase_to_the_end(int atTitle, int inTown, string heard)
    {
        SoundManager.PlayTheme();
        Steps(atTitle * 60);
        SoundManager.PlayWorld("meadow");
        Steps(inTown * 60);
        Assert.Equal(heard, SoundManager.GetBGMName());
    }

    [Fact]
    public void Of_two_fades_only_the_later_ones_music_follows()
    {
        SoundManager.OnPlay("meadow");
        Assert.InRange(ResourceManager.GetSound("bgm_meadow")!.Seconds, 30, 300);
        SoundManager.OnBGMFadeOut(1, "meadow");
        Steps(30);
        SoundManager.OnBGMFadeOut(1, "title");
        // The first fade would end at step 60 and the second at step 90. Step 80 lies between them
        // and step 100 behind both, so the change is tied to the later fade.
        Steps(50);
        Assert.Equal("bgm_meadow", SoundManager.GetBGMName());
        Steps(20);
        Assert.Equal("bgm_title", SoundManager.GetBGMName());
    }
}
