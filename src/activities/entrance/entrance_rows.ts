import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ACT_Id } from "../act_id";
import { ActivityPto } from "../activity_pto";
import { MillionForgePto } from "../forge/million_forge_pto";
import { ActivityHorsePto } from "../horse/activity_horse_pto";
import { ActTalentPto } from "../prayer/act_talent_pto";
import { ActivityFengjinPto } from "../seal/activity_fengjin_pto";
import { ActivityTargetPto } from "../target/activity_target_pto";
import { WeeklyActPto } from "../weekly_act_pto";
import type { EntranceRow } from "./tables/activity_entrance";

/** An event that is open. */
export interface OpenEvent {
  id: number;
  sort: number;
  table: EntranceRow;
  /** Its end in server seconds; 0 or -1 without a countdown. */
  time: number;
  rewards: readonly number[];
  img: string;
}

type Questions<Answer> = Readonly<Record<string, () => Answer | null | undefined>>;

const endOf = (actId: ACT_Id) => () => ActivityPto.getActInfo(actId)?.endTime;
const prayerRow = () => TableManager.Instance.getTable(TableConfig.INFO_ACT_DRAW, ActTalentPto.taInfo?.actId ?? 0);
const targetRow = () => TableManager.Instance.getTable(TableConfig.INFO_COMPLIANCE_ACT, ActivityTargetPto.actId ?? 0);

// All that a row of the table may ask.
const isOpen: Questions<boolean> = {
  isOpen1: () => MillionForgePto.checkMillionForgeIsOpen(),
  isOpen2: () => ActTalentPto.checkIsOpen(),
  isOpen3: () => !Tools.openLock(UnLockConfig.DB) && ActivityTargetPto.isOpen,
  isOpen4: () => WeeklyActPto.checkGuyHuntIsOpen(),
  isOpen5: () => ActivityHorsePto.checkIsOpen(),
  isOpen6: () => WeeklyActPto.checkWarSimulateIsOpen(),
  isOpen7: () => WeeklyActPto.checkTreaHuntIsOpen(),
  isOpen8: () => ActivityFengjinPto.checkIsOpen(),
};
const ends: Questions<number> = {
  getTime1: endOf(ACT_Id.MILLION_FORGE),
  getTime2: () => ActTalentPto.taInfo?.endTs,
  getTime3: () => ActivityTargetPto.endTime,
  getTime4: endOf(ACT_Id.GUY_HUNT),
  getTime5: () => ActivityHorsePto.endTime,
  getTime6: endOf(ACT_Id.WAR_SIMULATE),
  getTime7: endOf(ACT_Id.TREA_HUNT),
  getTime8: () => ActivityFengjinPto.info?.endTime,
};
const rewards: Questions<readonly number[]> = { getQFReward: () => prayerRow()?.showReward, getDBReward: () => targetRow()?.showReward };
const pictures: Questions<string> = { getBgImg3: () => targetRow()?.entranceImg };

const ask = <Answer>(questions: Questions<Answer>, name = "") => (Object.hasOwn(questions, name) ? questions[name]!() : undefined);

/** In the order in which they are shown. */
export function openEvents(): OpenEvent[] {
  return Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_ACTIVITY_ENTRANCE) ?? {})
    .filter(([, table]) => ask(isOpen, table.isOpenFun) ?? true)
    .map(([id, table]) => ({
      id: Number(id),
      sort: table.sort,
      table,
      time: table.getTime ? (ask(ends, table.getTime) ?? 0) : -1,
      rewards: table.reward ?? ask(rewards, table.getReward) ?? [],
      img: table.bg ?? ask(pictures, table.getBg) ?? "",
    }))
    .sort((a, b) => a.sort - b.sort);
}
