import { UnLockConfig } from "#core/data/unlock_config";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { HorsePto } from "#horses/horse_pto";
import { MinePto } from "#mines/mine_pto";

/** One more name for a step's focus path, or its place in a list counted from 1; the empty text is none. */
export type DynamicNode = readonly [kind: "node" | "listIndex", value: string];

const minePoint = (index = -1): DynamicNode => ["node", index < 0 ? "" : `mine_${index + 1}`];
const cell = (index: number): DynamicNode => ["listIndex", index < 0 ? "" : `${index + 1}`];

/** Picks a cell by the horses of the four slots, once these are known. */
function byHorses(pick: (hids: readonly string[]) => number): DynamicNode {
  const hids = HorsePto.getFormation();
  return cell(hids?.length ? pick(hids) : -1);
}

/** Targets that depend on the state of the game; a row of the guide table names one in `funName`. */
export const GuideDynamicNodeUtil = {
  checkCanCollect: () =>
    minePoint(MinePto.getMineInfo()?.publicMines.findIndex(({ endTime, dispatchNum }) => endTime !== -1 && dispatchNum === 0)),
  // Before the area is known, the step waits at the first point for it.
  checkCanRob: () => minePoint(MinePto.getOhterMineInfo()?.publicMines.findIndex(({ isEnd, robNum }) => isEnd === 0 && robNum === 0) ?? 0),
  checkAppledHorseType: () => byHorses((hids) => hids.findIndex(Boolean)),
  checkEmptyHorseType: () => byHorses((hids) => Math.max(0, hids.indexOf(""))),
  checkWearHorseList: () => byHorses((hids) => hids.filter(Boolean).length),
  checkEquipJiangyinType: () => cell(0),
  checkNoActTalent: (): DynamicNode => ["node", "1"],
  checkTask(): DynamicNode {
    const { list } = MagicBoxPto;
    const index = list.findIndex(({ unLock }) => unLock === UnLockConfig.RCRW);
    return cell(list.length ? Math.max(0, index) : -1);
  },
} satisfies Record<string, () => DynamicNode>;
