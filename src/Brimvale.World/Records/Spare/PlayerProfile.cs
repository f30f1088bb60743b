namespace BVModels;

public sealed class PlayerProfile;
