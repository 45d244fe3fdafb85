import { type MissionActiveInfo, missionCalls } from "#missions/schema";
import { feature, type Player } from "#server/feature";
import player from "#server/features/player/player";
import { serverTable } from "#server/tables";
import { idsOfType } from "./rules";

/** The scores that claimed missions bring, by mission type, and the chests that they open. */
const chests = feature({
  name: "mission_chests",
  calls: missionCalls,
  order: 201,
  state: () => new Map<number, MissionActiveInfo>(),
  handlers: {},
  onEnter: ({ player: owner }) => sendScores(owner),
});
export default chests;

/** The level at which a score begins chooses its chests. */
function scoreOf(owner: Player, type: number): MissionActiveInfo {
  const scores = owner.of(chests);
  if (!scores.has(type)) scores.set(type, { type, value: 0, grade: owner.of(player).info.grade, took: [] });
  return scores.get(type)!;
}

/** The types that have both chests and missions. */
const scoredTypes = (): number[] =>
  Object.keys(serverTable("info_mission_misc"))
    .map(Number)
    .filter((type) => idsOfType(type).length);

export function sendScores(owner: Player): void {
  const scores = scoredTypes().map((type) => scoreOf(owner, type));
  if (scores.length) owner.push(missionCalls, "rpc_client_mission_active_info", scores);
}

export function addScore(owner: Player, type: number, amount: number): void {
  if (!scoredTypes().includes(type)) return;
  scoreOf(owner, type).value += amount;
  sendScores(owner);
}

export function resetScore(owner: Player, type: number): void {
  if (owner.of(chests).delete(type)) sendScores(owner);
}
