namespace Tovrin.Tests.Framework;

public class SoundTests : GameTest
{
    private readonly List<string> _heard = [];

    public SoundTests()
    {
        AudioDevice.Heard = clip => _heard.Add(clip.Name);
        Write("coins", "coin", SOUND_TYPE.ONESHOT, 2);
        Write("meadow", "bgm_meadow", SOUND_TYPE.BGM, 0);
        Write("title", "bgm_title", SOUND_TYPE.BGM, 0);
    }

    private static void Write(string key, string clip, SOUND_TYPE type, int limit)
    {
        var row = new TableSoundData();
        row.SetData([key, "0", clip, type.ToString(), "0.5", limit.ToString()]);
        TableAccess.GetTableSound(0)!.tableDatas[key] = row;
    }

    [Fact]
    public void A_limited_effect_sounds_again_only_after_its_length()
    {
        for (var i = 0; i < 3; i++) SoundManager.OnPlay("coins");
        Assert.Equal(["coin", "coin"], _heard);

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
    public void Of_two_fades_only_the_later_ones_music_follows()
    {
        SoundManager.OnPlay("meadow");
        Assert.InRange(ResourceManager.GetSound("bgm_meadow")!.Seconds, 30, 300);
        SoundManager.OnBGMFadeOut(1, "meadow");
        Steps(30);
        SoundManager.OnBGMFadeOut(1, "title");
        Steps(50);
        Assert.Equal("bgm_meadow", SoundManager.GetBGMName());
        Steps(20);
        Assert.Equal("bgm_title", SoundManager.GetBGMName());
    }
}
