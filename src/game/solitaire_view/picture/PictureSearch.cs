namespace Zanth.Common;

/// <summary>
/// Lets the player search a picture with a magnifier. The lens is a stencil mask that follows the magnifier. It holds a second copy of the
/// picture, without the layers that the magnifier sees through and with the hidden items, and that copy stays in place while the lens moves.
/// </summary>
sealed class PictureSearch(StripBg picture, StripConfigData stripConfigData) : ICanSendEvent
{
    const float FindSeconds = 1.2f,
        AfterFindSeconds = 2,
        ScanSeconds = 1.2f,
        TokenScale = .25f,
        HintFadeSeconds = .3f;

    /// <summary>An item must lie this far inside the magnifier's edges.</summary>
    const float RimWidth = 12;

    static readonly Vector2 defaultMagnifierPos = new(280, -230);

    readonly List<RectTransform> allHidden = [];
    RectTransform lensPicture = null!;
    StripMagnifier? img_curMagnifier;
    int magnifierState,
        curFindHiddenIndex = -1;
    Routine? findCountdown;

    public void Prepare()
    {
        for (int i = 0; i < stripConfigData.exParam.Count; i++)
            picture.content.Find(ItemName(i))!.Object.SetActive(false);
        lensPicture = (RectTransform)picture.content.Object.Instantiate(picture.lens).Transform;
        for (int i = 0; i < stripConfigData.exParam.Count; i++)
            allHidden.Add((RectTransform)lensPicture.Find(ItemName(i))!);
        picture.img_normalMagnifierMask.Dragged = MoveMagnifier;
        picture.img_plusMagnifierMask.Dragged = MoveMagnifier;

        int state = UsableMagnifier(StripDataQuery.instance.GetCurStripMagnifierState());
        ShowMagnifier(state);
        if (state != StripConst.NoMagnifier)
            this.SendEvent(new AllGameCardFadeEvent(show: false, StripBg.FadeSeconds));

        static string ItemName(int index) => $"ctn_hidden_{index}";
    }

    /// <summary>
    /// Returns the stored magnifier, or one for an item that is left. A search that can find nothing would never end, and everything else waits
    /// for its end.
    /// </summary>
    int UsableMagnifier(int stored)
    {
        int[] left = [.. Enumerable.Range(0, allHidden.Count).Where(static item => !StripDataQuery.instance.IsItemBeFoundQuery(item))];
        if (stored == StripConst.NoMagnifier || left.Any(item => CanFind(item, stored)))
            return stored;
        int usable = left.Length == 0 ? StripConst.NoMagnifier : stripConfigData.MagnifierFor(left[0]);
        StripDataController.instance.ChangeMagnifierStateCommand(usable);
        return usable;
    }

    StripMagnifier MagnifierOf(int state) =>
        state == StripConst.PlusMagnifier ? picture.img_plusMagnifierMask : picture.img_normalMagnifierMask;

    public void OnMagnifierStateChange(MagnifierStateChangeEvent e)
    {
        int state =
            !e.active ? StripConst.NoMagnifier
            : e.isPlus ? StripConst.PlusMagnifier
            : StripConst.NormalMagnifier;
        if (e.ctn_magnifierToken == null)
        {
            ShowMagnifier(state);
            return;
        }
        var magnifier = MagnifierOf(state);
        magnifier.Rect.At = Nearest(defaultMagnifierPos);
        var flown = StripFlight.NewImage(magnifier.img_frame.Sprite, magnifier.img_frame.Rect.Size);
        ((RectTransform)flown.Transform).Pivot = magnifier.img_frame.Rect.Pivot;
        StripFlight.Fly(
            picture,
            flown,
            StripFlight.OnScreen(e.ctn_magnifierToken.Transform),
            StripFlight.OnScreen(magnifier.Transform),
            TokenScale,
            endScale: picture.Transform.LocalScale.X,
            arrived: () => ShowMagnifier(state)
        );
    }

    /// <summary>Lays a magnifier on the picture, or takes it away. Its lens shows nothing until the first drag.</summary>
    void ShowMagnifier(int state)
    {
        StopFind();
        magnifierState = state;
        img_curMagnifier?.Object.SetActive(false);
        img_curMagnifier = state == StripConst.NoMagnifier ? null : MagnifierOf(state);
        ShowDragHint(img_curMagnifier != null);
        ShowThroughLens(StripConst.NoMagnifier, forWin: false);
        if (img_curMagnifier == null)
            return;
        img_curMagnifier.Rect.At = Nearest(defaultMagnifierPos);
        img_curMagnifier.Object.SetActive(true);
        this.SendEvent(new MainPanelFadeEvent(show: false, StripBg.FadeSeconds));
        this.SendEvent(new MagnifierArrivedEvent());
    }

    /// <summary>Fades the backdrop with its hint in or out, since it darkens the whole picture.</summary>
    void ShowDragHint(bool isShown)
    {
        var hint = picture.img_magnifierBg;
        if (!hint.ActiveSelf && !isShown)
            return;
        var group = hint.GetOrAdd<CanvasGroup>();
        Engine.Tweens.Kill(group);
        hint.SetActive(true);
        if (isShown)
            group.FadeTo(1, HintFadeSeconds).From(0);
        else
            group.FadeTo(0, HintFadeSeconds).OnComplete(() => hint.SetActive(false));
    }

    /// <summary>Decides what the lens shows: only the items of its own kind, and only the layers that are too thick for it.</summary>
    /// <param name="forWin">Whether all layers fade from the whole picture instead.</param>
    public void ShowThroughLens(int canMaskOrder, bool forWin)
    {
        picture.lens.Object.SetActive(canMaskOrder != StripConst.NoMagnifier && !forWin);
        foreach (int[] depth in stripConfigData.clothDepth)
        {
            string layer = StripBg.LayerName(depth[0]);
            lensPicture.Find(layer)?.Object.SetActive(canMaskOrder < depth[1]);
            if (forWin)
                picture.content.Find(layer)?.Object.Get<Image>()?.FadeTo(0, ScanSeconds);
        }
        for (int i = 0; i < allHidden.Count; i++)
            allHidden[i].Object.SetActive(!forWin && CanFind(i, canMaskOrder));
    }

    bool CanFind(int item, int state) => stripConfigData.MagnifierFor(item) == state && !StripDataQuery.instance.IsItemBeFoundQuery(item);

    // ---- searching ----

    void MoveMagnifier(Vector2 wanted)
    {
        if (img_curMagnifier == null)
            return;
        GameAdController.Instance.ResetCountDownShowLongTimeNoPlayAdTimer();
        if (!picture.lens.Object.ActiveSelf)
        {
            ShowDragHint(false);
            ShowThroughLens(magnifierState, forWin: false);
        }
        LayMagnifier(img_curMagnifier, wanted);
    }

    /// <summary>Brings the magnifier back into a window that has become smaller.</summary>
    public void KeepMagnifierInView()
    {
        if (img_curMagnifier != null)
            LayMagnifier(img_curMagnifier, img_curMagnifier.Rect.At);
    }

    void LayMagnifier(StripMagnifier magnifier, Vector2 wanted)
    {
        var at = Nearest(wanted);
        magnifier.Rect.At = at;
        if (!picture.lens.Object.ActiveSelf)
            return;
        picture.lens.At = at;
        lensPicture.At = -at;
        Search(at, magnifier.Rect.Size - new Vector2(2 * RimWidth));
    }

    /// <summary>
    /// Returns the nearest place on the picture where the whole glass can be seen. The handle may lie outside, or the glass would not reach all
    /// items in a narrow window.
    /// </summary>
    Vector2 Nearest(Vector2 wanted)
    {
        var seen = Engine.Screen.Size / picture.Transform.LocalScale.X - picture.lens.Size;
        var reach = Vector2.Min(picture.Rect.Size, seen) / 2;
        return Vector2.Clamp(wanted, -reach, reach);
    }

    /// <summary>Counts down on an item while it is wholly under the magnifier. The countdown keeps to the item that it began with.</summary>
    void Search(Vector2 centre, Vector2 size)
    {
        if (curFindHiddenIndex >= 0 && IsInside(curFindHiddenIndex))
            return;
        StopFind();
        for (int i = 0; i < allHidden.Count && curFindHiddenIndex < 0; i++)
            if (CanFind(i, magnifierState) && IsInside(i))
            {
                curFindHiddenIndex = i;
                findCountdown = picture.StartRoutine(CountDownToFind(i));
            }

        bool IsInside(int item)
        {
            var place = allHidden[item].LocalPosition;
            var room = (size - allHidden[item].Size) / 2;
            return MathF.Abs(place.X - centre.X) <= room.X && MathF.Abs(place.Y - centre.Y) <= room.Y;
        }
    }

    IEnumerator CountDownToFind(int item)
    {
        StripFunc.instance.ImageHightLightBreath(allHidden[item].Child(0).Object, loop: true);
        yield return Wait.Seconds(FindSeconds);
        findCountdown = null;
        StopFind();
        StripDataController.instance.FindItemCommand(item, allHidden[item].Object);
    }

    void StopFind()
    {
        if (curFindHiddenIndex < 0)
            return;
        StripFunc.instance.KillImageHightLight(allHidden[curFindHiddenIndex].Child(0).Object);
        picture.StopRoutine(findCountdown);
        curFindHiddenIndex = -1;
    }

    public IEnumerator EndFind()
    {
        yield return Wait.Seconds(AfterFindSeconds);
        if (!StripDataQuery.instance.CheckStripWinQuery())
        {
            picture.EndStripControl();
            yield break;
        }
        ShowThroughLens(StripConst.NormalMagnifier, forWin: true);
        picture.img_scanLightMask.Object.SetActive(true);
        AudioKit.PlaySound(AudioRes.GAME_VECTORY);
        // The banner would hide the middle of the picture while it is being uncovered.
        yield return Wait.Seconds(ScanSeconds);
        this.SendEvent(new ShowVictoryTipEvent(picture.EndStripControl));
    }
}
