import { BattleType } from "#battle/battle_const";
import { parseObject } from "#core/data/json";
import { getFloorValue } from "#core/data/map_tools";
import {
  DUNGEON_EVENT_TYPE,
  DUNGEON_LOG_TYPE as Own,
  DUNGEON_TEAM_LOG_TYPE as Team,
  eventTypeOf,
  UpWay,
  WHOLE,
} from "#dungeon/dungeon_const";
import { dungeonCalls } from "#dungeon/schema";
import { random } from "#engine/time/time";
import { isFighting } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { drawByWeight, give, take } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { theCast } from "#server/world/cast";
import { personOf } from "#server/world/people";
import { HOUR } from "#server/world/time";
import { fight, monsterFor, rivalFor, rivalRow, strangerTo } from "./foes";
import { tellTeam } from "./help";
import {
  drawReward,
  type Foe,
  FULL_MORALE,
  hasEnergy,
  isExploringTime,
  isOnTop,
  journeyOf,
  layerRowOf,
  type Meeting,
  moveTo,
  newMeetingId,
  sendScene,
  spendEnergy,
} from "./journey";
import { logOwn, logTeam } from "./logs";
import { seat } from "./roster";
import { foundTeam, misc, phaseOf, resultFor, sendInfo, standingOf, teamWith } from "./store";

const { MONSTER, PVP, BOX, TRADER, SECRETS_ROOM } = DUNGEON_EVENT_TYPE;
const TRADER_STAYS = 2 * HOUR;
/** How likely a step on the top layer leads into an ambush. */
const AMBUSH = 0.15;

const eventRows = (): Record<string, { layer?: number; weight: number; score: number }> => ({
  ...serverTable("info_dungeon_monster_event"),
  ...serverTable("info_dungeon_pvp_event"),
  ...serverTable("info_dungeon_box_event"),
  ...serverTable("info_dungeon_trader_event"),
  ...serverTable("info_dungeon_secrets_room_event"),
});

const drawKey = (choices: [key: string, { weight: number }][]): string =>
  Object.keys(drawByWeight(choices.map(([key, { weight }]) => [weight, { [key]: 1 }])))[0]!;
const scoreFor = (row: number) => ({ [misc().scoreItemId]: eventRows()[row]!.score });

function drawEvent(player: Player): number {
  const here = standingOf(player).layer;
  const rows = Object.entries(eventRows()).filter(
    ([id, { layer = here }]) => layer === here && (eventTypeOf(Number(id)) !== PVP || isOnTop(player)),
  );
  return Number(drawKey(rows));
}

function meet(player: Player, row: number, strength?: number): void {
  const journey = journeyOf(player);
  const [id, type] = [newMeetingId(player.server), eventTypeOf(row)];
  const foe = type === MONSTER ? monsterFor(player, row, strength) : type === PVP ? rivalFor(player, id, strength) : undefined;
  const box = type === BOX ? drawKey(Object.entries(serverTable("info_dungeon_box_event")[row]!.reward)) : undefined;
  journey.meeting = { id, row, foe, box };
  if (type !== TRADER) return;
  journey.traders.push({ eventId: id, eventIdx: row, endTime: player.server.now() + TRADER_STAYS });
  logOwn(player, Own.LOG_TYPE_EVENT_SELL, { e: row });
  give(player, "dungeon.eSellBuy", scoreFor(row));
}

/**
 * A rival attacks, and may win unless he is the weaker one. A defeat costs half of the morale, the streak's stake and a gem; without
 * morale the player falls a layer.
 */
function ambush(player: Player, outcome?: string): void {
  const [journey, standing] = [journeyOf(player), standingOf(player)];
  const { uid: u, force } = strangerTo(player, newMeetingId(player.server));
  const loses = outcome ? outcome === "lose" : force > personOf(player).force && random() < 0.5;
  standing.hasUnreadLog = true;
  if (!loses) return logOwn(player, Own.LOG_TYPE_BE_FIGHT_WIN, { u, hp: 2000 + Math.floor(random() * 6000) });
  const stake = { [misc().teamScoreItemId]: getFloorValue(journey.streak, rivalRow().teamScore) ?? 0 };
  const d = take(player, stake) ? stake : undefined;
  const ts = Number(Object.keys(serverTable("info_dungeon_ball")).some((gem) => take(player, { [gem]: 1 })));
  journey.streak = 0;
  journey.morale -= FULL_MORALE / 2;
  const dl = journey.morale > 0 ? undefined : Math.max(1, standing.layer - 1);
  if (dl) moveTo(player, dl);
  logOwn(player, Own.LOG_TYPE_BE_FIGHT_LOSE, { u, hp: WHOLE, d, ts, dl });
}

function attack(player: Player, { id, row }: Meeting, foe: Foe, skip: boolean): void {
  const journey = journeyOf(player);
  const { rival } = foe;
  const against = rival ? { u: rival.uid, tu: rival.uid } : { t: "monster", e: row };
  fight(player, foe, {
    type: rival ? BattleType.DUNGEON_PLAYER : BattleType.DUNGEON_MONSTER,
    skip: skip && !rival,
    onEnd(won, hp, seconds) {
      // Without a blow nothing has happened but the march.
      if (seconds && foe.isAttacked) spendEnergy(player);
      foe.isAttacked ||= seconds > 0;
      player.push(
        dungeonCalls,
        rival ? "rpc_client_dungeon_event_player_hp" : "rpc_client_dungeon_event_monster_hp",
        id,
        JSON.stringify(foe.health),
      );
      if (won) {
        const monster = serverTable("info_dungeon_monster_event")[row];
        const r = { ...drawReward((monster ?? rivalRow()).reward), ...monster?.gemReward };
        const { teamScoreItemId, maxLayerTeamScore } = misc();
        const loot = isOnTop(player) ? { ...r, [teamScoreItemId]: maxLayerTeamScore } : r;
        give(player, rival ? "dungeon.ePlayerComp" : "dungeon.eMonsterComp", loot);
        journey.meeting = undefined;
        journey.layerWins++;
        if (isOnTop(player)) journey.streak++;
        if (layerRowOf(player).upLayerEvent?.[row]) journey.kills++;
        logOwn(player, Own.LOG_TYPE_FIGHT_WIN, { ...against, hp, r: loot });
        logTeam(player, Team.TEAM_LOG_TYPE_FIGHT_WIN, { ...against, r: loot });
      } else if (seconds) logOwn(player, Own.LOG_TYPE_FIGHT_LOSE, { ...against, hp });
      sendScene(player);
      if (foe.isMarked) tellTeam(player);
      return won ? scoreFor(row) : undefined;
    },
  });
}

/** Picks up the box, searches the room or leaves the trader. */
function pass(player: Player, { row, box = "" }: Meeting): void {
  journeyOf(player).meeting = undefined;
  if (eventTypeOf(row) === BOX) {
    const r = { ...serverTable("info_dungeon_box_event")[row]!.reward[box]!.reward, ...scoreFor(row) };
    logOwn(player, Own.LOG_TYPE_EVENT_BOX, { r });
    give(player, "dungeon.eBoxOp", r);
  } else if (eventTypeOf(row) === SECRETS_ROOM) {
    const r = { ...drawReward(serverTable("info_dungeon_secrets_room_event")[row]!.reward), ...scoreFor(row) };
    logOwn(player, Own.LOG_TYPE_EVENT_SPECIAL, { r });
    logTeam(player, Team.TEAM_LOG_TYPE_EVENT_SPECIAL, { r });
    give(player, "dungeon.eSpecialOp", r);
  } else sendScene(player);
}

function paysWayUp(player: Player, way: number): boolean {
  const { upLayerEvent, upLayerItem } = layerRowOf(player);
  if (way === UpWay.ITEMS) return !!upLayerItem && take(player, upLayerItem);
  return Object.values(upLayerEvent ?? {}).some((kills) => kills <= journeyOf(player).kills);
}

/** What keeps the player from going on, if anything does. */
function obstacle(player: Player): string | void {
  if (!isExploringTime(player.server)) return "不在探索时间内";
  if (journeyOf(player).meeting) return "请先处理当前事件";
}

function againstAttack(player: Player, { helper, isAttacked }: Foe): string | void {
  if (!isExploringTime(player.server)) return "不在探索时间内";
  if (helper) return "队友协助中，不能攻击";
  if (isAttacked && !hasEnergy(player)) return "体力不足";
}

/** The steps through the dungeon, and what they lead to. */
export default feature({
  name: "dungeon_explore",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_user_scene: ({ player }) => sendScene(player),
    rpc_server_dungeon_explore({ player, send }) {
      const goes = resultFor(player, obstacle(player) ?? (spendEnergy(player) ? undefined : "体力不足"));
      send.rpc_client_dungeon_explore(goes);
      if (goes && isOnTop(player) && random() < AMBUSH) ambush(player);
      if (goes) meet(player, drawEvent(player));
      sendScene(player);
    },
    rpc_server_dungeon_op({ player, send }, text) {
      const { meeting } = journeyOf(player);
      const foe = meeting?.foe;
      const may = !!meeting && !isFighting(player) && (!foe || !!resultFor(player, againstAttack(player, foe)));
      send.rpc_client_dungeon_op(Number(may));
      if (!may) sendScene(player);
      else if (foe) attack(player, meeting, foe, parseObject<{ skipFight?: number }>(text)?.skipFight === 1);
      else pass(player, meeting);
    },
    rpc_server_dungeon_skip({ player, send }) {
      const foe = journeyOf(player).meeting?.foe;
      const may = !!foe?.isAttacked && !foe.helper && !isFighting(player);
      if (may) journeyOf(player).meeting = undefined;
      send.rpc_client_dungeon_skip(Number(may));
      sendScene(player);
      if (foe?.isMarked) tellTeam(player);
    },
    rpc_server_dungeon_up_layer({ player, send }, way) {
      const may = resultFor(player, obstacle(player) ?? (paysWayUp(player, way) ? undefined : "尚未满足前往的条件"));
      if (may) moveTo(player, standingOf(player).layer + 1);
      sendScene(player);
      send.rpc_client_dungeon_up_layer(way, may);
    },
  },
  commands: {
    cave: {
      list: { 带队进入地宫: "1", 来到地宫第三层: "3" },
      run(player, word): string | void {
        const { server, uid } = player;
        const layer = wholeNumber(word, 1, Object.keys(serverTable("info_dungeon_layer")).length);
        if (!layer) return "there is no such layer";
        if (phaseOf(server) !== "play") server.setPhase("dungeon", "play");
        const mates = theCast().filter((one) => !teamWith(server, one.uid));
        if (!teamWith(server, uid)) foundTeam(server, [uid, ...mates.slice(0, misc().teamSize - 1).map((one) => one.uid)]);
        seat(player);
        moveTo(player, layer);
        sendInfo(player);
        sendScene(player);
        tellTeam(player);
      },
    },
    meet: {
      list: { 遇到地宫首领: "10003", 遇到强大的探宝者: "20001 200", 遇到宝箱: "30001", 遇到行商: "40001", 遇到密室: "50001" },
      run(player, row = "", percent): string | void {
        if (!Object.hasOwn(eventRows(), row)) return `there is no event "${row}"`;
        const strength = wholeNumber(percent, 1, 10000);
        meet(player, Number(row), strength && strength / 100);
        sendScene(player);
      },
    },
    ambush: {
      list: { 在地宫中遭到偷袭: "", 击退地宫中的偷袭: "win", 在地宫中被击败: "lose" },
      run(player, outcome) {
        ambush(player, outcome);
        sendScene(player);
      },
    },
  },
});
