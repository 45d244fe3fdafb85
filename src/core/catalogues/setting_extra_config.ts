/** Keys of the extra settings that the server stores for the player; a key has at most 10 characters. */
export const SettingExtraConfig = {
  DUNGEON_NEXT_LAYER_TIPS: "dlt_",
  BAG_RED_READ_TIME: "bagRedTs",
} as const;
