namespace Garage;

/// <summary>The layer of bubbles that float over the decoration points.</summary>
public sealed class GarageUI : Component, ICanGetModel
{
    /// <summary>The inactive bubble that is copied for each anchor.</summary>
    public DecorationPointUI decorationPointUI = null!;

    /// <summary>The parent of the bubbles, which covers the part of the screen above the tab bar.</summary>
    public RectTransform pointUIs = null!;

    /// <summary>It hides all bubbles at once, so that the one that the keyboard has chosen is still there afterwards.</summary>
    public CanvasGroup group = null!;

    readonly Dictionary<int, List<DecorationPointUI>> mDecorationPointUIs = [];
    bool mShowBubble;

    public bool BubbleInit => mDecorationPointUIs.Count > 0;

    public void InitBubble(IReadOnlyDictionary<int, DecorationPoint> decorationPoints)
    {
        if (BubbleInit)
            return;
        foreach (var (pointId, point) in decorationPoints)
            mDecorationPointUIs[pointId] =
            [
                .. point.additionalPosition.Prepend(point.Transform).Select(anchor => CreateBubble(point, anchor)),
            ];
    }

    DecorationPointUI CreateBubble(DecorationPoint point, Transform anchor)
    {
        var bubble = decorationPointUI.Instantiate(pointUIs);
        bubble.Name = $"bubble_{point.PointId}";
        bubble.Init(point, anchor);
        return bubble;
    }

    /// <summary>Returns a bubble of the point that is in view, or else its first.</summary>
    public DecorationPointUI? GetBubble(int pointId) =>
        mDecorationPointUIs.TryGetValue(pointId, out var bubbles) ? bubbles.Find(static bubble => bubble.IsActive) ?? bubbles[0] : null;

    public void ShowBubble()
    {
        SetShown(true);
        RefreshHighlights();
    }

    public void HideBubble() => SetShown(false);

    void SetShown(bool isShown)
    {
        mShowBubble = isShown;
        Engine.Tweens.Kill(group);
        if (isShown)
            group.FadeTo(1, GarageMainPanel.FadeSeconds);
        else
            group.Alpha = 0;
        group.TakesHits = isShown;
    }

    public void RefreshHighlights()
    {
        foreach (var (pointId, bubbles) in mDecorationPointUIs)
        {
            bool highlight = GarageDataQuery.InstanceZanth.CanAffordAt(pointId);
            bubbles.ForEach(bubble => bubble.SetHighlight(highlight));
        }
    }

    // The camera has moved by the late update, so the bubbles do not lag a frame behind the room.
    protected override void OnLateUpdate() => UpdateBubble();

    void UpdateBubble()
    {
        if (!mShowBubble || Camera.Main is not { } camera)
            return;
        bool hasReported = false;
        foreach (var (pointId, bubbles) in mDecorationPointUIs)
        {
            var point = bubbles[0].target;
            bool isOpen = point.Unlocked && GarageFunc.Instance.GetPointData(point.PointId) is { active: true },
                hasBubble = false;
            foreach (var bubble in bubbles)
            {
                bool isShown = isOpen && (!hasBubble || point.canShowMultiPointUI) && bubble.Follow(camera, pointUIs);
                bubble.Object.SetActive(isShown);
                hasBubble |= isShown;
            }
            // The frame that first shows the garage has enough to do without writing a report for every bubble.
            if (hasBubble && !hasReported)
                hasReported = ReportFirstAppearance(pointId);
        }
    }

    /// <returns>Whether the point has never had a bubble before.</returns>
    bool ReportFirstAppearance(int pointId)
    {
        var model = this.GetModel<GarageModel>();
        if (!model.appearedPoint.Add(pointId))
            return false;
        model.SaveAppearPoint();
        new GarageAppearPointTAEvent { pointID = pointId }.Track();
        return true;
    }
}
