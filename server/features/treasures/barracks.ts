import { feature, type Player } from "#server/feature";

export interface Training {
  grade: number;
  exp: number;
}

interface State {
  unlocked: Map<number, Training & { levelReward: number[] }>;
  chosen: number;
  /** Of which the client has heard that they can be unlocked. */
  announced: Set<number>;
  levelsGained: number;
  drillWins: number;
}

const VETERAN_GRADES = [
  [101, 25],
  [107, 100],
  [102, 59],
] as const;

/** What a player has of soldiers. It stands apart from their rules, which need half the server, because power and armies read it. */
const barracks = feature({
  name: "barracks",
  calls: [],
  state: ({ isVeteran }): State => ({
    unlocked: new Map(isVeteran ? VETERAN_GRADES.map(([sid, grade]) => [sid, { grade, exp: 1, levelReward: [10] }]) : []),
    chosen: isVeteran ? 107 : 0,
    announced: new Set(),
    levelsGained: 0,
    drillWins: isVeteran ? 37 : 0,
  }),
  handlers: {},
});
export default barracks;

export function chosenSoldier(player: Player): { sid: number; grade: number } | undefined {
  const { chosen, unlocked } = player.of(barracks);
  return chosen ? { sid: chosen, grade: unlocked.get(chosen)!.grade } : undefined;
}

/** By all kinds together, since the role was created. */
export const levelsGained = (player: Player): number => player.of(barracks).levelsGained;
