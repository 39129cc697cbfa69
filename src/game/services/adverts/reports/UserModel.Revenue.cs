/*
 * Keeps twelve running sums of advert revenue in the player preferences, so a partly filled sum
 * survives a restart. Each sum has its own key and starts from 0, so resetting one after its
 * report leaves the others as they are. They are stored as floats and not as decimal text, so
 * RevenueText has no part in reading them. A float holds about seven significant digits, which
 * limits how exactly many tiny amounts add up.
 */
namespace Zanth;

// Each value holds the advert revenue, in US dollars, that has come in since its milestone was last reported.

partial class UserModel
{
    public PlayerPrefsFloatProperty TaiChiTroasCache0_01 { get; } = new(DataKeyConst.TaiChiTroasCache0_01, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_1 { get; } = new(DataKeyConst.TaiChiTroasCache0_1, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_15 { get; } = new(DataKeyConst.TaiChiTroasCache0_15, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_2 { get; } = new(DataKeyConst.TaiChiTroasCache0_2, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_25 { get; } = new(DataKeyConst.TaiChiTroasCache0_25, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_3 { get; } = new(DataKeyConst.TaiChiTroasCache0_3, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_35 { get; } = new(DataKeyConst.TaiChiTroasCache0_35, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_4 { get; } = new(DataKeyConst.TaiChiTroasCache0_4, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_45 { get; } = new(DataKeyConst.TaiChiTroasCache0_45, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_5 { get; } = new(DataKeyConst.TaiChiTroasCache0_5, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_55 { get; } = new(DataKeyConst.TaiChiTroasCache0_55, 0);
    public PlayerPrefsFloatProperty TaiChiTroasCache0_6 { get; } = new(DataKeyConst.TaiChiTroasCache0_6, 0);
}
