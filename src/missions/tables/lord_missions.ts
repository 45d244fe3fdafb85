import lordRanks, { type LordRankRow } from "#player/lord/tables/zhugong_lv";
import { stageName } from "#pve/campaign/tables/pass";
import type { MissionRow } from "./mission";

const ranks = lordRanks.rows as Record<number, LordRankRow>;
/** Guides to the forge and to the campaign. */
const FORGE = [14];
const PASS = [25, 28, 29];

type Task = Pick<MissionRow, "description" | "template" | "guideIds" | "isChangePro" | "reward"> & { amount: number };

/** The three tasks of a rank: strength, campaign, forge. Who forges up to its highest level has the strength. */
const tasks = (rank: number): Task[] => [
  {
    description: `总战力达到${ranks[rank]!.maxLv * 3}万`,
    amount: ranks[rank]!.maxLv * 30000,
    template: "ForceUpTemplate",
    guideIds: FORGE,
    reward: { 101000: 20 + rank * 10 },
  },
  {
    description: `一统天下通关${stageName(rank * 8)}`,
    amount: rank * 8,
    template: "PvePassTemplate",
    isChangePro: 1,
    guideIds: PASS,
    reward: { 103010: 2 + Math.floor(rank / 3) },
  },
  { description: `锻造${rank * 30}次`, amount: rank * 30, template: "OpenBoxTemplate", guideIds: FORGE, reward: { 103000: 20 + rank * 5 } },
];

/** The tasks of the lord's ranks: "zg1001" to "zg1033", and the same from 2001 and 3001 on. */
export const lordMissions: Record<string, MissionRow> = Object.fromEntries(
  Object.keys(ranks)
    .map(Number)
    .flatMap((rank) =>
      tasks(rank).map(({ amount, ...task }, i): [string, MissionRow] => [
        `zg${(i + 1) * 1000 + rank}`,
        { type: 19, sort: i + 1, extraData: { amount }, ...task },
      ]),
    ),
);
