/*
 * Plays the clips that show and hide the game menu, and makes the hint button hop. ChangeMenu
 * allows one change at a time: it sets a flag, and a timer clears it and then runs the event's
 * callback. The hint takes that way when the menu is hidden, so that the hops start after the menu
 * has come back.
 */
using HostGameFramework.Runtime;
using Zanth.Game.UI;

namespace Zanth;

partial class MainPanel
{
    const int MenuWay = 260;
    const int Passes = 2,
        Hops = 4;
    const float HopHeight = 50,
        HopTime = .2f,
        HopRest = .3f;

    public SceneObject ctn_btnGroup_1 = null!;
    public ClipPlayer ani_mainPanel = null!;
    public Transform hintBtnTrans = null!;

    bool mIsChangingMenuShowState,
        mBlockMenu,
        isMenuHidden;
    float? hintBtnPlace;

    DropMenu Menu => ctn_btnGroup_1.Get<DropMenu>()!;
    bool IBackKeyHandler.HandlesBackKey => Menu.IsOpen;

    void IBackKeyHandler.OnBackKey() => Menu.Close();

    /// <summary>A new player shall look at the cards only.</summary>
    public void ChangeBlockMenu(bool block)
    {
        mBlockMenu = block;
        ctn_bottom.Object.SetActive(!block);
    }

    /// <summary>Tools that the player keeps open do not go.</summary>
    void ChangeMenu(ChangeGameMenuShowStateEvent e)
    {
        // A request refused here is dropped, not queued, and its callback does not run.
        if (this.GetModel<UserModel>().userData.userSetData[SetType.ToggleToolbar] || mBlockMenu || mIsChangingMenuShowState)
            return;
        // Turning over goes by whether the group is active now, not by the last value of
        // isMenuHidden.
        isMenuHidden = e.showState == 0 ? ctn_btnGroup_1.ActiveSelf : e.showState != 1;
        ani_mainPanel.Play(isMenuHidden ? "ani_main_panel_hide_menu" : "ani_main_panel_show_menu");
        mIsChangingMenuShowState = true;
        TimerManager.InstanceZanth.SetTimeout(
            _ =>
            {
                // Cleared before the callback, so that the callback can change the menu again.
                mIsChangingMenuShowState = false;
                e.callBack?.Invoke();
            },
            Object,
            MenuWay
        );
    }

    void PlayHintBtnShakeAni()
    {
        if (isMenuHidden)
            ChangeMenu(new(1, PlayHintBtnAni));
        else
            PlayHintBtnAni();
    }

    /// <summary>Hops that get lower, twice.</summary>
    void PlayHintBtnAni()
    {
        // Remembered from the first call, since a call in mid-hop would take a raised position for
        // the ground and the button would creep upwards.
        float ground = hintBtnPlace ??= hintBtnTrans.LocalPosition.Y;
        Engine.Tweens.Kill(hintBtnTrans);
        var hops = Engine.Tweens.Sequence(hintBtnTrans);
        for (int pass = 0; pass < Passes; pass++)
        {
            for (int hop = 0; hop < Hops; hop++)
            {
                // The parts are 1, 1/2, 1/4 and 1/8, so the hops reach 50, 25, 12.5 and 6.25, and
                // rising takes .2, .1, .05 and .025 seconds, as does falling.
                float part = 1f / (1 << hop);
                hops.Append(hintBtnTrans.LocalMoveYTo(ground + HopHeight * part, HopTime * part).Ease(Ease.OutQuad));
                hops.Append(hintBtnTrans.LocalMoveYTo(ground, HopTime * part).Ease(Ease.InQuad));
            }
            hops.AppendPause(HopRest);
        }
    }
}
