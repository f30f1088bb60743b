using KYR.Online.DAT;

namespace BV;

/// <summary>
/// The player's named values and play time. The whole record goes to the server when it has changed, every 2 s at most.
/// What is written before the download is lost.
/// </summary>
public sealed partial class UserDataController : Singleton<UserDataController>
{
    const string SessionIdxKey = "SessionIdx";
    const float UploadInterval = 2;

    UserDataDTO? currentUserData;
    Routine? myUpdateCoroutine;
    bool dirty;

    /// <summary>More than the play time has changed.</summary>
    bool hasNewValues;

    public bool IsReady => currentUserData is not null;

    /// <summary>Seconds of play, over all runs of the game.</summary>
    public int AccumulatedActiveSessionTime
    {
        get => currentUserData?.AccumulatedActiveSessionTime ?? 0;
        set
        {
            currentUserData?.AccumulatedActiveSessionTime = value;
            dirty = true;
        }
    }

    /// <summary>Runs from the download on.</summary>
    public ActiveSessionTime SessionTime { get; } = new();

    /// <summary>How often the game has been played with a hero, this time included.</summary>
    public int SessionIdx => GetInt(SessionIdxKey, 0);

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    MultitypeDictionary multitypeDictionary => new(currentUserData?.KeyValues ?? []);

    public bool ContainsKey(string key) => multitypeDictionary.ContainsKey(key);
    public int GetInt(string key, int defaultValue) => multitypeDictionary.GetInt(key, defaultValue);

    public void SetInt(string key, int value) => SetString(key, value.ToString());

    public void SetString(string key, string? value)
    {
        dirty = true;
        hasNewValues = true;
        multitypeDictionary.SetString(key, value);
    }

    /// <summary>Starts the uploads, or starts them again. A disconnection ends them.</summary>
    public void Initialize()
    {
        Online.RemoveListenerToOnDisconnected(OnDisconnected);
        Online.AddListenerToOnDisconnected(OnDisconnected);
        this.StopAndStartCoroutine(ref myUpdateCoroutine, MyUpdate());
    }

    /// <summary>A failed job leaves the record as it was. A read that the server fails brings none, and the uploads rest.</summary>
    public IEnumerator DownloadFromServer()
    {
        if (dirty) yield return UploadToServer();
        var download = Job.Jobifier!.CreateSeqJob(() => Online.UserData.Refresh(Online.GetUserId()!));
        yield return download.WaitUntilFinished();
        if (download.IsFailed) CoreDebug.LogError("UserDataController.Download UserData failed. Aborting");
        else if ((currentUserData = download.Result) is null) CoreDebug.LogError("UserDataController.NULL userdata. Aborting");
        else EngineLog.Info("[↓] UserDataController.currentUserData.KeyValues: ".InBold() + GameJson.Write(currentUserData.KeyValues));
    }

    public IEnumerator UploadToServer()
    {
        if (currentUserData is not { } record) yield break;
        // Before the record is sent: what is written meanwhile is for the next upload.
        dirty = false;
        var onlyPlayTime = !hasNewValues;
        hasNewValues = false;
        var upload = Job.Jobifier!.CreateSeqJob(() => Online.UserData.SetUserData(record, onlyPlayTime));
        try
        {
            yield return upload.WaitUntilFinished();
            if (upload.IsFailed) CoreDebug.LogError("UserDataController.Upload SetUserData failed. Aborting");
        }
        finally
        {
            // Offline the answer is always false, and the record is kept all the same.
            if (!upload.Result && !OnlineServicesInterface.OfflineMode)
            {
                dirty = true;
                hasNewValues |= !onlyPlayTime;
            }
        }
    }

    protected override void Step()
    {
        if (!IsReady) return;
        if (!SessionTime.HasBeenStarted)
        {
            EngineLog.Info($"AccumulatedActiveSessionTime:{AccumulatedActiveSessionTime}".InBold().InRed());
            SessionTime.Start(AccumulatedActiveSessionTime);
        }
        var time = SessionTime.GetAccumulatedTime();
        if (time != AccumulatedActiveSessionTime) AccumulatedActiveSessionTime = time;

        if (RunState.SessionIsCounted || !BVCharacterController.Exists || !BVCharacterController.Instance.CharacterLoaded) return;
        RunState.SessionIsCounted = true;
        SetInt(SessionIdxKey, SessionIdx + 1);
    }

    protected override void OnPause(bool paused) => SessionTime.Pause(paused);

    protected override void OnQuit()
    {
        if (OnlineServicesInterface.OfflineMode && currentUserData is { } record) _ = Online.UserData.SetUserData(record);
    }

    IEnumerator MyUpdate()
    {
        for (var interval = Wait.Every(UploadInterval); ;)
        {
            // A restart has closed the connection before it takes this object away.
            while (!IsReady || !Online.Initialised) yield return null;
            if (dirty) yield return UploadToServer();
            yield return interval;
        }
    }

    void OnDisconnected(Disconnection disconnection) => this.DestroyCoroutine(ref myUpdateCoroutine);
}
