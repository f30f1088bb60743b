namespace BVModels;

public sealed partial record UserResourceInfo
{
    public int GetQuantity() => Quantity;
    public void AddAmount(int amount, DateTime date) => SetQuantity(Quantity + amount, date);
}
