namespace Orvo.Controllers.Slidable;

using Orvo.Chats;

/// <summary>Shows the list of messages: the oldest at the top, and the newest in view when it comes.</summary>
public partial class SlidableChatWindow
{
    /// <summary>The seconds for which the list keeps to its end, since new rows need a few steps to get their heights.</summary>
    const float Settling = 0.3f;

    /// <summary>The most rows: more than a reading ever asks for, whatever a server sends.</summary>
    const int MostRows = 1000;

    /// <summary>The distance from the end below which the player is looking at the newest message.</summary>
    const float AtNewest = 0.01f;

    /// <summary>The seconds between two looks at which rows are in view.</summary>
    public float drawSensivity = 0.2f;

    /// <summary>The seconds that the list takes to its end, about.</summary>
    public float timeScrollToBottomWhenNewMessagesWereReceived = 0.5f;

    public Scroll scroll = null!;

    public Template row = null!;

    readonly List<ControllerChatElement> _elements = [];
    readonly Stack<ControllerChatElement> _pool = [];
    ulong _lastChatID;
    double _prevDrawTime;
    float _prevViewHeight;
    bool _wasAtNewest;
    Routine? _scrollWorker;

    /// <summary>The distance from the newest message: 1 at the top, 0 at the end, also when there is nothing to scroll.</summary>
    float DistanceToNewest => scroll.content.Box!.Height > scroll.Object.Box!.Height ? scroll.Position : 0;

    public void ClearMessages()
    {
        _lastChatID = 0;
        Flush();
    }

    void Receive(SortedDictionary<ulong, Chat> chats)
    {
        // Players who don't see what they have just written take it for lost.
        if (UseFilter && chats.Any(chat => chat.Key > _lastChatID && chat.Value.IsMine && chat.Value.SubmitType != Filter))
            filterSelector.Get<Toggle>()!.isOn = false;
        int count = UpdateMessages(chats);
        if (IsRunning)
            ScrollToNewest(atOnce: false);
        else if (count > 0)
            SlidableFooter.ChatButton?.Notification = true;
        spinner.IsActive = _enableSpinner = false;
    }

    void ShowCached()
    {
        if (ChatManager.CachedMessages is { } chats)
            UpdateMessages(chats);
        ShowTitle();
        if (IsRunning)
            ScrollToNewest(atOnce: true);
    }

    /// <returns>The number of messages that are new.</returns>
    int UpdateMessages(SortedDictionary<ulong, Chat> chats)
    {
        Flush();
        int count = 0;
        foreach (var (id, chat) in chats.TakeLast(MostRows))
        {
            if (UseFilter && chat.SubmitType != Filter)
                continue;
            var element = _pool.Count > 0 ? _pool.Pop() : row.Copy(scroll.content).Get<ControllerChatElement>()!;
            element.Object.IsActive = true;
            element.Object.Name = $"{id}";
            element.Object.Index = int.MaxValue;
            element.Chat = chat;
            _elements.Add(element);
            if (id > _lastChatID)
                count++;
        }

        _lastChatID = SystemData.LastLegionChatID;
        return count;
    }

    void Flush()
    {
        foreach (var element in _elements)
        {
            element.Object.IsActive = false;
            _pool.Push(element);
        }

        _elements.Clear();
    }

    void ScrollToNewest(bool atOnce)
    {
        atOnce |= DistanceToNewest < AtNewest;
        if (atOnce && !scroll.IsSteered)
            JumpToNewest(); // the routine begins with the next step
        _scrollWorker?.Stop();
        _scrollWorker = StartRoutine(ScrollDown(atOnce));
    }

    IEnumerator<Wait> ScrollDown(bool atOnce)
    {
        float speed = 0;
        for (float rest = 0; rest < Settling; rest += Clock.RealDelta)
        {
            yield return Wait.Step;
            if (scroll.IsSteered)
                yield break;
            float position = DistanceToNewest;
            if (position > 0.001f)
                rest = 0;
            if (atOnce)
                JumpToNewest();
            else
                scroll.Position = Smooth.Towards(position, 0, ref speed, timeScrollToBottomWhenNewMessagesWereReceived, Clock.RealDelta);
        }
    }

    void JumpToNewest()
    {
        scroll.content.Get<Column>()!.Arrange(); // else older messages would be seen until the next step
        scroll.Position = 0;
    }

    /// <summary>Keeps the newest message in view when the list gets lower, which would hide what the player is reading.</summary>
    void KeepNewestInView()
    {
        float height = scroll.Object.Box!.Height;
        if (height == _prevViewHeight)
            _wasAtNewest = DistanceToNewest < AtNewest;
        else if (_wasAtNewest)
            ScrollToNewest(atOnce: true);
        _prevViewHeight = height;
    }

    void ShowRowsInView()
    {
        if (Clock.RealTime - _prevDrawTime < drawSensivity)
            return;
        _prevDrawTime = Clock.RealTime;
        var view = Object.Box!;
        var toWindow = Object.Matrix.Inverse();
        foreach (var element in _elements)
        {
            var box = element.RectTransform;
            float middle = Vector3.Transform(element.Object.Position, toWindow).Y + (box.Min.Y + box.Max.Y) / 2, half = box.Height / 2;
            if (middle + half >= view.Min.Y && middle - half <= view.Max.Y)
                element.Show();
            else if (State == StateType.Opened) // else the window would rise without them the next time
                element.HideImmediately();
        }
    }
}
