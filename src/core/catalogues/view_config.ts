import { RedDotConfig } from "../red_dots/red_dot_config";

/** The layer under which a view is placed. */
export enum VIEW_LAYER {
  CONTENT = 0,
  DIALOG = 1,
  LOADING = 2,
  TIPS = 3,
  TOP = 4,
}

export enum ViewShowAction {
  BottomToTop = 1,
}

export enum ViewHideAction {
  TopToBottom = 1,
}

/** The screen to which a battle returns. */
export enum MainType {
  PASS = 0,
  GENERAL = 1,
  COPY = 2,
}

/** Market types 1 to 7, as the server knows them, and the extra tabs of the activity view. */
export enum ShopType {
  SECRET_ID = 1,
  PVP_ID = 2,
  RES_ID = 3,
  LEGION_ID = 4,
  ACTIVITY_ID = 5,
  RECHANGE_ID = 6,
  LEGION_BRAWL = 7,
  ACTIVITY_FUND = 99998,
  PAY_VIEW_ID = 99999,
  AD_VIEW_ID = 100000,
}

/** The tabs of the horse menu. */
export enum HorseMenuType {
  Strength = 1,
  Catch = 2,
  Onhook = 3,
}

/** What the view manager knows about a screen. One record per screen for the whole run: shared, compared by identity. */
export interface ViewEntry {
  /** Names the view while it exists; `ViewManager.isOpen` and `getView` take it. */
  readonly viewName: string;
  /** The prefab; its first segment chooses the bundle. */
  readonly path: string;
  /** The registered name of the view class. */
  readonly tsScript: string;
  readonly layer: VIEW_LAYER;
  /** A `ViewShowAction`, or 0 for none; only dialogs rise. */
  showEffect: number;
  /** A `ViewHideAction`, or 0 for none. */
  hideEffect: number;
  /** The waiting cover shows until the view is in place. */
  readonly showLoading: boolean;
  /** Red dots whose changes the view receives. */
  readonly redDot: readonly string[];
  /** The prefab stays loaded after the view is destroyed. */
  readonly keepViewPrefab: boolean;
  /** The node is only detached on closing and shown again at the next opening. */
  readonly keepViewNode: boolean;
  /** A closed view is destroyed a few seconds later, unless it is opened again first. */
  readonly delayDestroy: boolean;
  /** The dialog stays open when a content view opens. */
  remainedOpen: boolean;
  /** A touch outside doesn't close the dialog. */
  readonly disTouchOutClose: boolean;
  /** It also opens by itself, over whatever the player is tapping. */
  readonly opensByItself?: boolean;
  /** Names the bundle outright; the path is then taken whole. */
  readonly bundle?: string;
  /** Set by the view manager while the view drops away. */
  closing?: boolean;
}

type Extras = Partial<Omit<ViewEntry, "path" | "tsScript">>;

const view = (tsScript: string, path: string, extras: Extras = {}): ViewEntry => ({
  viewName: tsScript,
  path,
  tsScript,
  layer: VIEW_LAYER.CONTENT,
  showEffect: 0,
  hideEffect: 0,
  showLoading: false,
  redDot: [],
  keepViewPrefab: false,
  keepViewNode: false,
  delayDestroy: false,
  remainedOpen: false,
  disTouchOutClose: false,
  ...extras,
});

/** A full screen. */
const page = view;

/** A dialog that appears in place. */
const dialog = (tsScript: string, path: string, extras?: Extras): ViewEntry =>
  view(tsScript, path, { layer: VIEW_LAYER.DIALOG, ...extras });

/** A dialog that rises into place and drops away. */
const popup = (tsScript: string, path: string, extras?: Extras): ViewEntry =>
  dialog(tsScript, path, {
    showEffect: ViewShowAction.BottomToTop,
    hideEffect: ViewHideAction.TopToBottom,
    ...extras,
  });

/** Every screen that the view manager opens: `ViewManager.Instance.showView(ViewConfig.BAG)`. */
export const ViewConfig = {
  // Core framework.
  BUFF_TIP: view("BuffTipView", "common/prefab/buff_tip_view", { layer: VIEW_LAYER.TIPS, delayDestroy: true }),
  CAPTURE_REWARD_PRE: popup("CaptureRewardPreView", "prefab/capture/capture_reward_pre_view"),
  LOADING: view("LoadingView", "common/prefab/loading_view", { viewName: "loading", layer: VIEW_LAYER.LOADING, keepViewPrefab: true }),
  NOTICE: view("NoticeView", "common/prefab/notice_view", { layer: VIEW_LAYER.TOP }),
  PRIVATE_CONFIRM_VIEW: popup("SureTipView", "main_scene/prefab/login/private_cornfirm_view", {
    viewName: "PrivateConfirmView",
    remainedOpen: true,
  }),
  SURE_TIP: popup("SureTipView", "common/prefab/sure_tip_view", { keepViewPrefab: true }),
  SURE_TIP_NET_CLOSE: view("SureTipView", "common/prefab/sure_tip_view", { viewName: "SureTipNetClseView", layer: VIEW_LAYER.TIPS }),
  TIPS_TEXT_VIEW: popup("TipsTextView", "common/prefab/tips_text_view"),
  TIPS_VIEW: popup("TipsView", "common/prefab/tips_view", { viewName: "TIPSVIEW" }),
  WAITING_VIEW: dialog("WattingCoverView", "common/prefab/watting_cover_view", {
    viewName: "WattingView",
    keepViewPrefab: true,
    keepViewNode: true,
  }),

  // Start-up, network, login and platform services.
  DEBUG: popup("DebugView", "prefab/debug/debug_view", { viewName: "debug" }),
  EXCUTE: popup("ExecuteView", "prefab/debug/excute_view", { viewName: "excute" }),
  LOGIN: page("LoginView", "main_scene/prefab/login/login_view", { viewName: "login", keepViewPrefab: true }),
  LOGIN_SELECT: popup("LoginSelectView", "main_scene/prefab/login/login_select_view", { viewName: "loginSelect" }),
  PRIVATE_DETAIL_VIEW: dialog("PrivateDetailView", "main_scene/prefab/login/private_detail_view"),
  QRCODE_PAY_VIEW: view("QRCodePayView", "prefab/shop/qrcode_pay_view", {
    layer: VIEW_LAYER.TIPS,
    showEffect: ViewShowAction.BottomToTop,
    hideEffect: ViewHideAction.TopToBottom,
  }),
  RECONNECT_VIEW: view("ReconnectView", "common/prefab/reconnect_cover_view", {
    viewName: "reconnect",
    layer: VIEW_LAYER.LOADING,
    keepViewPrefab: true,
  }),

  // Player, items and main screen.
  AVATAR_FRAME_CHANGE: popup("AvatarFrameChangeView", "prefab/player_info/avatar_frame_change_view"),
  BAG: popup("BagView", "prefab/bag/bag_view", { viewName: "bag" }),
  COPY: dialog("CopyActivityView", "prefab/copyAct/copy_activity_view", {
    redDot: [
      RedDotConfig.MINE,
      RedDotConfig.MATCH_LOG,
      RedDotConfig.MATCH_CHEST,
      RedDotConfig.DEFENSE_PAVILION,
      RedDotConfig.MANEUVER,
      RedDotConfig.ALIEN_INVADE,
      RedDotConfig.Trial_MJ,
    ],
  }),
  FUNC_CALENDAR: page("FuncCalendarView", "prefab/func_preview/func_calendar_view"),
  FUNC_OPEN_TIPS: popup("FuncOpenTipsView", "prefab/common/func_open_tips_view", { remainedOpen: true }),
  FUNC_PREVIEW: popup("FuncPreviewView", "prefab/func_preview/func_preview_view", { showLoading: true }),
  GAIN_VIEW: popup("ItemGetGain", "common/prefab/item_get_gain"),
  GAME_DESC: popup("GameDescView", "prefab/player_info/game_desc_view"),
  GIFT_EXCHANGE: popup("GiftExchangeView", "prefab/player_info/gift_exchange_view"),
  HEAD_CHANGE: popup("HeadChangeView", "prefab/player_info/head_change_view"),
  ITEM_BOX_USE: popup("ItemBoxUseView", "prefab/bag/item_box_use_view"),
  ITEM_COMMON_TIPS: dialog("ItemCommonTips", "prefab/bag/item_common_tips"),
  ITEM_COMPOSE_VIEW: popup("ItemComposeView", "prefab/bag/item_compose_view"),
  ITEM_FAST_BUY: popup("ItemFastBuyView", "common/prefab/item_fast_buy_view"),
  ITEM_GENERAL_TIPS: popup("ItemGeneralTips", "prefab/bag/item_general_tips"),
  ITEM_GET_VIEW: popup("ItemGetView", "prefab/bag/item_get_view"),
  ITEM_RESOURCE_VIEW: popup("ItemResourceView", "prefab/bag/item_resource_view"),
  ITEM_SELECT_USE_VIEW: popup("ItemSelectUseView", "prefab/bag/item_select_use_view"),
  ITEM_USE_VIEW: popup("ItemUseView", "prefab/bag/item_use_view"),
  ITEM_WEAPON_TIPS: popup("ItemWeaponTips", "prefab/bag/item_weapon_tips"),
  LILIAN: dialog("MainPlayListView", "prefab/main/main_play_list_view", { redDot: [RedDotConfig.MINE] }),
  LINGDI: dialog("MainListView", "prefab/main/main_list_view", {
    redDot: [RedDotConfig.PRINT, RedDotConfig.MILITARY, RedDotConfig.TREASURE, RedDotConfig.TALENT],
  }),
  MAIN: page("MainView", "prefab/main/main_view", {
    viewName: "main",
    redDot: [
      RedDotConfig.BOX,
      RedDotConfig.BAG,
      RedDotConfig.MAIL,
      RedDotConfig.LEGION,
      RedDotConfig.PASS,
      RedDotConfig.COPY,
      RedDotConfig.GAME_DESC,
      RedDotConfig.ZHUGONG,
      RedDotConfig.MAIN_LIST,
      RedDotConfig.MAIN_LIST_PLAY,
      RedDotConfig.CHAT,
      RedDotConfig.SELF,
      RedDotConfig.RECRUIT,
      RedDotConfig.GIFT_FRIST,
      RedDotConfig.ACTIVITY,
      RedDotConfig.WELFARE,
      RedDotConfig.ACT_ENTRANCE,
      RedDotConfig.DRAW,
      RedDotConfig.FUNCPRE_GET,
      RedDotConfig.ACTIVITY_ZHZS,
      RedDotConfig.ACTIVITY_SIGN,
      RedDotConfig.PJZJ,
      RedDotConfig.LEGION_BHHM,
      RedDotConfig.ACTIVITY_REC,
      RedDotConfig.YZ,
      RedDotConfig.LEGION_BATTLE,
      RedDotConfig.LEGION_BRAWL,
      RedDotConfig.DUNGEON,
    ],
  }),
  PLAYER_INFO: popup("PlayerInfoView", "prefab/player_info/player_info_view"),
  PLAYER_UP: popup("PlayerUpView", "prefab/player_info/player_up_view", { showLoading: true }),
  REVISE_NAME: popup("PlayerReviseNameView", "prefab/player_info/player_revise_name_view"),
  SELF_INFO: popup("SelfInfoView", "prefab/player_info/self_info_view", { redDot: [RedDotConfig.AVATAR_FRAME] }),
  SET_UP: popup("SetUpView", "prefab/player_info/set_up_view"),
  TEXT_VIEW: popup("TextView", "prefab/player_info/text_view"),
  UP_RESUILT: dialog("UpResultView", "prefab/player_info/up_result_view"),
  VISIT_DEFENCE: popup("VisitDefenceView", "prefab/player_info/visit_defence_view"),

  // Battle.
  BATTLE: page("BattleView", "battle/view/battle_view", { viewName: "battle" }),
  BATTLE_LOADING: view("BattleLoadingView", "battle/view/battle_loading_view", {
    viewName: "battleLoading",
    layer: VIEW_LAYER.LOADING,
    keepViewPrefab: true,
  }),
  SKIP_FIGHT_OVER: dialog("BattleSkipFightOverView", "battle/view/battle_skipFight_over_view", {
    showLoading: true,
    keepViewPrefab: true,
    keepViewNode: true,
  }),
  SKIP_FIGHT_RESULT: dialog("BattleSkipFightResultView", "battle/view/battle_skipFight_result_view", {
    showLoading: true,
    keepViewPrefab: true,
    keepViewNode: true,
  }),

  // Generals.
  ALL_ATT: popup("GeneralAllAtt", "prefab/general/general_all_att", { showLoading: true, delayDestroy: true }),
  ATLAS_AWARD: popup("AtlasAwardView", "prefab/atlas/atlas_award_view"),
  ATLAS_TALENT: popup("AtlasTalentView", "prefab/general/atlas_talent_view"),
  ATLAS_UP: popup("AtlasArrtUpView", "prefab/atlas/atlas_arrt_up_view"),
  ATLAS_WEAPON: popup("AtlasWeaponView", "prefab/atlas/atlas_weapon_view"),
  COLLECT: popup("CollectView", "prefab/collect/collect_view"),
  COLLECT_ATTR: popup("CollectAttrView", "prefab/collect/collect_attr_view"),
  GAME_ATLAS: popup("GameAtlasView", "prefab/atlas/game_atlas_view"),
  GENERAL: page("GeneralView", "prefab/general/general_view", {
    showLoading: true,
    redDot: [RedDotConfig.GENERAL_TEAM, RedDotConfig.GENERAL_BAG, RedDotConfig.HORSE],
  }),
  GENERAL_ATT: popup("GeneralAttDetails", "prefab/general/general_att_details", { delayDestroy: true }),
  GENERAL_BAG: popup("GeneralBagView", "prefab/general/general_bag_view"),
  GENERAL_BAG_DATAIL: popup("GeneralDatailView", "prefab/general/general_datail_view"),
  GENERAL_CHANGE: popup("GeneralChangeView", "prefab/general/general_change_view"),
  GENERAL_CONVER: popup("GeneralConvertView", "prefab/general/general_convert_view"),
  GENERAL_DESC: popup("GeneralDescView", "prefab/general/general_desc_view"),
  GENERAL_EXCHANGE: popup("GeneralExchangeView", "prefab/general/general_exchange_view"),
  GENERAL_RECM: popup("TeamRecommendView", "prefab/general_recommend/team_recommend_view"),
  GENERAL_TEAM: page("GeneralTeamView", "prefab/general/general_team_view"),
  GENERAL_UP: dialog("GeneralUpEndView", "prefab/general/general_up_end_view"),
  GEN_RECM: popup("GeneralRecommendView", "prefab/general_recommend/general_recommend_view"),
  GEN_RECM_GO: popup("RecommendGoView", "prefab/general_recommend/recommend_go_view"),
  GEN_RECM_MY: popup("RecommendMyView", "prefab/general_recommend/recommend_my_view"),
  GEN_RESET: popup("GeneralResetView", "prefab/general/general_reset_view"),
  RECRUIT_BUY_VIEW: popup("RecruitBuyView", "prefab/recruit/recruit_buy_view"),
  RECRUIT_RATE: dialog("RecruitRateView", "prefab/recruit/recruit_rate_view"),
  RECRUIT_RESULT_VIEW: dialog("RecruitResultView", "prefab/recruit/recruit_result_view"),
  RECRUIT_VIEW: page("RecruitView", "prefab/recruit/recruit_view"),
  RECUIIT_WISH: popup("RecruitWishView", "prefab/recruit/recruit_wish_view"),
  SKILL_TIP: dialog("SkillDetailsView", "prefab/general/skill_details_view", { delayDestroy: true }),
  STAR_UP_WIN: dialog("StarUpEndView", "prefab/general/star_up_end_view"),
  STYLE: popup("GeneralStyleView", "prefab/general/general_style_view"),
  TEAM_BUFF: popup("TeamBuffView", "prefab/general/team_buff_view"),

  // Campaign, defence and PvE modes.
  ADVENTURE_FOUND_SP_VIEW: dialog("AdventureFoundSpView", "prefab/adventure/adventure_found_sp_view"),
  ADVENTURE_FOUND_VIEW: dialog("AdventureFoundView", "prefab/adventure/adventure_found_view"),
  ADVENTURE_RANK: popup("AdventureRankView", "prefab/adventure_rank/adventure_rank"),
  ADVENTURE_REWARD_PREVIEW: dialog("AdventureRewardPreview", "prefab/adventure/adventure_reward_preview"),
  ADVENTURE_USE_VIEW: dialog("AdventureUseView", "prefab/adventure/adventure_use_view"),
  ADVENTURE_VIEW: dialog("AdventureView", "prefab/adventure/adventure_view", { redDot: [RedDotConfig.MAIN_PLAY_ADVENTURE] }),
  ALIEN_INVADE: popup("AlienInvadeView", "prefab/alien_invade/alien_invade_view"),
  ALIEN_INVADE_REWARD: popup("AlienInvadeRewardView", "prefab/alien_invade/alien_invade_reward_view"),
  CHAPTER_TIP: dialog("ChapterTipView", "prefab/pass/chapter_tip_view"),
  DEFENCE_FORMAT_EDITOR: page("DefenceFormatView", "prefab/editor/defence_format_view"),
  DEFENSE_PAVILION_VIEW: page("DefensePavilionView", "prefab/defense_pavilion/defense_pavilion_view"),
  ONHOOK_BUY: popup("PassOnhookGetView", "prefab/pass/pass_onhook_get_view"),
  PASS: page("PassView", "prefab/pass/pass_view", { redDot: [RedDotConfig.CHAPTER, RedDotConfig.PASS_FREE] }),
  PASS_AWARD: popup("PassAwardView", "prefab/pass/pass_award_view"),
  PASS_AWARD_SHOW: popup("PassAwardShowView", "prefab/pass/pass_award_show_view"),
  PASS_BUY_TIME: popup("PassTimeBuyView", "prefab/pass/pass_time_buy_view"),
  PASS_CHALLENGE: popup("PassChallengeView", "prefab/pass/pass_challenge_view"),
  PASS_ONHOOK: popup("PassOnhookView", "prefab/pass/pass_onhook_view"),
  PAVILION_ADDITION_SEL_VIEW: dialog("PavilionAddSelView", "prefab/defense_pavilion/pavilion_add_sel_view", { disTouchOutClose: true }),
  PAVILION_ADDITION_SWAP_VIEW: dialog("PavilionAddSwapView", "prefab/defense_pavilion/pavilion_add_swap_view", { disTouchOutClose: true }),
  PAVILION_FAST_REWARD_VIEW: popup("PavilionFastRewardView", "prefab/defense_pavilion/pavilion_fast_reward_view"),
  PAVILION_SETTING: popup("PavilionSettingView", "prefab/defense_pavilion/pavilion_setting_view"),

  // General equipment and growth.
  BOX_AD_TIME: popup("BoxAdTimeView", "prefab/box/box_ad_time_view"),
  BOX_EXP_UP: popup("BoxExpUpView", "prefab/min_act/box_exp_up_view"),
  BOX_LV: popup("BoxLvView", "prefab/box/box_lv_view", { redDot: [RedDotConfig.BOX_LV, RedDotConfig.BOX_FREE] }),
  BOX_SETTING: popup("BoxSettingView", "prefab/box/box_setting_view"),
  BOX_TIME: popup("BoxTimeUseView", "prefab/box/box_time_use_view"),
  BOX_VS: dialog("BoxMaVsView", "prefab/box/box_ma_vs_view", { keepViewPrefab: true, keepViewNode: true, delayDestroy: true }),
  MAGIC: page("MagicView", "prefab/magic/magic_view", { showLoading: true }),
  MAGIC_ATTR: popup("MagicAttrShowView", "prefab/magic/magic_attr_show_view"),
  MAGIC_ATTR_TIPS: popup("MagicBuffTipsView", "prefab/magic/magic_buff_tips_view"),
  MAGIC_CJ: popup("UpAchieveView", "prefab/magic/up_achieve_view"),
  MAGIC_DESC: popup("MagicDescView", "prefab/magic/magic_desc_view"),
  SEAL_DESC: popup("SealDescView", "prefab/seal/seal_desc_view"),
  SEAL_RUNE_PREVIEW_VIEW: dialog("SealRunePreviewView", "prefab/seal/seal_rune_preview_view"),
  SEAL_STAGE_UPGRADE_TIPS: dialog("SealUpgradeTips", "prefab/seal/seal_upgrade_tips"),
  SEAL_VIEW: dialog("SealMain2", "prefab/seal/seal_main2", {
    redDot: [RedDotConfig.PRINT_UP_LEVEL, RedDotConfig.PRINT_UP_STEP, RedDotConfig.PRINT_RUNE],
  }),
  SKILL_VS: view("BoxSkillVsView", "prefab/box/box_skill_vs_view", { layer: VIEW_LAYER.TIPS }),
  TALENT: page("GeneralTalentView", "prefab/talent/general_talent_view", {
    showLoading: true,
    delayDestroy: true,
    redDot: [RedDotConfig.TALENT_ZHANFA, RedDotConfig.TALENT_DRAW],
  }),
  TALENT_AUTO: popup("TalentAutoView", "prefab/talent/talent_auto_view"),
  TALENT_BUFF: popup("TalentBuffView", "prefab/talent/talent_buff_view"),
  TALENT_DESC: popup("TalentDescView", "prefab/talent/talent_desc_view"),
  TALENT_LEVEL: popup("TalentLevelView", "prefab/talent/talent_level_view"),
  TALENT_VS: dialog("TalentVsView", "prefab/talent/talent_vs_view"),
  WAR_ARRT: popup("WarArrtView", "prefab/talent/war_arrt_view"),
  WAR_DESC: popup("WarDescView", "prefab/talent/war_desc_view"),
  WAR_DRAW: page("WarDrawView", "prefab/talent/war_draw_view"),
  WAR_EQUIP: popup("WarEquipView", "prefab/talent/war_equip_view"),
  WAR_GET: dialog("WarGetView", "prefab/talent/war_get_view"),
  WAR_SKILL: popup("WarSkillView", "prefab/talent/war_skill_view"),

  // Horses.
  HORSE: popup("HorseView", "prefab/horse/horse_view"),
  HORSE_ACTIVE_SKILL_DETAILS: popup("HorseActiveSkillDetailsView", "prefab/horse/horse_active_skill_details_view"),
  HORSE_APPLY: popup("HorseApplyView", "prefab/horse/horse_apply_view"),
  HORSE_AWKEN: popup("HorseAwakenView", "prefab/horse/horse_awaken_view"),
  HORSE_AWKEN_ATTR: popup("HorseAwakenAttrView", "prefab/horse/horse_awaken_attr_view"),
  HORSE_AWKEN_CHANGE: popup("HorseAwakenChangeView", "prefab/horse/horse_awaken_change_view"),
  HORSE_AWKEN_END: popup("HorseAwakenEndView", "prefab/horse/horse_awaken_end_view"),
  HORSE_AWKEN_UP: popup("HorseAwakenUpView", "prefab/horse/horse_awaken_up_view"),
  HORSE_BAG: popup("HorseBagView", "prefab/horse/horse_bag_view"),
  HORSE_BREAK: popup("HorseBreakView", "prefab/horse/horse_break_view"),
  HORSE_BUFF_TIP: view("HorseBuffTipView", "prefab/horse/horse_buff_tip_view", { layer: VIEW_LAYER.TIPS, delayDestroy: true }),
  HORSE_CATCH: popup("HorseCatchView", "prefab/horse/horse_catch_view"),
  HORSE_CATCH_PRE: popup("HorseCatchPreView", "prefab/horse/horse_catch_pre_view"),
  HORSE_CATCH_RATE: dialog("HorseCatchRateView", "prefab/horse/horse_catch_rate_view"),
  HORSE_DESC: popup("HorseDescView", "prefab/horse/horse_desc_view"),
  HORSE_DETAILS: popup("HorseDetailsView", "prefab/horse/horse_details_view"),
  HORSE_FUSION: popup("HorseFusionView", "prefab/horse/horse_fusion_view"),
  HORSE_FUSION_RESULT: popup("HorseFusionResultView", "prefab/horse/horse_fusion_result_view"),
  HORSE_GET: popup("HorseGetView", "prefab/horse/horse_get_view"),
  HORSE_HOOK_ADD: popup("HorseOnhookAddView", "prefab/horse/horse_onhook_add_view"),
  HORSE_MENU: page("HorseMenuView", "prefab/horse/horse_menu_view", { showLoading: true }),
  HORSE_ONHOOK: popup("HorseOnhookView", "prefab/horse/horse_onhook_view"),
  HORSE_SKILL_DETAILS: view("HorseSkillDetailsView", "prefab/horse/horse_skill_details_view", { layer: VIEW_LAYER.TIPS }),
  HORSE_SKILL_PRE: popup("HorseSkillPreView", "prefab/horse/horse_skill_pre_view"),
  HORSE_SKILL_RESET: popup("HorseResetSkillView", "prefab/horse/horse_reset_skill_view"),
  HORSE_SKILL_SHOW: popup("HorseSkillShowView", "prefab/horse/horse_skill_show_view"),
  HORSE_SKILL_UP: popup("HorseSkillUpView", "prefab/horse/horse_skill_up_view"),
  HORSE_STRENGTH: page("HorseStrengthView", "prefab/horse/horse_strength_view"),
  HORSE_WISH: popup("HorseWishView", "prefab/horse/horse_wish_view"),

  // Missions and guides.
  MISSION_DAILY_TASK: page("MissionDailyTaskView", "prefab/mission/mission_daily_task_panel", { viewName: "MissionDailyTask" }),
  MISSION_MAIN_TASK: page("MissionMainTaskView", "prefab/mission/mission_main_task_panel", { viewName: "MissionMainTask" }),
  MISSION_PRE_VIEW: popup("MissionRewardPreView", "prefab/mission/mission_reward_pre_view", { viewName: "MissionPreview" }),
  MISSION_VIEW: popup("MissionView", "prefab/mission/mission_view", { redDot: [RedDotConfig.TASK_DAILY, RedDotConfig.TASK_WEEK] }),

  // Treasures, military and trials.
  MILITARY_ADDITION_LIST: dialog("MilitaryAdditionList", "prefab/military/military_addition_list_view"),
  MILITARY_ARCHIVE_VIEW: dialog("MilitaryArchiveView", "prefab/military/military_archive_view"),
  MILITARY_DETAIL_VIEW: dialog("MilitaryDetailView", "prefab/military/military_details_view"),
  MILITARY_VIEW: page("MilitaryView", "prefab/military/military_view", { showLoading: true }),
  TREASURE: page("TreasureView", "prefab/treasure/treasure_view"),
  TREASURE_ATTR: popup("TreasureAttrView", "prefab/treasure/treasure_attr_view", { viewName: "TreasureAttr" }),
  TREASURE_DESC: popup("TreasureDescView", "prefab/treasure/treasure_desc_view"),
  TREASURE_EXCHANGE: popup("TreasureExchangeView", "prefab/treasure/treasure_exchange_view", { viewName: "TreasureExchange" }),
  TREASURE_INFO_VIEW: popup("TreasureInfoView", "prefab/treasure/treasure_info_view", { viewName: "TreasureInfo" }),
  TREASURE_MAIN_VIEW: page("TreasureMainView", "prefab/treasure/treasure_main_view", { viewName: "TreasureMain" }),
  TREASURE_MENU: page("TreasureMenuView", "prefab/treasure/treasure_menu_view", { showLoading: true }),
  TREASURE_RECRUIT: page("TreasureRecruitView", "prefab/treasure/treasure_recruit_view"),
  TREASURE_RECRUIT_RATE: dialog("TreasureRecruitRateView", "prefab/treasure/treasure_recruit_rate_view"),
  TREASURE_RECRUIT_RESULT: dialog("TreasureRecruitResultView", "prefab/treasure/treasure_recruit_result_view"),
  TREASURE_RESULT: popup("TreasureResultView", "prefab/treasure/treasure_result_view", { viewName: "TreasureResult" }),
  TRIAL: page("TrialView", "prefab/trial/trial_view"),
  TRIAL_MINGJIANG: popup("TrialMingjiangView", "prefab/trial_mingjiang/trial_mingjiang_view"),
  TRIAL_REWARD: popup("TrialRewardView", "prefab/trial/trial_reward_view"),

  // Arenas and rankings.
  CAPTURE: page("CaptureView", "prefab/capture/capture_view", { showLoading: true }),
  CAPTURE_OFFICIAL: popup("CaptureOfficailView", "prefab/capture/capture_officail_view"),
  CAPTURE_RECORD: popup("CaptureRecordView", "prefab/capture/capture_record_view"),
  MANEUVER_CHALLENGE: popup("ManeuverChallengeView", "prefab/maneuver/maneuver_challenge_view"),
  MANEUVER_REPORT: popup("ManeuverReportView", "prefab/maneuver/maneuver_report_view"),
  MANEUVER_REWARD: popup("ManeuverRewardView", "prefab/maneuver/maneuver_reward_view"),
  MANEUVER_VIEW: popup("ManeuverView", "prefab/maneuver/maneuver_view"),
  PVP_MATCH: page("PvpMatchView", "prefab/pvp_match/pvp_match_view", { viewName: "PvpMatch" }),
  PVP_MATCH_RANK: popup("PvpMatchRankView", "prefab/pvp_match/pvp_match_rank_view", { viewName: "PvpMatchRank" }),
  PVP_MATCH_RANK_REWARD: popup("PvpMatchRankRewardView", "prefab/pvp_match/pvp_match_rank_reward_view", { viewName: "PvpMatchRankReward" }),
  PVP_MATCH_REPORT: popup("PvpMatchReportView", "prefab/pvp_match/pvp_match_report_view", { viewName: "PvpMatchReport" }),
  PVP_MATCH_REWARD: popup("PvpMatchRewardView", "prefab/pvp_match/pvp_match_reward_view", { viewName: "PvpMatchReward" }),
  RANK: popup("RankView", "prefab/rank/rank_view"),

  // Dungeon.
  DUNGEON_ATTR: popup("DungeonAttrView", "prefab/dungeon/dungeon_attr_view"),
  DUNGEON_BOX: popup("DungeonBoxView", "prefab/dungeon/dungeon_box_view"),
  DUNGEON_EXPLORE: page("DungeonExploreView", "prefab/dungeon/dungeon_explore_view", { showLoading: true }),
  DUNGEON_GIFT: popup("DungeonGiftView", "prefab/dungeon/dungeon_gift_view"),
  DUNGEON_INTELLIGENCE: popup("DungeonIntelligenceView", "prefab/dungeon/dungeon_intelligence_view"),
  DUNGEON_LOG: popup("DungeonLogView", "prefab/dungeon/dungeon_log_view"),
  DUNGEON_MAP: page("DungeonMapView", "prefab/dungeon/dungeon_map_view", { showLoading: true }),
  DUNGEON_NEXT_AREA: popup("DungeonNextAreaView", "prefab/dungeon/dungeon_next_area_view"),
  DUNGEON_RANK: popup("DungeonRankView", "prefab/dungeon/dungeon_rank_view"),
  DUNGEON_REWARD: popup("DungeonRewardView", "prefab/dungeon/dungeon_reward_view"),
  DUNGEON_SHOP: popup("DungeonShopView", "prefab/dungeon/dungeon_shop_view"),
  DUNGEON_TEAM: page("DungeonTeamView", "prefab/dungeon/dungeon_team_view", { showLoading: true }),
  DUNGEON_TEAM_APPLY: popup("DungeonTeamApplyView", "prefab/dungeon/dungeon_team_apply_view"),
  DUNGEON_TEAM_CREATE: popup("DungeonTeamCreateView", "prefab/dungeon/dungeon_team_create_view"),
  DUNGEON_TEAM_CREATE_SUCC: popup("DungeonTeamCreateSuccView", "prefab/dungeon/dungeon_team_create_succ_view"),
  DUNGEON_TEAM_DETAILS: popup("DungeonTeamDetailsView", "prefab/dungeon/dungeon_team_details_view"),
  DUNGEON_TEAM_LIST: popup("DungeonTeamListView", "prefab/dungeon/dungeon_team_list_view"),
  DUNGEON_TEAM_SEARCH: popup("DungeonTeamSearchView", "prefab/dungeon/dungeon_team_search_view"),
  DUNGEON_TEAM_TIPS: popup("DungeonTeamTipsView", "prefab/dungeon/dungeon_team_tips_view"),
  DUNGEON_VIEW: page("DungeonView", "prefab/dungeon/dungeon_view", { showLoading: true }),
  SERVER_PREVIEW: popup("ServerPreviewView", "prefab/dungeon/server_preview_view"),

  // Mines.
  MINE_AUTO_COLLECT: popup("MineAutoCollectView", "prefab/mine/mine_auto_collect_view"),
  MINE_AUTO_COLLECT_RENEW: popup("MineAutoCollectRenewView", "prefab/mine/mine_auto_collect_renew_view"),
  MINE_COLLECT: popup("MineCollectView", "prefab/mine/mine_collect_view", { viewName: "MineCollect" }),
  MINE_LV: popup("MineLvView", "prefab/mine/mine_lv_view"),
  MINE_MANAGER: popup("MineManagerView", "prefab/mine/mine_manager_view"),
  MINE_OHTER_VIEW: page("MineOtherView", "prefab/mine/mine_other_view", { viewName: "MineOther" }),
  MINE_RECORD: popup("MineRecordView", "prefab/mine/mine_record_view", { viewName: "MineRecord" }),
  MINE_REWARD: popup("MineRewardView", "prefab/mine/mine_reward_view"),
  MINE_ROB: popup("MineRobView", "prefab/mine/mine_rob_view", { viewName: "MineRob", showLoading: true }),
  MINE_VIEW: page("MineView", "prefab/mine/mine_view", { viewName: "Mine", showLoading: true }),

  // Legion.
  LEGION: page("LegionView", "prefab/legion/legion_entrance_view", { showLoading: true }),
  LEGION_APPLY: popup("LegionApplyView", "prefab/legion/legion_apply_view"),
  LEGION_BARGAINING: popup("LegionBargainingView", "prefab/legion/legion_bargaining_view"),
  LEGION_CHANGE_AVTAR: popup("LegionChangeAvatarView", "prefab/legion/legion_change_avtar_view"),
  LEGION_CREATE: page("LegionCreateView", "prefab/legion/legion_create_view"),
  LEGION_CREATE_MENU: page("LegionCreateMenuView", "prefab/legion/legion_create_menu_view", { showLoading: true }),
  LEGION_GIFT: popup("LegionGiftView", "prefab/legion/legion_gift_view"),
  LEGION_HELP: popup("LegionHelpView", "prefab/legion/legion_help_view"),
  LEGION_INFO: popup("LegionInfoView", "prefab/legion/legion_info_view"),
  LEGION_LIST: page("LegionListView", "prefab/legion/legion_list_view"),
  LEGION_MANAGER: popup("LegionManagerView", "prefab/legion/legion_manager_view"),
  LEGION_MISSION: popup("LegionMissionView", "prefab/legion/legion_mission_view"),
  LEGION_OTHER: popup("LegionOtherView", "prefab/legion/legion_other_view"),
  LEGION_RANK: popup("LegionRankView", "prefab/legion/legion_rank_view"),
  LEGION_RED_PACKET: popup("LegionRedPacketView", "prefab/legion/legion_redpacket_view"),
  LEGION_RED_PACKET_OPEN: popup("LegionRedPacketOpenView", "prefab/legion/legion_redpacket_open_view"),
  LEGION_RED_PACKET_RESULT: popup("LegionRedPacketResultView", "prefab/legion/legion_redpacket_result_view"),
  LEGION_SIGN: popup("LegionSignView", "prefab/legion/legion_sign_view"),
  LEGION_SHOP: popup("LegionShopView", "prefab/legion/legion_shop_view"),

  // Legion events.
  LEGION_BATTLE_INFO: popup("LegionBattleInfoView", "prefab/legion_battle/legion_battle_Info_view"),
  LEGION_BATTLE_MAIN: page("LegionBattleMain", "prefab/legion_battle/legion_battle_main"),
  LEGION_BATTLE_REPORT: popup("LegionBattleReportView", "prefab/legion_battle/legion_battle_report_view"),
  LEGION_BATTLE_RESULT: popup("LegionBattleFightResult", "prefab/legion_battle/legion_battle_fight_result", {
    redDot: [RedDotConfig.LEGION_BATTLE_REWARD],
  }),
  LEGION_BATTLE_REWARD: popup("LegionBattleRewardView", "prefab/legion_battle/legion_battle_reward_view"),
  LEGION_BHHM: page("LegionBhhmView", "prefab/legion_bhhm/legion_bhhm_view"),
  LEGION_BHHM_AWARD: popup("LegionBhhmAwardView", "prefab/legion_bhhm/legion_bhhm_award_view"),
  LEGION_BHHM_CJ: popup("LegionBhhmCjView", "prefab/legion_bhhm/legion_bhhm_cj_view"),
  LEGION_BHHM_EXCHANGE: popup("LegionBhhmExchangeView", "prefab/legion_bhhm/legion_bhhm_exchange_view"),
  LEGION_BHHM_GIFT: popup("LegionBhhmGiftView", "prefab/legion_bhhm/legion_bhhm_gift_view"),
  LEGION_BHHM_MISSION: popup("LegionBhhmMissionView", "prefab/legion_bhhm/legion_bhhm_mission_view"),
  LEGION_BHHM_RANK: popup("LegionBhhmRankView", "prefab/legion_bhhm/legion_bhhm_rank_view"),
  LEGION_BOSS: popup("LegionBossView", "prefab/legion/legion_boss_view", { showLoading: true }),
  LEGION_BOSS_ACHIEVE: popup("LegionBossAchieveView", "prefab/legion/legion_boss_achieve_view"),
  LEGION_BOSS_BUFF: popup("LegionBossBuffView", "prefab/legion/legion_boss_buff_view"),
  LEGION_BOSS_CHEER: popup("LegionBossCheerView", "prefab/legion/legion_boss_cheer_view"),
  LEGION_BOSS_HURT_REWARD_PRE: popup("LegionBossHurtRewardPreView", "prefab/legion/legion_boss_hurt_reward_pre_view"),
  LEGION_BOSS_RANK: popup("LegionBossRankView", "prefab/legion/legion_boss_rank_view"),
  LEGION_BOSS_REWARD: popup("LegionBossRewardView", "prefab/legion/legion_boss_reward_view"),
  LEGION_BOSS_REWARD_PRE: popup("LegionBossRewardPreView", "prefab/legion/legion_boss_reward_pre_view"),
  LEGION_BRAWL: page("LegionBrawlView", "prefab/legion_brawl/legion_brawl_view", { showLoading: true }),
  LEGION_BRAWL_ACHIEVE: popup("LegionBrawlAchieveView", "prefab/legion_brawl/legion_brawl_achieve_view"),
  LEGION_BRAWL_ATT: popup("LegionBrawlAttrView", "prefab/legion_brawl/legion_brawl_attr_view"),
  LEGION_BRAWL_BATTLE: page("LegionBrawlBattleView", "prefab/legion_brawl/legion_brawl_battle_view", { showLoading: true }),
  LEGION_BRAWL_BUFF: dialog("LegionBrawlBuffSelView", "prefab/legion_brawl/legion_brawl_buff_sel_view"),
  LEGION_BRAWL_FIGHT_RESULT: popup("LegionBrawlFightResultView", "prefab/legion_brawl/legion_brawl_fight_result_view"),
  LEGION_BRAWL_GIFT: popup("LegionBrawlGiftView", "prefab/legion_brawl/legion_brawl_gift_view"),
  LEGION_BRAWL_MATCH: dialog("LegionBrawlMatchView", "prefab/legion_brawl/legion_brawl_match_view"),
  LEGION_BRAWL_ONEKEY: popup("LegionBrawlOneKeyView", "prefab/legion_brawl/legion_brawl_onekey_view"),
  LEGION_BRAWL_RANK: popup("LegionBrawlRankView", "prefab/legion_brawl/legion_brawl_rank_view"),
  LEGION_BRAWL_REPORT: popup("LegionBrawlReportView", "prefab/legion_brawl/legion_brawl_report_view"),
  LEGION_BRAWL_RESULT: popup("LegionBrawlResultView", "prefab/legion_brawl/legion_brawl_result_view"),
  LEGION_BRAWL_REWARD: popup("LegionBrawlRewardView", "prefab/legion_brawl/legion_brawl_reward_view"),
  LEGION_BRAWL_SHOP: popup("LegionBrawlShopView", "prefab/legion_brawl/legion_brawl_shop_view"),

  // Social.
  CHAT: dialog("ChatView", "prefab/chat/chat_view", { redDot: [RedDotConfig.CHAT] }),
  FRIEND: page("FriendView", "prefab/friend/friend_view"),
  FRIEND_APPLY: popup("FriendApplyView", "prefab/friend/friend_apply_view"),
  FRIEND_INVITE: popup("FriendInviteView", "prefab/friend/friend_invite_view"),
  FRIEND_REC: popup("FriendRecommendView", "prefab/friend/friend_recommend_view"),
  MAIL: page("MailView", "prefab/mail/mail_view", { redDot: [RedDotConfig.MAIL_TAG_0, RedDotConfig.MAIL_TAG_1, RedDotConfig.MAIL_TAG_2] }),
  MAIL_DESC: popup("MailDescView", "prefab/mail/mail_desc_view"),
  WECHAT_INVITE: popup("WechatInviteView", "prefab/wechat/wechat_invite_view"),
  WECHAT_SHARE: popup("WechatShareView", "prefab/wechat/wechat_share_view"),
  WECHAT_SHORTCUT: popup("WechatShortcutView", "prefab/wechat/wechat_shortcut_view"),
  WECHAT_SUBSCRIPT_SETUP: popup("SubscriptSetupView", "prefab/wechat/wechat_subscript_setup_view"),

  // Shop, purchases and welfare.
  ACTIVITY: page("ActivityView", "prefab/activity/activity_view", {
    showLoading: true,
    redDot: [RedDotConfig.ACTIVITY_ACT, RedDotConfig.ACTIVITY_FUND],
  }),
  ACT_DISCOUNT: popup("ActDiscountView", "prefab/act_discount/act_discount_view"),
  ACT_SIX: page("ActSixView", "prefab/act_six/act_six_view"),
  ACT_SIX_AWARD: popup("ActSixAwardView", "prefab/act_six/act_six_award_view"),
  ACT_TKT: page("ActTktView", "prefab/act_tkt/act_tkt_view"),
  ACT_TKT_GIFT: page("ActTktGiftView", "prefab/act_tkt/act_tkt_gift_view"),
  ACT_TKT_MENU: popup("ActTktMenuView", "prefab/act_tkt/act_tkt_menu_view", { showLoading: true }),
  ACT_TKT_MISSION: page("ActTktMissionView", "prefab/act_tkt/act_tkt_mission_view"),
  CHARGE: popup("ChargeAwardView", "prefab/activity/charge_award_view", { redDot: [RedDotConfig.CHARGE_ADD, RedDotConfig.CHARGE_DAY] }),
  CZ_GIFT: popup("ActivityCzView", "prefab/activity/activity_cz_view", {
    redDot: [RedDotConfig.ACTIVITY_CZ_DAILY, RedDotConfig.ACTIVITY_CZ_WEEK],
    opensByItself: true,
  }),
  DEVELOP: popup("DevelopmentGiftView", "prefab/activity/development_gift_view"),
  FL: popup("ActivityFlView", "prefab/activity/activity_fl_view"),
  GIFT: popup("ActGiftView", "prefab/act_gift/act_gift_view"),
  GIFT_FEEDBACK: popup("GiftFeedbackView", "prefab/activity/gift_feedback_view"),
  GIFT_OPTIONAL: popup("ActivityGiftOptionalView", "prefab/activity/activity_gift_optional_view"),
  GIFT_OPTIONAL_SELECT: popup("ActivityGiftOptionalSelectView", "prefab/activity/activity_gift_optional_select_view"),
  MONTH_CARD: popup("MonthCardView", "prefab/activity/month_card_view", { opensByItself: true }),
  NEW_PEOPLE: popup("NewPeopleGiftView", "prefab/activity/new_people_gift_view", { opensByItself: true }),
  RCMD_VIEW: popup("GiftRecView", "prefab/activity/gift_rec_view", { opensByItself: true }),
  SHOP: dialog("ShopView", "prefab/shop/shop_view", { showLoading: true }),
  SHOP_BUY: popup("ShopBuyView", "prefab/shop/shop_buy_view", { viewName: "ShopBuy" }),
  SIGN_IN: dialog("SignInView", "prefab/activity/sign_in_view", { showLoading: true, delayDestroy: true }),
  SIGN_IN_SELECT_VIEW: popup("SignInSelectView", "prefab/activity/sign_in_select_view"),
  SIGN_MOMTH: page("SignDailyView", "prefab/sign_in/sign_daily_view"),
  START_UP: dialog("OpenServerActView", "prefab/activity/open_server_act_view", {
    showLoading: true,
    delayDestroy: true,
    redDot: [RedDotConfig.ACTIVITY_ZHZS_TASK, RedDotConfig.ACTIVITY_ZHZS_WAR, RedDotConfig.ACTIVITY_ZHZS_GIFT],
  }),
  VOUCHER: popup("ActivityVoucherView", "prefab/activity/activity_voucher_view"),
  VOUCHER_TIP: popup("VoucherTipView", "common/prefab/voucher_tip_view"),
  WELFARE: page("WelfareView", "prefab/welfare/welfare_view", { showLoading: true }),

  // Timed activities.
  ACTIVITY_ENTRANCE: page("ActivityEntranceView", "prefab/activity/activity_entrance_view"),
  ACT_COMPLIANCE: page("ActComplianceView", "prefab/act_compliance/act_compliance_view", {
    redDot: [RedDotConfig.COMLIANCE_TASK, RedDotConfig.COMLIANCE_GIFT],
  }),
  ACT_HORSE: page("ActHorseView", "prefab/act_horse/act_horse_view"),
  ACT_HORSE_CHALLENGE: page("ActHorseChallengeView", "prefab/act_horse/act_horse_challenge_view"),
  ACT_HORSE_GIFT: page("ActHorseGiftView", "prefab/act_horse/act_horse_gift_view"),
  ACT_HORSE_MENU: page("ActHorseMenuView", "prefab/act_horse/act_horse_menu_view", { showLoading: true }),
  ACT_HORSE_MISSION: page("ActHorseMissionView", "prefab/act_horse/act_horse_mission_view"),
  ACT_TALENT: page("ActTalentView", "prefab/act_talent/act_talent_view"),
  ACT_TALENT_GIFT: page("ActTalentGiftView", "prefab/act_talent/act_talent_gift_view"),
  ACT_TALENT_MENU: page("ActTalentMenuView", "prefab/act_talent/act_talent_menu_view", { showLoading: true }),
  ACT_TALENT_MISSION: page("ActTalentMissionView", "prefab/act_talent/act_talent_mission_view"),
  FENGJIN: page("ActivityFengjinView", "prefab/activity/activity_fengjin_view", {
    showLoading: true,
    redDot: [RedDotConfig.FENGJIN_SCORE, RedDotConfig.FENGJIN_SHOP, RedDotConfig.FENGJIN_TASK],
  }),
  GUY_HUNT: page("GuyHuntView", "prefab/weekly_act/guy_hunt/guy_hunt_view"),
  GUY_HUNT_MENU: page("GuyHuntMenuView", "prefab/weekly_act/guy_hunt/guy_hunt_menu_view", { showLoading: true }),
  MILLION_FORGE_MENU: page("MillionForgeMenuView", "prefab/million_forge/million_forge_menu_view", { showLoading: true }),
  MILLION_FORGE_VIEW: page("MillionForgeView", "prefab/million_forge/million_forge_view"),
  TREA_HUNT_MENU: page("TreaHuntMenuView", "prefab/weekly_act/trea_hunt/trea_hunt_menu_view", { showLoading: true }),
  TREWA_HUNT_EXCHANGE: page("TreaHuntExchangeView", "prefab/weekly_act/trea_hunt/trea_hunt_exchange_view"),
  TREWA_HUNT_VIEW: page("TreaHuntView", "prefab/weekly_act/trea_hunt/trea_hunt_view"),
  WAR_SIMULATE_MENU: page("WarSimulateMenuView", "prefab/weekly_act/war_simulate/war_simulate_menu_view", { showLoading: true }),
  WAR_SIMULATE_VIEW: page("WarSimulateView", "prefab/weekly_act/war_simulate/war_simulate_view"),
  WEEKLY_ACT_CHALLENGE: page("WeeklyActChallengeView", "prefab/weekly_act/weekly_act_challenge_view"),
  WEEKLY_ACT_EXCHANGE: page("WeeklyActExchangeView", "prefab/weekly_act/weekly_act_exchange_view", { showLoading: true }),
  WEEKLY_ACT_GIFT: page("WeeklyActGiftView", "prefab/weekly_act/weekly_act_gift_view"),
  WEEKLY_ACT_MISSION: page("WeeklyActMissionView", "prefab/weekly_act/weekly_act_mission_view"),
  WEEKLY_ACT_RANK: popup("WeeklyActRankView", "prefab/weekly_act/weekly_act_rank_view"),
  WEEKLY_ACT_RANK_REWARD: popup("WeeklyActRankRewardView", "prefab/weekly_act/weekly_act_rank_reward_view"),
  WEEKLY_ACT_RATE: dialog("WeeklyActRateView", "prefab/weekly_act/weekly_act_rate_view"),
  WEEKLY_ACT_REWARD_PREVIEW: popup("WeeklyActRewardPreviewView", "prefab/weekly_act/weekly_act_reward_preview_view"),
  WEEKLY_RESULT: dialog("WeeklyActResultView", "prefab/weekly_act/weekly_act_result_view"),

  // Draw events and raids.
  ACT_PJZJ: page("actPjzjView", "prefab/act_pjzj/act_pjzj_view", {
    redDot: [RedDotConfig.PJZJ_MISSION, RedDotConfig.PJZJ_DRAW_COUNT, RedDotConfig.PJZJ_DRAW, RedDotConfig.PJZJ_GIFT],
  }),
  DRAW: popup("ActDrawView", "prefab/act_draw/act_draw_view", {
    redDot: [
      RedDotConfig.DRAW_MISSION,
      RedDotConfig.DRAW_GIFT,
      RedDotConfig.DRAW_DRAW,
      RedDotConfig.DRAW_MISSION_BUY,
      RedDotConfig.DRAW_MISSION_NOBUY,
    ],
  }),
  DRAW_BUY: popup("ActDrawBuyView", "prefab/act_draw/act_draw_buy_view"),
  LIMIT_CHALLENGE_VIEW: page("LimitChallengeView", "prefab/limit_challenge/limit_challenge_view"),
  YIZHU: popup("YiZhuView", "prefab/yizhu/yizhu_view", { redDot: [RedDotConfig.YZ_CJ], opensByItself: true }),
  YIZHU_ATTR: popup("YizhuAttrView", "prefab/yizhu/yizhu_attr_view"),
  YIZHU_CJ: popup("YizhuCjView", "prefab/yizhu/yizhu_cj_view"),
  YIZHU_LEVEL: popup("YizhuLevelView", "prefab/yizhu/yizhu_level_view"),
  YZ_AWARD: popup("YiZhuAwardView", "prefab/yizhu/yizhu_award_view"),
  YZ_INFO: popup("YizhuInfoView", "prefab/yizhu/yizhu_info_view"),
  YZ_PASS: page("YizhuPassView", "prefab/yizhu/yizhu_pass_view"),
  YZ_RANK: popup("YizhuRankView", "prefab/yizhu/yizhu_rank_view"),

  // Entries without a view class: nothing opens them, but their keys are in use.
  ATLAS_DETAIL: popup("AtlasDetailsView", "prefab/general/atlas_details_view"),
  COMMON_WEB_VIEW: dialog("CommonWebView", "prefab/common/common_web_view"),
  DEVELOP_IN: dialog("DevelopInView", "prefab/general/develop_in_view", {
    redDot: [RedDotConfig.TREASURE, RedDotConfig.MILITARY, RedDotConfig.HORSE_CATCH, RedDotConfig.HORSE_ONHOOK],
  }),
  GENERAL_DEAL: popup("GeneralDealTipsView", "prefab/general/general_deal_tips_view"),
  PAVILION_SCORE_RANK_VIEW: popup("PavilionScoreRankView", "prefab/defense_pavilion/pavilion_score_rank_view"),
  RECHARGE_VIEW: page("RechargeView", "prefab/recharge/recharge_view", { viewName: "Recharge" }),
  SOCIALZE: dialog("SocializeView", "prefab/friend/socialize_view", { redDot: [RedDotConfig.FRIEND, RedDotConfig.LEGION] }),
  TREASURE_AFFAIRS: popup("TreasureAffairsView", "prefab/treasure/treasure_affairs_view", { viewName: "TreasureAffairs" }),
  TREASURE_AFFAIRS_DISPATCH: popup("TreasureAffairsDispatchView", "prefab/treasure/treasure_affairs_dispatch_view", {
    viewName: "TreasureAffairsDispatch",
  }),
  TREASURE_AFFAIRS_VIEW: page("TreasureAffairsView", "prefab/treasure/treasure_affairs_view", { viewName: "TreasureAffairs" }),
  TREASURE_DETAILS_VIEW: page("TreasureDetailsView", "prefab/treasure/treasure_details_view", { viewName: "TreasureDetails" }),
  TROOPS_GEN_CONF: popup("TroopsGeneralConfView", "prefab/pass/troops_general_conf_view"),
};

/** The entry under a key that comes as text, from a table for example; nothing when there is none. */
export function viewEntry(key: string): ViewEntry | undefined {
  return Object.hasOwn(ViewConfig, key) ? ViewConfig[key as keyof typeof ViewConfig] : undefined;
}
