/*
 * Names the places that callers pass to AdsManager and that travel on, unchanged, to the
 * advertisement port and into the reported events. The text doesn't decide what is shown: the kind
 * follows from the method called, and AdMediator's checks of availability don't look at the place.
 * Being constants, the values are compiled into the code that uses them, so another assembly sees
 * a changed one only after it is rebuilt.
 */
namespace Game.Shell.Mediation;

/// <summary>The places where the game offers an advertisement. Their names are known outside the game, slips included.</summary>
public static class AdConstants
{
    public const string REBORN_PLAYER = "reborn_player";
    public const string ACT_LOSE = "act_lose";
    public const string ACT_WIN = "act_win";
    public const string GAMEPLAY_MERGE_OPEN = "ad_interstitial_wave_completed";
    public const string HEAL_REWARD = "ad_rewarded_heal_after_merge";
    /// <summary>
    /// A place of its own beside REBORN_PLAYER: the values differ, so reports count the two apart.
    /// </summary>
    public const string PLAYER_REVIVAL = "ad_rewarded_player_revive";
    public const string MULTIPLY_LEVEL_EARN = "ad_rewarded_multiply_end_run";
    public const string MULTIPLY_OFFLINE_EARN = "ad_rewarded_multiply_offline";
    /// <summary>
    /// Unlike its neighbours, this value doesn't say which kind of advertisement it belongs to.
    /// </summary>
    public const string MULTIPLY_CASINO_EARN = "ad_multiply_casino";
    public const string ACT_QUESTREWARD_X2 = "ad_rewarded_quest_multiply";
    public const string PASSIVE_SKILL_REROLL = "ad_rewarded_reroll_passives";
    public const string PASSIVE_SKILL_OBTAIN = "ad_rewarded_passive_obtain";
    public const string PASSIVE_SKILL_GET_ALL = "ad_rewarded_get_all_passives";
    public const string BUBBLE_REWARD = "ad_rewarded_bubble_offer";
    public const string BATTLE_PURCHASE_BUTTON = "ad_rewarded_purchase_button";
    public const string BATTLE_START = "ad_interstitial_start_battle";
    public const string GRID_CHEST_BODY_ITEM = "ad_rewarded_grid_soft_currency_offer";
    public const string CLICKER_AUTO_CLICKS = "ad_rewarded_auto_clicks";
    public const string CLICKER_CLICK_INCOME = "ad_rewarded_inc_click_income";
    /// <summary>
    /// Spelled "intertitial", as is END_LEVEL, so a search of the reports for "ad_interstitial"
    /// misses both.
    /// </summary>
    public const string MAIN_MENU_AD_BYTIME = "ad_intertitial_mainmenu";
    public const string END_LEVEL = "ad_intertitial_endlevel";
    public const string FAIL_LEVEL = "ad_interstitial_fail";
    public const string NEW_PLAYER_TORSO = "ad_rewarded_new_body";
    public const string END_PVP_BATTLE = "ad_interstitial_pvp";
    public const string WINSTREAK_INC_DMG = "ad_rewarded_inc_dmg";
    public const string WINSTREAK_INC_HP = "ad_rewarded_inc_hp";
    public const string WINSTREAK_INC_EXTRALIFE = "ad_rewarded_extra_life";
    public const string CUSTOMIZE_UNDEFINED_UNLOCK = "ad_rewarded_customize_undefined";
    public const string CUSTOMIZE_BODY_UNLOCK = "ad_rewarded_customize_bodyskin";
    public const string CUSTOMIZE_PET_UNLOCK = "ad_rewarded_customize_pet";
    public const string APP_LAUNCH = "ad_interstitial_app_launch";
    public const string APP_BANNER = "ad_banner_gameplay";
    public const string PET_CLAIM = "ad_rewarded_pet_claim_on_win_screen";
    public const string BODYSKIN_CLAIM = "ad_rewarded_bodyskin_claim";
    public const string BODYITEM_UNLOCK = "ad_rewarded_bodyitem_unlock";
    public const string PAUSE_INTS = "ad_rewarded_puase_ints";
}
