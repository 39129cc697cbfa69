/// <summary>Plays a story line by line. Each side shows one character, and the listener is dimmed.</summary>
public sealed class StoryPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>
    /// A replaced figure gets LeavingSeconds to go before its successor enters. At 60 letters per
    /// second, a line of 30 letters is typed in half a second.
    /// </summary>
    const float LeavingSeconds = .26f,
        TintSeconds = .18f,
        LettersPerSecond = 60;

    /// <summary>The figures' feet are this far above the lower edge when they stand on the box.</summary>
    const float BoxHeight = 420;

    /// <summary>The room between the figures' starting points when they stand on the box, and when they stand beside it.</summary>
    const float BoxWidth = 1080,
        BesideBoxWidth = 2574;

    /// <summary>How much larger the figures are beside the box.</summary>
    const float BesideScale = 1.3f;

    /// <summary>The height of the figures' heads, above which the vehicle stands.</summary>
    const float HeadsCover = 640;

    static readonly Color listening = new(.45f, .45f, .45f);

    public Image img_roleLeft = null!,
        img_roleRight = null!;
    public SpriteAndColorSwitch img_roleNameBg = null!;
    public Text text_roleName = null!,
        text_words = null!;
    public SceneObject img_arrow = null!;
    public ClipPlayer ani_all = null!;

    /// <summary>
    /// Clip names are built from the name, so "left" plays "ani_story_show_left" and
    /// "ani_story_exit_left". The animation must contain both clips for each side.
    /// </summary>
    sealed class Side(Image figure, string name)
    {
        public readonly Image Figure = figure;
        public readonly string Show = "ani_story_show_" + name,
            Exit = "ani_story_exit_" + name;

        /// <summary>The name key of the character on this side, or null.</summary>
        public string? Person;
    }

    Side left = null!,
        right = null!;
    StoryPanelData mStoryPanelData = null!;
    int mWordsIndex;
    /// <summary>
    /// The first flag is true only while a whole line stands on screen, the second is a click's
    /// request that DoText picks up, and the third says that the skip question has taken over the
    /// close callback.
    /// </summary>
    bool mCompleteText,
        wantsWholeLine,
        mShowSkipStoryPanel;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        mStoryPanelData = (StoryPanelData)uiData!;
        // A starting line beyond the end is drawn back to the last one: 7 in a story of 5 lines
        // becomes 4. The list must not be empty, which StartStroy checks before it opens the
        // panel.
        mWordsIndex = Math.Min(mStoryPanelData.FirstLine, mStoryPanelData.Lines.Count - 1);
        (left, right) = (new(img_roleLeft, "left"), new(img_roleRight, "right"));
        new TruckDialogueStartTAEvent { dialogueID = mStoryPanelData.storyId }.Track();
        var hall = TruckManager.InstanceZanth;
        Hold(nameof(hall.SlideVehicleAside), () => hall.SlideVehicleAside(default));
        hall.SlideVehicleAside(new(0, HeadsCover));
        StartRoutine(Begin(mStoryPanelData.delay));
        this.SendEvent(new StoryStartEvent(mStoryPanelData.storyId));
    }

    protected override void OnResize()
    {
        bool isBeside = Engine.Screen.IsWide;
        ani_all.Rect.At = new(0, isBeside ? 0 : BoxHeight);
        ani_all.Transform.LocalScale = new(isBeside ? BesideScale : 1);
        // The width is divided by the scale because scaling enlarges it again. A wide panel of
        // 1950 gives 1950 / 1.3 = 1500, which covers 1950 once scaled.
        ani_all.Rect.Width = isBeside ? Math.Min(Rect.Width, BesideBoxWidth) / BesideScale : BoxWidth;
    }

    IEnumerator Begin(float delay)
    {
        if (delay > 0)
        {
            var veil = Object.GetOrAdd<CanvasGroup>();
            Engine.Tweens.Kill(veil);
            veil.Alpha = 0;
            yield return Wait.RealSeconds(delay);
            veil.FadeTo(1, TintSeconds).Unscaled();
        }
        UIRoot.Instance.IgnoreLatePress();
        if (mWordsIndex > 0)
            Stand(mStoryPanelData.Lines[mWordsIndex - 1]); // Whoever has just spoken is listening.
        yield return RefreshShow();
    }

    IEnumerator RefreshShow()
    {
        TruckManager.InstanceZanth.Bookmark.StoryLine = mWordsIndex;
        var line = mStoryPanelData.Lines[mWordsIndex];
        var (speaker, listener) = line.IsLeft ? (left, right) : (right, left);
        string person = line.role.nameKey;
        mCompleteText = false;
        wantsWholeLine = false;
        img_arrow.SetActive(false);

        // A character who changes sides leaves the old one, so that nobody stands on both. This
        // needs no pause, since the entrance happens on the other side.
        if (listener.Person == person)
            Leave(listener);
        // Only a different character on the same side costs a pause. The same one in another mood
        // stays, and Stand merely swaps the picture.
        if (speaker.Person != null && speaker.Person != person)
        {
            Leave(speaker);
            yield return Wait.RealSeconds(LeavingSeconds);
        }
        Stand(line);
        speaker.Figure.Transform.SetLast();
        Light(speaker, Color.White);
        Light(listener, listening);
        ShowName(line);
        yield return DoText(Words(line.textKey));
    }

    /// <summary>Shows a line's speaker on his side.</summary>
    void Stand(StoryViewData line)
    {
        var side = line.IsLeft ? left : right;
        if (side.Person == null)
            Enter(side, line.role.nameKey);
        side.Figure.Sprite = Engine.Assets.Load<Sprite>(line.role.avatarPath);
        side.Figure.SetNativeSize();
    }

    void Leave(Side side)
    {
        ani_all.Stop(side.Show);
        ani_all.Play(side.Exit);
        // The side counts as empty at once, while the exit clip still plays, so that the next
        // Stand lets a figure enter.
        side.Person = null;
    }

    void Enter(Side side, string person)
    {
        ani_all.Stop(side.Exit);
        ani_all.Play(side.Show);
        side.Person = person;
        // The previous figure may have left this side dimmed, and its tint would otherwise stay on
        // the newcomer.
        side.Figure.Color = Color.White;
    }

    static void Light(Side side, Color colour)
    {
        // When lines change quickly, an unfinished tint would compete with the new one for the
        // same colour.
        Engine.Tweens.Kill(side.Figure);
        side.Figure.ColorTo(colour, TintSeconds).Unscaled();
    }

    void ShowName(StoryViewData line)
    {
        var plate = img_roleNameBg.Rect;
        plate.At = plate.At with { X = MathF.CopySign(plate.At.X, line.IsLeft ? -1 : 1) };
        img_roleNameBg.SwitchSpriteByIndex(line.role.nameColor - 1);
        text_roleName.Value = Words(line.role.nameKey);
    }

    /// <summary>Types a line letter by letter, by elapsed time so that the speed does not depend on the frame rate.</summary>
    IEnumerator DoText(string words)
    {
        text_words.Value = words;
        // The request is checked every frame, so a click ends the typing early. A text without
        // letters is complete at once.
        for (float shown = 0; shown < text_words.LetterCount && !wantsWholeLine; shown += Engine.Clock.UnscaledStep * LettersPerSecond)
        {
            text_words.ShownLetters = (int)shown;
            yield return null;
        }
        // The loop can end before the last letters were shown: with 30 letters, its final value
        // may be 29. Lifting the limit shows the rest, also after a click.
        text_words.ShownLetters = null;
        mCompleteText = true;
        img_arrow.SetActive(true);
    }

    string Words(string key) => TruckFunc.Instance.GetTruckRelatedText(mStoryPanelData.truckId, key).Text;

    /// <summary>
    /// The first click completes the line, and the next one moves on. A click during the pause for
    /// a leaving figure also counts, because RefreshShow clears the request before that pause.
    /// </summary>
    public void OnClickNext()
    {
        if (!mCompleteText)
            wantsWholeLine = true;
        else if (++mWordsIndex < mStoryPanelData.Lines.Count)
            StartRoutine(RefreshShow());
        else
        {
            UIRoot.Instance.IgnoreLatePress();
            StoryManager.Instance.EndStory();
            CloseSelf();
        }
    }

    public void OnBtnCloseClick()
    {
        UIRoot.Instance.IgnoreLatePress();
        new TruckDialogueSkipTAEvent { dialogueID = mStoryPanelData.storyId }.Track();
        // This must precede CloseSelf, since OnClose reads the result to decide who runs the
        // callback. EndStory is not called here, so the count of consecutive skips survives.
        mShowSkipStoryPanel = StoryManager.Instance.SkipStory(mStoryPanelData, mStoryPanelData.closeCallback);
        CloseSelf();
    }

    public void OnBackKey() => OnBtnCloseClick();

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
        this.SendEvent(new StoryEndEvent(mStoryPanelData.storyId));
        // If the question is open, its answer runs the callback. Running it here too would let the
        // waiting refit continue twice, and before the player has answered.
        if (!mShowSkipStoryPanel)
            mStoryPanelData.closeCallback?.Invoke();
        new TruckDialogueEndTAEvent { dialogueID = mStoryPanelData.storyId }.Track();
    }
}
