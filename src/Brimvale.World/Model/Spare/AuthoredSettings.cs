namespace BVModels;

/// <summary>The default equipment of each career, as authors keep it.</summary>
public sealed class EquipmentSettingsScriptable
{
    public List<DefaultEquipmentSettings> DefaultEquipmentSettingsList = [];

    public DefaultEquipmentSettings? FindByCareer(CareerType careerType) =>
        DefaultEquipmentSettingsList.Find(entry => entry.CareerType == careerType);
}

public sealed class DefaultEquipmentSettings
{
    public CareerType CareerType;
    public List<EquipmentPiece> EquipmentPieces = [];
}

public record struct EquipmentPiece(int SetId, int TypeId, int InitialLevel, int InitialRank);

public sealed class TimedEventsScriptable
{
    public TimedEvents TimedEvents = new();

    public TimedEvents GetValue() => TimedEvents;
}

public sealed class TimedEvents
{
    public List<News> NewsList = [];
}

/// <summary>An announcement that holds between two points in time, in seconds.</summary>
public sealed class News
{
    public string? Id;
    public long DateStart;
    public long DateEnd;
    public string? Text;
    public string? Summary;
}
