namespace Tovrin;

/// <summary>How a shop product is paid.</summary>
public enum CURRENCY_TYPE
{
    FREE, ADS, DIA, CASH, RED_DMS, PUB_MILEAGE, RAID, CHARM_MILEAGE,
}
