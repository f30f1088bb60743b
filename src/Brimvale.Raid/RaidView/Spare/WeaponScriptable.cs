namespace BV;

public sealed class WeaponScriptable
{
    public string weaponName = "Weapon";
    public int weaponValue = 1;
    public MinMaxRangeInt range = new(100, 1500);
    public Rational physicalPercentage, magicalPercentage;
}
