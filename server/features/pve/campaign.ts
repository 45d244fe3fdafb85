import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { pveCalls } from "#pve/campaign/schema";
import type { PassRow } from "#pve/campaign/tables/pass";
import { armyOf, GUARD, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { rankBy } from "#server/features/arenas/rank_kinds";
import { give } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { knowRobots } from "#server/features/player/cards";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { robot, weaker } from "#server/world/cast";
import { city } from "#server/world/city";
import type { Person } from "#server/world/people";

const VETERAN_STAGES = 18;

const stages = () => serverTable("info_pve_pass");
const lastStage = (): number => serverTable("info_pve_misc")["1"]!.max_lv;

/** The campaign: stages that are fought in their order, and their extra rewards. */
const campaign = feature({
  name: "campaign",
  calls: pveCalls,
  state: ({ isVeteran }) => ({ cleared: isVeteran ? VETERAN_STAGES : 0, taken: new Set<number>(), interlude: !isVeteran }),
  handlers: {
    rpc_server_pve_info: ({ player }) => sendProgress(player),
    rpc_server_pve_trigger_event({ player, state }): void {
      state.interlude = false;
      sendProgress(player);
    },
    rpc_server_pve_start_fight({ player, state }, id): void {
      if (isFighting(player)) return;
      if (id === state.cleared + 1 && stages()[id]) fight(player, id);
      else sendProgress(player);
    },
    rpc_server_pve_take_level_extra_reward({ player, state, send }, id): void {
      const reward = id <= state.cleared && !state.taken.has(id) && stages()[id]?.extraReward;
      if (reward) {
        state.taken.add(id);
        give(player, "pve.levelExtra", reward);
      }
      sendProgress(player);
      send.rpc_client_pve_take_level_extra_reward(id, Number(!!reward));
    },
  },
  standings: { PvePassTemplate: (player): number => clearedBy(player) },
  commands: {
    stage: {
      list: { 来到第二章的守将: "29", 通关三百关: "300", 一统天下: "820" },
      run(player, word): string | void {
        const cleared = wholeNumber(word, 0, lastStage());
        return cleared === undefined ? `the stages cleared must be from 0 to ${lastStage()}` : clear(player, cleared);
      },
    },
  },
});
export default campaign;

export const clearedBy = (player: Player): number => player.of(campaign).cleared;
/** The stage to fight next; after the last one still that. */
export const stageReached = (player: Player): number => Math.min(clearedBy(player) + 1, lastStage());

export function sendProgress(player: Player): void {
  const { cleared, taken, interlude } = player.of(campaign);
  const curId = stageReached(player);
  player.push(pveCalls, "rpc_client_pve_info", {
    curId,
    curStar: curId === cleared ? stages()[curId]!.pass_star : 0,
    takenLevelExtra: [...taken],
    isHook: Number(isUnlocked(player, "GJ")),
    trigger: Number(interlude),
  });
}

function clear(player: Player, cleared: number): void {
  Object.assign(player.of(campaign), { cleared, interlude: !!stages()[cleared + 1]?.trigger });
  sendProgress(player);
  followStanding(player);
}

/** Who holds each chapter's cities (魏 1, 吴 3, 群 4), and who leads them in the last one. */
const HOLDERS: readonly (readonly [camp: number, leader?: string])[] = [
  [4],
  [4],
  [4, "吕布"],
  [4, "董卓"],
  [4, "张绣"],
  [4, "吕布"],
  [4, "颜良"],
  [1, "曹仁"],
  [1, "张郃"],
  [1, "张辽"],
  [1, "许褚"],
  [1, "张辽"],
  [1, "夏侯渊"],
  [1, "曹仁"],
  [3, "周泰"],
  [1, "张郃"],
  [1, "司马懿"],
];

/** Who stands in a stage for the general that the dice gave: one of the holders with the same class, and the same place in it. */
function defenderFor(gTmpId: number, { cid, type }: PassRow): number {
  const [camp, leader] = HOLDERS[cid - 1]!;
  const own = serverTable("info_generals")[gTmpId]!;
  const peers = Object.entries(serverTable("info_generals")).filter(([, row]) => row.isAtlas && row.fightType === own.fightType);
  const leading = type > 200 && peers.find(([, { name }]) => name === leader);
  const place = peers.filter(([, { home }]) => home === own.home).findIndex(([id]) => Number(id) === gTmpId);
  return Number((leading || peers.filter(([, { home }]) => home === camp)[place]!)[0]);
}

/** A stage's defenders: few and feeble at first, and a chapter's last ones stronger than their neighbours. */
function enemyAt(id: number): Person {
  const stage = stages()[id]!;
  const person = robot(stage.robot_id, Math.ceil(id / 6));
  const team = person.team
    .filter(({ gTmpId }) => gTmpId)
    .slice(0, Math.ceil(id / 4))
    .map((one) => ({ ...one, gTmpId: defenderFor(one.gTmpId, stage) }));
  // A lord's fortress has towers of all kinds from the first.
  const fortress = city(person.grade, stage.robot_id);
  return weaker({ ...person, team, city: fortress }, Math.min(0.6, 0.1 + id / 100) * (stage.type > 200 ? 1.2 : 1));
}

function fight(player: Player, id: number): void {
  const { pass_star, rewards } = stages()[id]!;
  const enemy = enemyAt(id);
  startFight(player, {
    type: BattleType.PvEUnify,
    attack: armyOf(player),
    defence: { ...armyOf(enemy), soldiers: [{ sid: GUARD, grade: enemy.grade, cnt: Math.min(4, enemy.grade + 1) }] },
    layout: enemy.city,
    settle({ stars }) {
      if (stars < pass_star) return {};
      clear(player, id);
      return { rewards: rewards[pass_star] };
    },
  });
}

knowRobots((uid) => {
  const id = Object.keys(stages()).find((key) => stages()[key]!.robot_id === uid);
  return id ? enemyAt(Number(id)) : undefined;
});

/** The cast has not come quite as far as its power would carry it. */
const progressOf = ({ force }: Person): number => Math.min(lastStage(), Math.ceil(760 * (force / 14_000_000) ** 0.75));

for (const kind of [Rank_Type.PVE, Rank_Type.PVE_ADVENTURE]) rankBy(kind, { value: clearedBy, cast: progressOf });
