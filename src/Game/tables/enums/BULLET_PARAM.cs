/*
 * Numbers follow the order of declaration from 0, so inserting a member renumbers those behind it.
 */
namespace Tovrin;

/// <summary>Kinds of bullet parameter.</summary>
public enum BULLET_PARAM
{
    PIERCE_RATE, PIERCE_DECREASE, CHAIN_COUNT, CHAIN_DIST, REMAIN_TIME, ATTACH, TARGET, PIERCE_ACTION,
    DIRECTION, IGNORE_TARGET,
}
