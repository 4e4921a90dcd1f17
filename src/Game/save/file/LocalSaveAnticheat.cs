using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tovrin;

/// <summary>The player's save file. Its text is obscured, which keeps nobody out: it only makes clear that it isn't meant for editing.</summary>
public sealed class LocalSaveAnticheat : LocalSave
{
    /// <summary>All builds that share save files must have the same.</summary>
    private const string ENCRYPT_HASH_KEY = "417";

    private static readonly (UserDataType Kind, string Key)[] Parts =
    [
        (UserDataType.USER, nameof(UserDatas.user)), (UserDataType.HERO, nameof(UserDatas.userHero)),
        (UserDataType.BUILD, nameof(UserDatas.userBuilding)), (UserDataType.BUILD, nameof(UserDatas.userInfBuilding)),
        (UserDataType.INVENTORY, nameof(UserDatas.userInventory)), (UserDataType.SHOP, nameof(UserDatas.userShop)),
        (UserDataType.QUEST, nameof(UserDatas.userQuest)), (UserDataType.TUTORIAL, nameof(UserDatas.userTutorial)),
        (UserDataType.OPTION, nameof(UserDatas.userOption)), (UserDataType.HERO_TRAINING, nameof(UserDatas.UserHeroTraining)),
        (UserDataType.CHARM, nameof(UserDatas.userCharm)), (UserDataType.EVENT, nameof(UserDatas.userEvent)),
        (UserDataType.RAID, nameof(UserDatas.userRaid)), (UserDataType.SKIN, nameof(UserDatas.userSkin)), (UserDataType.ABYSS, nameof(UserDatas.userAbyss)),
    ];

    private readonly JsonObject jObject = [];

    /// <summary>
    /// Saves the named parts anew, one in each frame. The game doesn't use it: parts from different frames may not fit each other.
    /// </summary>
    public async Task WaitSaveEncrypt(UserDataType userDataType)
    {
        if (jObject[nameof(UserDatas.user)] is not { } profile) userDataType = UserDataType.ALL;
        else profile[nameof(User.updateTime)] = FormattableString.Invariant($"{UserDataManager.User.updateTime}");
        foreach (var (_, key) in Parts.Where(part => userDataType.HasFlag(part.Kind)))
        {
            jObject[key] = JsonObject.Create(JObjectHelper.FromObject(UserDataManager.UserData[key]));
            await Delay.NextFrame();
        }
        SaveJson(JsonSerializer.SerializeToUtf8Bytes(jObject));
    }

    protected override byte[] Obscure(byte[] text)
    {
        var other = new byte[text.Length];
        // Only ASCII changes, and it stays ASCII: the result is still a valid text.
        for (var i = 0; i < text.Length; i++) other[i] = text[i] < 0x80 ? (byte)(text[i] ^ ENCRYPT_HASH_KEY[i % ENCRYPT_HASH_KEY.Length]) : text[i];
        return other;
    }

    protected override T? ReadOlderLayout<T>(string text) where T : default => LegacyLayout.Read<T>(text);
}
