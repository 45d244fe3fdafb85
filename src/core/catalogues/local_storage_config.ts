/** Keys under which features keep choices in the device's local storage; the per-player ones are stored as uid, "_" and the key. */
export const LocalStorageConfig = {
  RECRUIT_SKIP_ANI: "recruit_skip_ani",
  TREA_HUNT_SKIP_ANIMATION: "trea_hunt_skip_animation",
  WAR_SIM_SKIP_ANIMATION: "war_sim_skip_animation",
  ACT_HORSE_ANIMATION: "act_horse_animation",
  ACT_TALENT_ANIMATION: "act_talent_animation",
  MINE_AUTO_SELECT: "mine_auto_select",
  HIDE_LEGION_REDPACK: "hide_legion_redpack",
  CHAT_READ_TIME: "chat_read_time",
} as const;
