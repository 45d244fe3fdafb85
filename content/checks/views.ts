/*
 * Goes through the view catalogue and compares each entry with the prefab paths and the registered
 * component classes. Entries on the exception list are held to the opposite rule: they are
 * reported once their prefab exists, which keeps the list from going stale.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { componentClass } from "#engine/scene/component";
import type { Project } from "../checks";

/** Entries that nothing opens; their keys are in use. */
const WITHOUT_SCREEN = new Set(
  [
    "ATLAS_DETAIL COMMON_WEB_VIEW DEVELOP_IN GENERAL_DEAL HORSE_BUFF_TIP HORSE_SKILL_DETAILS PASS_AWARD PAVILION_SCORE_RANK_VIEW",
    "RECHARGE_VIEW SEAL_DESC SKILL_VS SOCIALZE TREASURE_AFFAIRS_DISPATCH TROOPS_GEN_CONF YZ_INFO",
  ].flatMap((keys) => keys.split(" ")),
);

/** A catalogue entry has its prefab and its class. */
export function checkViews({ prefabs }: Project): string[] {
  const built = new Set(prefabs.map(({ path }) => path));
  const complain = (key: string, what: string): string => `src/core/catalogues/view_config.ts: ${key} names ${what}`;
  return Object.entries(ViewConfig).flatMap(([key, { path, tsScript }]) => {
    // Returns before the class is looked up, so a listed entry may name an unregistered one.
    if (WITHOUT_SCREEN.has(key))
      return built.has(path) ? [complain(key, `"${path}", which is there: take it off the list in views.ts`)] : [];
    // Both halves are tested independently, so one entry can give two messages.
    return [
      ...(built.has(path) ? [] : [complain(key, `the prefab "${path}", which does not exist`)]),
      ...(componentClass(tsScript)
        ? []
        : [complain(key, `the class "${tsScript}", which is not registered: write it with @component("${tsScript}")`)]),
    ];
  });
}
