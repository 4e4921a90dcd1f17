/*
 * Reports zero for each resource, so any price above zero is unaffordable.
 */
namespace Tovrin;

public partial class User
{
    public int GetResource(RESOURCE_TYPE type) => 0;
}
