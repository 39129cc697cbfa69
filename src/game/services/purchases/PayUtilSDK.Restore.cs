namespace Zanth.Common;

// Picks up purchases that were interrupted.
partial class PayUtilSDK
{
    const float RetrySeconds = 15;

    Tween? retry;

    /// <summary>Verifies the unconfirmed transactions again, both those of this run and those that only the store still knows.</summary>
    public void RestoreCachePurchase()
    {
        Log.Info($"{LogTag}.RestoreCachePurchase: check purchase");
        foreach (var product in mCacheOrderRecord.Values)
            StartRoutine(VerifiedPurchase(product));
        if (IsInitialized())
            mStoreController!.RestoreTransactions();
    }

    IEnumerator VerifiedPurchase(StoreProduct product)
    {
        yield return Wait.RealSeconds(1);
        if (!mCacheOrderRecord.ContainsKey(product.TransactionId))
            yield break;
        Log.Info($"{LogTag}.VerifiedPurchase: product id = {product.Id}");
        SendVerifyOrder(product, isDuplicateTransaction: true);
    }

    /// <summary>Asks for all that is unverified or undelivered, without showing errors.</summary>
    public void ResumePurchases()
    {
        if (!User.isLogin)
            return;
        RestoreCachePurchase();
        this.SendEvent(new WebRequestDeliveryEvent(isActive: false));
    }

    /// <summary>Resumes after a network error, because the next login may be hours away.</summary>
    public void ResumePurchasesLater()
    {
        retry?.Kill();
        retry = Engine.Tweens.Call(RetrySeconds, ResumePurchases, this, unscaled: true);
    }

    /// <summary>Restores the player's purchases on request, and says how it went.</summary>
    public void Restore()
    {
        if (!CheckCanReachStore())
            return;
        RewardClaimMaskHelper.Begin();
        mStoreController!.RestoreTransactions(OnRestored);
    }

    void OnRestored(bool isRestored)
    {
        RewardClaimMaskHelper.End();
        CommonTipPanel.ShowTip(isRestored ? "shop_restored" : "no_network_common_tip");
        if (isRestored)
            this.SendEvent(new WebRequestDeliveryEvent());
        else
            Log.Warning($"{LogTag}.Restore: restore failed!");
    }

    /// <summary>Returns whether the player is logged in and the store has started. Otherwise it shows a tip and tries to log in.</summary>
    public bool CheckCanReachStore()
    {
        if (User.isLogin && IsInitialized())
            return true;
        if (!User.isLogin)
            this.SendEvent(new WebQuickLoginEvent());
        CommonTipPanel.ShowTip("no_network_common_tip");
        return false;
    }
}
