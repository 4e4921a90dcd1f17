namespace Tovrin;

public enum eRootType { AssetQuenrik, Quenrik }

public enum eLibraryType { DB, Art, Template }

/// <summary>The fixed texts of sheets, and the names of the framework's folders.</summary>
public static class Reference
{
    public const string PATH_ASSET = "Assets/", PATH_QUENRIK = "Quenrik/", PATH_ASSET_QUENRIK = PATH_ASSET + PATH_QUENRIK;
    public const string PATH_DB = "DB/", PATH_ART = "Art/", PATH_TEMPLATE = "Template/";
    public const string PATH_PREFAB = "Prefab/", PATH_RESOURCES = "Resources/", PATH_RESOURCE_DATA = "ResourceData/", PATH_MANAGER = "Manager/";

    /// <summary>Marks a row, or above the marker rows a column, that is not read.</summary>
    public const string IgnoreToken = "DB_IGNORE";

    /// <summary>A sheet with one of them in its name is no table.</summary>
    public const string SheetIgnoreToken = "&", SheetIgnoreToken2 = "IGNORE_";

    public const string FieldNameToken = "DB_FIELD_NAMES", FieldTypeToken = "DB_FIELD_TYPES";
    public const string ENUM_PREFIX = "enum_", LIST_PREFIX = "list_", LIST2D_PREFIX = "list2d_";

    public static string GetPath(eRootType rootType) => rootType switch { eRootType.AssetQuenrik => PATH_ASSET_QUENRIK, eRootType.Quenrik => PATH_QUENRIK, _ => "" };

    public static string GetPath(eLibraryType libraryType) =>
        libraryType switch { eLibraryType.DB => PATH_DB, eLibraryType.Art => PATH_ART, eLibraryType.Template => PATH_TEMPLATE, _ => "" };

    public static string GetPath(eRootType rootType, eLibraryType libraryType, string path = "") => GetPath(rootType) + GetPath(libraryType) + path;
}
