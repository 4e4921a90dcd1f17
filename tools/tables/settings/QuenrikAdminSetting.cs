namespace Tovrin.TableTool;

/// <summary>Where new popups come from and go to, counted from the repository's root.</summary>
public sealed record QuenrikAdminSetting(string prefabTemplateFolder = "", string prefabInteractionFolder = "")
{
    public static string PrefabTemplateFolder => TableManager.Instance.admin.prefabTemplateFolder;

    public static string PrefabInteractionFolder => TableManager.Instance.admin.prefabInteractionFolder;
}
