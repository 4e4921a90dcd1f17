/*
 * Moves a whole game between roots and text by pairing parts under the same key; text that is read
 * becomes a second root first, which Import then hands over part by part.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A root on its own, for tools. The game loads and saves through <see cref="UserDataManager"/>, which knows when that is safe.</summary>
public partial class UserDatas
{
    private readonly LocalSave local = new();

    public void Copy(IDictionary other)
    {
        foreach (var (key, part) in datas) part.Copy(other[key] as IUserData);
    }

    public void Import(IDictionary other)
    {
        // Only parts registered here are visited, so ToDatas must have run before. A key that the
        // other lacks gives null, which UserDataBase.Import answers with InitData.
        foreach (var (key, part) in datas) part.Import(other[key] as IUserData);
    }

    public void Copy(UserDatas other)
    {
        other.ToDatas();
        Copy(other.datas);
    }

    public void Import(UserDatas other)
    {
        // Throws if the other root lacks a needed part, before this one changes.
        other.ToDatas();
        Import(other.datas);
    }

    public string ToJson() => JsonConvertHelper.SerializeObject(this);

    public void FromJson(string json) => Import(JsonConvertHelper.DeserializeObject<UserDatas>(json) ?? throw new InvalidDataException("The text holds no game."));

    public void Open()
    {
        if (local.Open(FILE_NAME, FILE_VERSION, isEncryption: false)) Load();
        else CreateDatas();
    }

    public void Load() => FromJson(LocalSave.LoadData(local.fullPath));

    public void Save() => local.Save(this);
}
