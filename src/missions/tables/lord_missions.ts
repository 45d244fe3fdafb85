import type { MissionRow } from "./mission";

const RANKS = 33;
/** Guides to the forge and to the campaign. */
const FORGE = [14];
const PASS = [25, 28, 29];

type Task = Pick<MissionRow, "description" | "template" | "guideIds" | "isChangePro" | "reward"> & { amount: number };

/** The three tasks of a rank: strength, campaign, forge. */
const tasks = (rank: number): Task[] => [
  {
    description: `总战力达到${rank * rank * 8}万`,
    amount: rank * rank * 80000,
    template: "ForceUpTemplate",
    reward: { 101000: 20 + rank * 10 },
  },
  {
    description: `通关一统天下第${rank * 15}关`,
    amount: rank * 15,
    template: "PvePassTemplate",
    isChangePro: 1,
    guideIds: PASS,
    reward: { 103010: 2 + Math.floor(rank / 3) },
  },
  { description: `锻造${rank * 30}次`, amount: rank * 30, template: "OpenBoxTemplate", guideIds: FORGE, reward: { 103000: 20 + rank * 5 } },
];

/** The tasks of the lord's ranks: "zg1001" to "zg1033", and the same from 2001 and 3001 on. */
export const lordMissions: Record<string, MissionRow> = Object.fromEntries(
  Array.from({ length: RANKS }, (_, i) => i + 1).flatMap((rank) =>
    tasks(rank).map(({ amount, ...task }, i): [string, MissionRow] => [
      `zg${(i + 1) * 1000 + rank}`,
      { type: 19, sort: i + 1, extraData: { amount }, ...task },
    ]),
  ),
);
