import { BattleType } from "#battle/battle_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { getFloorValue } from "#core/data/map_tools";
import { feature, type Player, wholeNumber } from "#server/feature";
import { serverTable } from "#server/tables";
import { soldierCalls, type SoldierRecord, type SoldierUnlockProgress, UnlockState } from "#treasures/military/schema";
import { sendPower } from "../generals/lineup";
import { type Boost, boostOf } from "../generals/strength";
import { give, take } from "../items/items";
import { setMark } from "../login/login";
import { minersOf } from "../mines/ledger";
import lord from "../player/lord";
import { clearedBy } from "../pve/campaign";
import defenceWar from "../pve/pavilion/defence_war";
import barracks, { type Training } from "./barracks";
import { famousPassed } from "./named_trial";

const rowOf = (sid: number) => serverTable("info_character")[sid]!;
const listed = (): number[] =>
  Object.keys(serverTable("info_character"))
    .map(Number)
    .filter((sid) => rowOf(sid).show);

/** The kinds of soldiers: unlocked, trained, and one of them chosen to march. */
export default feature({
  name: "soldiers",
  calls: soldierCalls,
  handlers: {
    rpc_server_soldier_list: ({ player }): void => sendAll(player),
    rpc_server_soldier_item_unlock_data: ({ player, send }): void => send.rpc_client_soldier_item_unlock_data(progressOf(player)),
    rpc_server_soldier_item_unlock({ player, send }, sid): void {
      const allowed = ready(player).includes(sid);
      if (allowed) setTraining(player, sid, { grade: 1, exp: 0 });
      send.rpc_client_soldier_item_unlock(sid, Number(allowed));
    },
    rpc_server_soldier_upgrade({ player, send }, sid, itemId, count): void {
      const now = player.of(barracks).unlocked.get(sid);
      const exp = expOf(itemId, count);
      const done = !!now && exp > 0 && now.grade < rowOf(sid).maxLv! && take(player, { [itemId]: count });
      if (done) setTraining(player, sid, trained(sid, now, exp));
      send.rpc_client_soldier_upgrade(sid, Number(done));
    },
    rpc_server_soldier_upgrade_preview({ player, send }, sid, itemId, count): void {
      const now = player.of(barracks).unlocked.get(sid);
      if (!now) return;
      const [oldLevel, newLevel] = [now.grade, trained(sid, now, expOf(itemId, count)).grade];
      const [{ attack: oldAttack, hp: oldHp }, { attack: newAttack, hp: newHp }] = [statsAt(sid, oldLevel), statsAt(sid, newLevel)];
      send.rpc_client_soldier_upgrade_preview({ oldLevel, newLevel, oldAttack, newAttack, oldHp, newHp });
    },
    rpc_server_soldier_select({ player, send }, sid): void {
      const state = player.of(barracks);
      const allowed = state.unlocked.has(sid);
      if (allowed) state.chosen = sid;
      send.rpc_client_soldier_select(sid, Number(allowed));
      sendPower(player);
    },
    rpc_server_soldier_level_reward_do({ player, send }, sid, level): void {
      const own = player.of(barracks).unlocked.get(sid);
      const isDue = own && own.grade >= level && !own.levelReward.includes(level);
      const reward = isDue && serverTable("info_soldier_level_reward")[sid]?.reward[level];
      if (reward) {
        own.levelReward.push(level);
        give(player, "soldier.levelReward", reward);
        sendOne(player, sid);
      }
      send.rpc_client_soldier_level_reward_do(sid, level, reward ? 1 : 0);
    },
  },
  // Their worth is in the soldiers' own power.
  strengthens: (player): Boost[] =>
    [...player.of(barracks).unlocked].map(([sid, { grade }]) => ({ ...boostOf(getFloorValue(grade, rowOf(sid).buff) ?? {}), force: 0 })),
  standings: {
    SoldierLvTemplate: (player, sid): number => player.of(barracks).unlocked.get(sid)?.grade ?? 0,
    SoldierSelectTemplate: (player, sid): number => Number(player.of(barracks).chosen === sid),
  },
  onStanding: announce,
  onVictory(player, type): void {
    if (type !== BattleType.Maneuver) return;
    player.of(barracks).drillWins++;
    announce(player);
  },
  commands: {
    soldier: {
      list: { 方士升到20级: "104 20", 重骑兵升到满级: "106 1000" },
      run(player, kind, level): string | void {
        const sid = listed().find((id) => `${id}` === kind);
        const grade = sid && wholeNumber(level, 1, rowOf(sid).maxLv!);
        return grade ? setTraining(player, sid, { grade, exp: 0 }) : `name one of ${listed().join(", ")}, and a level`;
      },
    },
  },
  onEnter({ player }): void {
    sendMark(player);
    sendAll(player);
  },
});

const expOf = (itemId: number, count: number): number => (serverTable("info_soldier_item_exp")[itemId]?.exp ?? 0) * Math.max(0, count);

function statsAt(sid: number, grade: number): { attack: number; hp: number } {
  const { quality, sort, attackRange } = rowOf(sid);
  return { attack: (quality * 4 + sort) * (4 + grade), hp: (quality * (attackRange > 1 ? 30 : 50) + sort) * (4 + grade) };
}

function trained(sid: number, { grade, exp }: Training, more: number): Training {
  const { maxLv = 1, needExp } = rowOf(sid);
  for (exp += more; grade < maxLv && exp >= getFloorValue(grade, needExp)!; grade++) exp -= getFloorValue(grade, needExp)!;
  return { grade, exp: grade < maxLv ? exp : 0 };
}

function progressOf(player: Player): SoldierUnlockProgress {
  return {
    pve: clearedBy(player),
    lordLv: player.of(lord).lv,
    minerNum: minersOf(player),
    pvpWinCount: player.of(barracks).drillWins,
    trialMingjiang: famousPassed(player),
    defenceWar: Math.floor(player.of(defenceWar).best / serverTable("info_defence_war_misc")["1"]!.chapterLayerNum),
  };
}

/** The kinds that wait for the player to unlock them. */
function ready(player: Player): number[] {
  const progress: Record<string, number> = progressOf(player);
  const isMet = (sid: number) => Object.entries(rowOf(sid).unlockCond ?? {}).every(([kind, need]) => progress[kind]! >= Number(need));
  return listed().filter((sid) => !player.of(barracks).unlocked.has(sid) && isMet(sid));
}

function recordOf(player: Player, sid: number): SoldierRecord {
  const own = player.of(barracks).unlocked.get(sid);
  const unlockState = own ? UnlockState.Unlocked : ready(player).includes(sid) ? UnlockState.Ready : UnlockState.Locked;
  return { sid, unlockState, grade: 1, exp: 0, levelReward: [], ...own, ...statsAt(sid, own?.grade ?? 1) };
}

function setTraining(player: Player, sid: number, training: Training): void {
  const state = player.of(barracks);
  const before = state.unlocked.get(sid);
  state.unlocked.set(sid, { levelReward: [], ...before, ...training });
  state.levelsGained += training.grade - (before?.grade ?? 0);
  if (!before) sendMark(player);
  sendOne(player, sid);
  sendPower(player);
}

function announce(player: Player): void {
  const { announced } = player.of(barracks);
  for (const sid of ready(player).filter((id) => !announced.has(id))) {
    sendMark(player);
    player.push(soldierCalls, "rpc_client_soldier_item_unlock_data", progressOf(player));
    sendOne(player, sid);
  }
}

function sendMark(player: Player): void {
  const waiting = ready(player);
  for (const sid of waiting) player.of(barracks).announced.add(sid);
  const mark = Number(waiting.length > 0);
  setMark(player, CommonTipsConfig.SOLDIER_UNLOCK, mark);
}

function sendOne(player: Player, sid: number): void {
  player.push(soldierCalls, "rpc_client_soldier_single", recordOf(player, sid));
}

function sendAll(player: Player): void {
  const records = listed().map((sid) => recordOf(player, sid));
  player.push(soldierCalls, "rpc_client_soldier_list", { soldiers: records, selectSoldier: player.of(barracks).chosen });
}
