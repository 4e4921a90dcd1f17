namespace Tovrin;

/// <summary>Facts of this device and this start.</summary>
public class ExampleUserSystem : ExampleUserDataBase
{
    public SerializeDateTime startTime;
    public int version;
    public SystemLanguage systemLanguage;

    public static SystemLanguage GetSystemLanguage() =>
        SystemLanguages.OfDevice is var language and not (SystemLanguage.Chinese or SystemLanguage.ChineseSimplified) && Enum.IsDefined(language)
            ? language
            : SystemLanguage.English;

    public override void InitData() => (startTime, version, systemLanguage) = (SampleClock.Now, 0, GetSystemLanguage());

    /// <summary>Nothing comes over from another save: its facts were those of another start.</summary>
    public override void Copy(IUserData? other) => As<ExampleUserSystem>(other);
}
