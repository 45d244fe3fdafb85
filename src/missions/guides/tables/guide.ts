import { table } from "#content/table";

/** A step of a guide. */
export interface GuideRow {
  /** Where it takes place: names of view nodes, joined by "/". */
  actionView: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    guide: GuideRow;
  }
}

/** The steps with which guides after a jump begin. */
const places: Record<number, string> = {
  2: "recruit_view",
  6: "general_view",
  14: "main_view",
  20: "box_lv_view",
  27: "pass_onhook_view",
  28: "pass_view",
  79: "general_talent_view/talent_view",
  85: "general_talent_view/war_draw_view",
  91: "maneuver_view",
  93: "trial_mingjiang_view",
  94: "alien_invade_view",
  95: "defense_pavilion_view",
  109: "adventure_view",
  118: "horse_onhook_view",
  119: "treasure_menu_view",
};

export default table<GuideRow>("guide", Object.fromEntries(Object.entries(places).map(([id, actionView]) => [id, { actionView }])));
