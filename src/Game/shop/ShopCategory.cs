/*
 * These numbers are compared with the category column of the table's rows, as when ProductEffects
 * subtracts the price of a row in category 20, so they must match the table.
 */
namespace Tovrin;

/// <summary>The categories of table Shop that the shop itself tells apart.</summary>
public static class ShopCategory
{
    public const int Packages = 0;
    public const int Gleams = 1;
    public const int Gold = 2;
    public const int Stores = 3;
    public const int Maps = 4;
    public const int DimensionStones = 6;
    public const int Tickets = 7;
    public const int Level = 10;
    public const int Hero = 11;
    public const int Building = 12;
    public const int Steps = 13;
    public const int Benefit = 20;
    public const int AdTickets = 26;
    public const int Office = 32;
}
