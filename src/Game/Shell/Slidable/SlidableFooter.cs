namespace Orvo.Controllers.Slidable;

using Orvo.Apps;
using Orvo.Chats;
using Orvo.Controllers.ButtonSetting;

/// <summary>The footer. While the chat is open, the player writes to his guild there.</summary>
public sealed class SlidableFooter : SlidableHeaderAndFooter
{
    const int ChatIndex = 3;

    /// <summary>A field to type in the row itself, which stays hidden: the one that <see cref="InputPlugin"/> opens has the whole width.</summary>
    public InputField inputAndSubmit = null!;

    /// <summary>The button that opens the text field.</summary>
    public Button inputAndSubmitForAndroid = null!;

    public Button buttonShowFixedPhrasesDialog = null!;

    /// <summary>The switch with which executives mark a message as important.</summary>
    public Toggle toggleAsImportant = null!;

    // What the row says before there is a text.
    public Text textNormal = null!, textImportant = null!, textNonMember = null!;

    /// <summary>The words that were typed and not sent, so that they are not taken for lost.</summary>
    public Text textDraft = null!;

    public Template fixedPhrasesDialog = null!;

    // Both take turns in the same place.
    public SceneObject menus = null!, chatRow = null!;

    InputPlugin? _input;
    bool _prevChatState = true, _isSendingMessage;

    /// <summary>The words that the player has typed and not sent.</summary>
    string _inputBuffer = "";

    /// <summary>The button that tells of new messages and of a lost connection.</summary>
    public static ButtonSettingBase? ChatButton => Controller.Footer is { ButtonSettings: { Count: > ChatIndex } buttons } ? buttons[ChatIndex] : null;

    Control[] Controls => [inputAndSubmit, inputAndSubmitForAndroid, toggleAsImportant, buttonShowFixedPhrasesDialog];

    public override void Open()
    {
        base.Open();
        Enable(true);
    }

    public override void OpenImmediately()
    {
        base.OpenImmediately();
        Enable(true);
    }

    public override void Close()
    {
        base.Close();
        Enable(false);
    }

    public override void CloseImmediately()
    {
        base.CloseImmediately();
        Enable(false);
    }

    [Callable]
    public void ShowChatRow(bool isChatOpen)
    {
        menus.IsActive = !isChatOpen;
        chatRow.IsActive = isChatOpen;
        if (!isChatOpen)
            _input.Live?.Cancel();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        inputAndSubmit.Object.IsActive = false;
        inputAndSubmitForAndroid.onClick.Add(AskForText);
        buttonShowFixedPhrasesDialog.onClick.Add(() => FixedPhrasesDialog.Create(fixedPhrasesDialog)?.Show());
        toggleAsImportant.isOn = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        bool isMember = ChatManager.IsLegionMember, isStopped = ChatManager.ShouldStopCheck;
        if (isMember && isStopped != _prevChatState)
            ButtonSettings[ChatIndex].Warning = isStopped;
        _prevChatState = isStopped;

        bool canSend = isMember && !_isSendingMessage;
        if (inputAndSubmitForAndroid.interactable != canSend)
            inputAndSubmitForAndroid.interactable = buttonShowFixedPhrasesDialog.interactable = canSend;
        bool isExecutive = isMember && ChatManager.IsExecutiveUser;
        toggleAsImportant.Object.IsActive = isExecutive;
        if (!isExecutive)
            toggleAsImportant.isOn = false;
        textDraft.text = isMember ? _inputBuffer : "";
        bool showsHint = isMember && _inputBuffer.Length == 0;
        textNormal.Object.IsActive = showsHint && !toggleAsImportant.isOn;
        textImportant.Object.IsActive = showsHint && toggleAsImportant.isOn;
        textNonMember.Object.IsActive = !isMember;
    }

    void Enable(bool isEnabled)
    {
        foreach (var control in Controls)
            control.enabled = isEnabled;
    }

    void AskForText()
    {
        _input = new SceneObject("Input").Add<InputPlugin>();
        _input.Create(_inputBuffer, inputType: 0, autoCorrect: true, multiline: false, password: false, hint: "");
        _input.OnSubmit += Send;
        _input.OnCancelled += text => _inputBuffer = text;
    }

    /// <summary>Sends a message. Its text is kept until the server has it.</summary>
    void Send(string text)
    {
        if (text.Length == 0)
            return;
        _inputBuffer = text;
        _isSendingMessage = true;
        if (!ChatManager.Write(text, toggleAsImportant.isOn ? SubmitType.Important : SubmitType.Normal, InputType.Normal, OnDone))
            OnDone(succeeded: false, error: "");
    }

    void OnDone(bool succeeded, string error)
    {
        _isSendingMessage = false;
        if (!succeeded)
        {
            ChatError.Show(error);
            return;
        }

        // Whoever has written one line writes the next, unless he has turned to something else meanwhile.
        _inputBuffer = "";
        if (this.Exists && chatRow.IsOn && inputAndSubmitForAndroid.enabled && ChatManager.IsLegionMember && Controller.GetTopDialog() == null)
            AskForText();
    }
}
