namespace Zanth.Block;

// This part shows, in a guide level, a hand that drags a faded copy of the piece into the gap.
partial class BlockPanel
{
    const float GhostAlpha = .3f;

    /// <summary>The fingertip.</summary>
    public Transform handTrans = null!;
    public Image handIma = null!;

    /// <summary>The frame around the gap.</summary>
    public RectTransform guideEffect = null!;

    /// <summary>What to do, on a plate above the board or, in a wide window, on the board.</summary>
    public SceneObject lesson = null!;
    public Text[] lessonTexts = [];

    /// <summary>The ground of the score, which a guide does not show.</summary>
    public SceneObject targetPlate = null!;

    bool isGuide;
    BlockBoard? guideBoard;

    /// <summary>The middle of the gap, in cells.</summary>
    Vector2 guideTargetPos;

    public void SetGuideTargetPos(BlockLevelData level)
    {
        int[] layout = level.ReadLayout() ?? [];
        var gap = BlockGameDef.allPositions.Where(cell => layout[BlockGameDef.IndexOf(cell)] == 0).DefaultIfEmpty().ToArray();
        guideTargetPos = new((float)gap.Average(static cell => cell.X), (float)gap.Average(static cell => cell.Y));
        foreach (var text in lessonTexts)
            text.Value = Localization_Zanth.GetString_Zanth(level.id == 0 ? "block_guide_1" : "block_guide_2");
    }

    public void InitGuidePanel()
    {
        SetGuide(true);
        var piece = blockBoards[0];
        guideBoard = piece.Instantiate(handTrans);
        guideBoard.Name = nameof(guideBoard);
        guideBoard.Enabled = false; // It is only a picture of a piece.
        guideBoard.Transform.SetIndex(0);
        guideEffect.Size = piece.HalfSpan.AsVector2() * 2 + new Vector2(BlockGameDef.blockWidth);
        guideBoard.Transform.LocalPosition = AboveHand;
        guideBoard.Transform.LocalScale = Vector3.One;
        guideBoard.Object.GetOrAdd<CanvasGroup>().Alpha = GhostAlpha;
        PlaceGuide();
    }

    /// <summary>
    /// The way from the fingertip to the middle of a piece in full size. The hand holds pieces at their lower edge, so that they and the gap
    /// stay in view.
    /// </summary>
    Vector3 AboveHand => new(0, guideEffect.Size.Y / 2, 0);

    void PlaceGuide()
    {
        guideEffect.Position = blockPlace.WorldPositionOf(guideTargetPos.X, guideTargetPos.Y);
        if (handTrans.Object.ActiveSelf)
            PlayHandGuideAni();
    }

    public void PlayHandGuideAni()
    {
        StopHandGuideAni();
        guideEffect.Object.SetActive(true);
        handTrans.Object.SetActive(true);
        StartRoutine(MoveHand(guideBoard!.Object), nameof(MoveHand));
    }

    IEnumerator MoveHand(SceneObject ghost)
    {
        while (true)
        {
            ghost.SetActive(false);
            handTrans.Position = blockStayLayer.Position;
            handTrans.LocalPosition -= AboveHand * blockBoards[0].Transform.LocalScale.Y;
            handIma.Alpha = 1;
            yield return Wait.Seconds(.2f);
            ghost.SetActive(true);
            yield return Wait.Seconds(.3f);
            yield return handTrans.LocalMoveTo(guideEffect.LocalPosition - AboveHand, 1.5f).Ease(Ease.OutExpo);
            yield return handIma.FadeTo(0, .3f);
        }
    }

    public void StopHandGuideAni()
    {
        StopRoutines(nameof(MoveHand));
        Engine.Tweens.Kill(handTrans);
        Engine.Tweens.Kill(handIma);
        guideEffect.Object.SetActive(false);
        handTrans.Object.SetActive(false);
    }

    void EndGuide()
    {
        StopHandGuideAni();
        SetGuide(false);
        guideBoard?.Object.Destroy();
        guideBoard = null;
    }

    /// <summary>A guide has only one way on, so there is nothing to start again or to exchange.</summary>
    void SetGuide(bool isOn)
    {
        isGuide = isOn;
        lesson.SetActive(isOn);
        targetPlate.SetActive(!isOn);
        replayBtn.Object.SetActive(!isOn);
        newPlayBtn.Object.SetActive(!isOn);
    }
}
