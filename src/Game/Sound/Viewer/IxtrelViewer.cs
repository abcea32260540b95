/*
 * Runs a sound test: a page of labels to play and stop, volumes for masters and categories, and a
 * second panel for snapshots. OnStart loads the three name lists from AudioManager and draws
 * everything; after that, selecting or paging moves an index and calls the matching Show method,
 * which rewrites the text from that state. The back action and the snapshot names are kept in the
 * world's SoundTestHost, so an opener can set them through static members before the screen
 * exists.
 */
using System.Globalization;
using Ixtrel;
using Orvo.Core;

/// <summary>The screen on which every label can be heard, and the volumes tried.</summary>
public sealed class IxtrelViewer : Component
{
    [At("PageInfo")]
    public Text pageInfo = null!;
    [At("MasterName")]
    public Text masterNameInfo = null!;
    [At("CategoryName")]
    public Text categoryNameInfo = null!;
    [At("SnapName")]
    public Text snapNameInfo = null!;
    [At("BasePanel")]
    public SceneObject basePanel = null!;
    [At("MixerPanel")]
    public SceneObject mixerPanel = null!;
    [At("MasterVolumeSlider")]
    public Slider masterVolumeSlider = null!;
    [At("CategoryVolumeSlider")]
    public Slider categoryVolumeSlider = null!;
    [At("MixerMoveTimeSlider")]
    public Slider snapMoveTimeSlider = null!;

    /// <summary>
    /// One caption per slot, indexed like the slot numbers of the click handlers. A larger
    /// PLAYER_MAX would also need more Slot objects in the scene and more OnClickPlay and
    /// OnClickStop methods.
    /// </summary>
    readonly Text[] _playButtonList = new Text[SoundTestList.PLAYER_MAX];
    SoundTestList _labels = new([]);
    string[] _masters = [], _categories = [];
    /// <summary>
    /// Positions in _masters, _categories and Snapshots. They are 0 for an empty list too, so the
    /// length must be checked before indexing.
    /// </summary>
    int _master, _category, _snap;

    /// <summary>Called by the back button.</summary>
    public static Action? backButtonMethod
    {
        get => World.The<SoundTestHost>().Back;
        set => World.The<SoundTestHost>().Back = value;
    }

    static string[] Snapshots => World.The<SoundTestHost>().Snapshots;

    /// <summary>Offers snapshots of the mixing desk. Without any there is no way to its panel.</summary>
    public static void SetSnapInfo(string[] name) => World.The<SoundTestHost>().Snapshots = name;

    /// <summary>
    /// The number is the slot on the current page, not a place in the whole list: on the second
    /// page slot 3 means index 1 * 5 + 3 = 8, captioned 9.
    /// </summary>
    [Callable] public void OnClickPlay0() => Play(0);
    [Callable] public void OnClickPlay1() => Play(1);
    [Callable] public void OnClickPlay2() => Play(2);
    [Callable] public void OnClickPlay3() => Play(3);
    [Callable] public void OnClickPlay4() => Play(4);

    [Callable] public void OnClickStop0() => Stop(0);
    [Callable] public void OnClickStop1() => Stop(1);
    [Callable] public void OnClickStop2() => Stop(2);
    [Callable] public void OnClickStop3() => Stop(3);
    [Callable] public void OnClickStop4() => Stop(4);
    [Callable] public void OnClickStopAll() => AudioManager.StopAll(-1);

    [Callable] public void OnClickPagePrev1() => TurnPages(-1);
    [Callable] public void OnClickPagePrev10() => TurnPages(-10);
    [Callable] public void OnClickPagePrev100() => TurnPages(-100);
    [Callable] public void OnClickPageNext1() => TurnPages(1);
    [Callable] public void OnClickPageNext10() => TurnPages(10);
    [Callable] public void OnClickPageNext100() => TurnPages(100);

    [Callable]
    public void OnClickMasterSelect()
    {
        _master = After(_master, _masters.Length);
        ShowMaster();
    }

    [Callable]
    public void OnClickCategorySelect()
    {
        _category = After(_category, _categories.Length);
        World.Log.Note("audio", $"category index:{_category}");
        ShowCategory();
    }

    [Callable]
    public void OnValueChangeMasterVolume(float value)
    {
        // The list is empty until OnStart has filled it, and stays so if there are no masters;
        // index 0 would then throw.
        if (_masters.Length == 0)
            return;
        AudioManager.SetMasterVolume(_masters[_master], value, -1);
        ShowVolume(masterNameInfo, "Master", _masters[_master], value);
    }

    [Callable]
    public void OnValueChangeCategoryVolume(float value)
    {
        if (_categories.Length == 0)
            return;
        AudioManager.SetCategoryVolume(_categories[_category], value, -1);
        ShowVolume(categoryNameInfo, "Category", _categories[_category], value);
    }

    [Callable]
    public void OnClickMoveMixerPanel() => ShowPanel(isMixer: Snapshots.Length > 0);

    [Callable]
    public void OnClickBackMixerPanel() => ShowPanel(isMixer: false);

    [Callable]
    public void OnClickSelectSnapshot()
    {
        _snap = After(_snap, Snapshots.Length);
        ShowSnapshot();
    }

    [Callable]
    public void OnClickChangeSnapshot()
    {
        if (Snapshots.Length > 0)
            AudioManager.SetSnapshot(Snapshots[_snap], snapMoveTimeSlider.value);
    }

    [Callable]
    public void OnValueChangeSnapMoveTime(float value) => ShowSnapshot();

    [Callable]
    public void OnClickMoveSelectTable() => backButtonMethod?.Invoke();

    /// <summary>
    /// Null lists become empty ones, so the other methods test only lengths. The slot texts must be
    /// found before ShowPage writes to them, and the slider needs its start value of 1 before
    /// ShowSnapshot prints it.
    /// </summary>
    protected override void OnStart()
    {
        _labels = new SoundTestList(AudioManager.GetLabelNameList() ?? []);
        _masters = AudioManager.GetMasterNameList() ?? [];
        _categories = AudioManager.GetCategoryNameList() ?? [];
        for (int i = 0; i < _playButtonList.Length; i++)
            _playButtonList[i] = Object.Find($"BasePanel/Content/Slots/Slot{i}/PlayText{i}")!.Get<Text>()!;

        ShowPanel(isMixer: false);
        ShowPage();
        ShowMaster();
        ShowCategory();
        snapMoveTimeSlider.value = 1;
        ShowSnapshot();
    }

    /// <summary>Puts back the volumes, which were only tried here: those of the player's settings, and the full ones of the categories.</summary>
    protected override void OnDestroyed()
    {
        AudioHelper.ApplyMasterVolumeFromSystemData();
        foreach (string category in _categories)
            AudioManager.SetCategoryVolume(category, 1, -1);
    }

    /// <summary>
    /// Steps through a list in a ring: of 3 entries, 0 leads to 1, 1 to 2, and 2 back to 0. A count
    /// of 0 or 1 gives 0.
    /// </summary>
    static int After(int index, int count) => index + 1 < count ? index + 1 : 0;

    /// <summary>
    /// The invariant culture keeps the decimal point the same in every locale, as in
    /// "Master:Main:0.5".
    /// </summary>
    static void ShowVolume(Text info, string kind, string name, float volume) =>
        info.Set(string.Create(CultureInfo.InvariantCulture, $"{kind}:{name}:{volume}"));

    void Play(int slot)
    {
        // An empty slot has a null label, so a click on it does nothing.
        if (_labels.LabelAt(slot) is { } label)
            AudioManager.Play(label, -1);
    }

    void Stop(int slot)
    {
        if (_labels.LabelAt(slot) is { } label)
            AudioManager.StopLabel(label, -1);
    }

    /// <summary>
    /// Negative counts go back. A jump beyond one end lands on the other and drops the remainder:
    /// with 12 labels, so 3 pages, 10 forward from the second page leads to the first, and 10 back
    /// from it to the third.
    /// </summary>
    void TurnPages(int pages)
    {
        if (pages < 0)
            _labels.Previous(-pages);
        else
            _labels.Next(pages);
        ShowPage();
    }

    void ShowPanel(bool isMixer)
    {
        basePanel.IsActive = !isMixer;
        mixerPanel.IsActive = isMixer;
    }

    void ShowPage()
    {
        for (int i = 0; i < _playButtonList.Length; i++)
            _playButtonList[i].Set(_labels.CaptionOf(i));
        pageInfo.Set(_labels.PageInfo);
    }

    void ShowMaster()
    {
        if (_masters.Length == 0)
        {
            masterNameInfo.Set("");
            return;
        }
        // The volume is read back from AudioManager, so the slider shows where the chosen master
        // stands. The text is written here as well and does not rely on the slider's change
        // handler.
        float volume = AudioManager.GetMasterVolume(_masters[_master]);
        masterVolumeSlider.value = volume;
        ShowVolume(masterNameInfo, "Master", _masters[_master], volume);
    }

    void ShowCategory()
    {
        if (_categories.Length == 0)
        {
            categoryNameInfo.Set("");
            return;
        }
        float volume = AudioManager.GetCategoryVolume(_categories[_category]);
        categoryVolumeSlider.value = volume;
        ShowVolume(categoryNameInfo, "Category", _categories[_category], volume);
    }

    void ShowSnapshot() => snapNameInfo.Set(Snapshots.Length == 0
        ? "Snapshot:none"
        : string.Create(CultureInfo.InvariantCulture, $"Snapshot:{Snapshots[_snap]}:{snapMoveTimeSlider.value}sec"));

    /// <summary>The things that the opener of the screen sets beforehand.</summary>
    sealed class SoundTestHost
    {
        public Action? Back { get; set; }
        public string[] Snapshots { get; set; } = [];
    }
}
