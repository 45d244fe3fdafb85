import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { nodeNameOf } from "./view_paths";

/** Views, by the names of their nodes, whose coming and going a step takes in its own way. */

const always = [
  ...["main_top_view", "notice_view", "reconnect_cover_view", "chapter_tip_view", "watting_cover_view", "buff_tip_view"],
  "mine_record_view",
];
const legion = ["legion_view", "legion_list_view", "legion_info_view"];

/** These open by themselves. A guide gives way to them, and goes on when they have gone. */
const COVERS = [ViewConfig.NOTICE, ViewConfig.RECONNECT_VIEW, ViewConfig.WAITING_VIEW, ViewConfig.CHAPTER_TIP, ViewConfig.MINE_RECORD];
export const isCover = (nodeName: string): boolean => COVERS.some((entry) => nodeNameOf(entry) === nodeName);
export const isCovered = (): boolean => COVERS.some(({ viewName }) => ViewManager.Instance.isOpen(viewName));

/** May show without ending a step: covers, and hosts that announce their page next. */
export const MAY_SHOW: ReadonlySet<string> = new Set([
  ...always,
  ...legion,
  ...["main_bottom_menu", "mission_view", "horse_menu_view", "general_talent_view", "treasure_menu_view"],
  ...["general_skill_up_view", "general_view"],
]);

/** May close without ending a step. */
export const MAY_CLOSE: ReadonlySet<string> = new Set([
  ...always,
  ...legion,
  ...["mine_rob_view", "loading_view", "horse_view", "print_view", "battle_loading_view", "develop_in_view", "horse_strength_view"],
  ...["copy_activity_view", "talent_view", "sure_tip_view", "main_list_view", "main_play_list_view", "item_get_gain"],
  ...["treasure_view", "treasure_recruit_view"],
]);

export const FORGE_RESULT = "box_ma_vs_view";
export const TALENT_RESULT = "talent_vs_view";

/** When one of these shows, the press counts as seen. */
export const PROVE_PRESS: ReadonlySet<string> = new Set([
  "pass_view",
  "copy_activity_view",
  FORGE_RESULT,
  "general_star_up_view",
  "military_details_view",
]);

/** The forge's result is known by its class, too. */
export const usualName = (name = ""): string => (name === "BoxMaVsView" ? FORGE_RESULT : name);
