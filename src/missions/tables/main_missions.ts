import { table } from "#content/table";
import type { MissionRow } from "./mission";

/** The main mission at each place of the line. */
export interface MainMissionRow {
  mid: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    main_mission_config: MainMissionRow;
  }
}

const COUNT = 946;
/** Guide to the forge. */
const FORGE = [14];
/** The places whose guide starts by itself: the first sale, and the first level. */
const SHOWN = [2, 5];

type Task = Pick<MissionRow, "description" | "template" | "guideIds" | "isChangePro"> & { amount: number };

/** Forging and selling, with a higher level or a campaign stage now and then. */
function task(index: number): Task {
  const step = Math.floor(index / 6);
  if (index % 6 === 5)
    return {
      description: "主公等级达到%d级",
      amount: Math.max(2, Math.ceil(index / 5)),
      template: "LvUpTemplate",
      isChangePro: 1,
      guideIds: FORGE,
    };
  if (index % 3 === 2) return { description: "出售%d件神兵", amount: 2 + (step % 4), template: "SellMagicalTemplate", guideIds: FORGE };
  return { description: "锻造%d次神兵", amount: 3 + (step % 5), template: "OpenBoxTemplate", guideIds: FORGE };
}

function mission(index: number): MissionRow & { id: string } {
  const { amount, ...rest } = task(index);
  const reward: Record<number, number> = index % 5 ? { 103000: 10 + Math.floor(index / 20) } : { 101000: 20 + Math.floor(index / 10) };
  return {
    id: `xs${1000 + index}`,
    type: 1,
    sort: 1,
    extraData: { amount },
    reward,
    ...rest,
    ...(SHOWN.includes(index) && { autoGuide: 1 }),
  };
}

const places = Array.from({ length: COUNT }, (_, i) => i + 1);

export default [
  table<MissionRow>("mission", places.map(mission)),
  table<MainMissionRow>(
    "main_mission_config",
    places.map((index) => ({ id: index, mid: `xs${1000 + index}` })),
  ),
];
