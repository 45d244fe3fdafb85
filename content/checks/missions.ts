import { GuideActionType } from "#missions/guides/guide_config";
import type { SysGuideRow } from "#missions/guides/tables/sys_guide";
import type { MissionRow } from "#missions/tables/mission";
import { Trackers } from "#missions/trackers/trackers";
import type { Project } from "../checks";

/** Rows of the guide table that their rooms have yet to bring; until then no guide with one of them starts. A room takes its own off. */
const AWAITED = {
  /** Of the guides 31 and 9, which nothing starts: sieges are open from the first. */
  nobody: [35, 86, 125, 126],
};

/**
 * What the tables of missions, jumps, unlocks and guides name exists: trackers, guides, their rows and the narrator's
 * lines. The functions that rows name are held by their types.
 */
export function checkMissions({ tables }: Pick<Project, "tables">): string[] {
  const rowsOf = <Row>(name: string) =>
    tables.filter((table) => table.name === name).flatMap(({ rows }) => Object.entries(rows as Record<string, Row>));
  const idsOf = (name: string): number[] => rowsOf(name).map(([id]) => Number(id));
  const steps = rowsOf<SysGuideRow>("sys_guide");
  const known = {
    "guide row": new Set([...idsOf("guide"), ...Object.values(AWAITED).flat()]),
    "line of the narrator": new Set(idsOf("dialog_guide")),
    "system-open guide": new Set(steps.map(([, { guide }]) => guide)),
  };
  const messages: string[] = [];
  const need = (where: string, kind: keyof typeof known, id?: number): void => {
    if (id && !known[kind].has(id)) messages.push(`${where}: there is no ${kind} ${id}: write it or mend the number`);
  };
  for (const [id, { template }] of rowsOf<MissionRow>("mission"))
    if (template && !Trackers.classOf(template))
      messages.push(`mission "${id}": there is no tracker "${template}": see src/missions/trackers/`);
  for (const name of ["mission", "jump", "player_info"])
    for (const [id, { guideIds = [] }] of rowsOf<{ guideIds?: number[] }>(name))
      for (const row of guideIds) need(`${name} "${id}"`, "guide row", row);
  for (const name of ["lock_lv", "special_guide"])
    for (const [id, { guide }] of rowsOf<{ guide?: number }>(name)) need(`${name} "${id}"`, "system-open guide", guide);
  for (const [id, { type, stepId, nextGuide }] of steps) {
    need(`sys_guide "${id}"`, type === GuideActionType.ShowDialog ? "line of the narrator" : "guide row", stepId);
    need(`sys_guide "${id}"`, "system-open guide", nextGuide);
  }
  return messages;
}
