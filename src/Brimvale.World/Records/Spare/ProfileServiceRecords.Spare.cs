namespace BVModels;

public enum EquipOpEnum : byte { Equip, Sell }
