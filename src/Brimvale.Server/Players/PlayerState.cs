using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Server.Players;

/// <summary>
/// All that is stored of one player. Stored under these names: add members freely, but never rename one. A date that is compared with now
/// belongs in <see cref="PlayerRules.SetDatesRight"/>, too.
/// </summary>
public sealed class PlayerState
{
    /// <summary>Null until the hero is made, and after it was deleted.</summary>
    public Profile? Profile;

    /// <summary>Apart from the profile, because it may be chosen before there is one.</summary>
    public CharacterBodyCusto? Body;

    public UserDataDTO? UserData;

    /// <summary>Names by user id. They outlive a hero, as all that follows does.</summary>
    public Dictionary<string, string> Friends = [];

    /// <summary>Those that he has received, oldest first.</summary>
    public OrderedDictionary<string, string> Invitations = [];

    /// <summary>Whom he has refused of late, oldest first, and when in seconds.</summary>
    public OrderedDictionary<string, long> Refused = [];

    public bool RefusesInvitations;

    /// <summary>Null: he is in no raid.</summary>
    public RaidTicket? Ticket;

    /// <summary>
    /// The store's transactions that have been honoured. They outlast the profile, or a new hero could hand them in again.
    /// </summary>
    public HashSet<string> Receipts = [];
}

public sealed class Profile
{
    public string Id = "";
    public Character Hero = new();
    public EquipmentStateStoreDTO Equipment = new();
    public EquipmentsWornDTO Worn = new();
    public ShardsCollectionDTO Shards = new();
    public GeneratorStateStoreDTO Generators = new();
    public UserResourceInfo FarmedKeys = new();

    /// <summary>By ladder; each counts on the day of its making only.</summary>
    public Dictionary<int, LadderState> DailyLadders = [];

    /// <summary>Of the offers that cannot be had again, or not yet.</summary>
    public List<ClientOfferState> OfferStates = [];

    public PlayerDailyOffers DailyDraw = new();
    public PlayerDailyRewards LoginTracks = new();
}
