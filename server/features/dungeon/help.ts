import { BattleType } from "#battle/battle_const";
import type { RewardMap } from "#core/data/records";
import { DUNGEON_LOG_TYPE, DUNGEON_TEAM_LOG_TYPE, RIVAL_EVENT, WHOLE } from "#dungeon/dungeon_const";
import { dungeonCalls } from "#dungeon/schema";
import { isFighting } from "#server/battle/start_fight";
import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { findPerson, type Person, personOf } from "#server/world/people";
import { castMatesOf, fight, healthLeft, rivalFor, rivalRow } from "./foes";
import { drawReward, type Foe, isExploringTime, journeyOf, type Meeting, newMeetingId, sendScene } from "./journey";
import { logOwn, logTeam } from "./logs";
import { misc, perPlayer, resultFor, standingOf, teamWith } from "./store";

interface Call {
  finder: Person;
  id: number;
  foe: Foe;
}

/** Seconds until a teammate without an account comes to help, and until he has won. */
const [COMING, WINNING] = [20, 50];
const CONSOLATION: RewardMap = { 101001: 5000 };

const extraOf = (values: object) => Object.entries(values).map(([key, value]) => ({ key, val: JSON.stringify(value) }));

/** The teammates without an account each have a wounded rival before them, and the third is being helped already. */
const castCalls = perPlayer(() => new Map<number, Meeting>());

function meetingOf(player: Player, mate: Person): Meeting | undefined {
  if (mate.player) return journeyOf(mate.player).meeting;
  const known = castCalls(player);
  if (!known.has(mate.uid)) {
    const foe = {
      ...rivalFor(player, mate.uid, 0.9 + known.size * 0.9),
      isMarked: true,
      helper: known.size === 2 ? castMatesOf(player)[0] : undefined,
    };
    for (const gid of Object.keys(foe.health)) foe.health[gid] = WHOLE * (0.45 + known.size * 0.2);
    known.set(mate.uid, { id: newMeetingId(player.server), row: RIVAL_EVENT, foe });
  }
  return known.get(mate.uid);
}

function callsFor(player: Player): Call[] {
  const { server, uid } = player;
  return (teamWith(server, uid)?.members ?? [uid]).flatMap((member) => {
    const finder = findPerson(server, member);
    const { id = 0, foe } = (finder && meetingOf(player, finder)) ?? {};
    return finder && foe?.isMarked && healthLeft(foe) ? { finder, id, foe } : [];
  });
}

function sendCalls(player: Player): void {
  const { helpTimes, helpFrom } = journeyOf(player);
  const infos = callsFor(player).map(({ finder, id, foe: { rival, health, helper } }) => ({
    findUid: finder.uid,
    findName: finder.name,
    eventId: id,
    targetName: rival!.name,
    targetAvatar: rival!.avatar,
    targetHpPercent: JSON.stringify(health),
    fightName: helper?.name ?? "",
    fightServerName: helper?.host.name ?? "",
    helpCdEndTime: helpFrom,
  }));
  player.push(dungeonCalls, "rpc_client_dungeon_help_list", { helpTimes, infos });
}

/** A call of the player's team has come, changed or gone. */
export function tellTeam({ server, uid }: Player): void {
  const members = teamWith(server, uid)?.members ?? [uid];
  for (const mate of server.players) if (members.includes(mate.uid)) sendCalls(mate);
}

function setHelper({ finder, foe }: Call, helper?: Person): void {
  foe.helper = helper;
  if (finder.player) sendScene(finder.player);
}

function endHelp({ finder: { player }, id, foe }: Call, won: boolean, hp: number): void {
  const [helper, rival] = [foe.helper!, foe.rival!];
  foe.helper = undefined;
  if (!player || journeyOf(player).meeting?.id !== id) return;
  const { scoreItemId, teamScoreItemId } = misc();
  const r = won ? { ...drawReward(rivalRow().reward), [scoreItemId]: rivalRow().score, [teamScoreItemId]: 1 } : undefined;
  logOwn(player, DUNGEON_LOG_TYPE.LOG_TYPE_BE_HELP, { hu: helper.uid, tu: rival.uid, hp, r });
  standingOf(player).hasUnreadLog = true;
  if (r) {
    journeyOf(player).meeting = undefined;
    const extra = { helpHost: helper.host.name, helpName: helper.name, targetHost: rival.host.name, targetName: rival.name, hp };
    give(player, "dungeon.ePlayerHelpComp", r, extraOf(extra));
  }
  sendScene(player);
}

function awaitCastMate(player: Player, call: Call): void {
  const [mate] = castMatesOf(player);
  const { server } = player;
  const isOpen = (): boolean => journeyOf(player).meeting?.id === call.id && !call.foe.helper && !isFighting(player);
  if (!mate) return;
  server.after(COMING, () => {
    if (!isOpen()) return;
    setHelper(call, mate);
    tellTeam(player);
  });
  server.after(WINNING, () => {
    if (call.foe.helper !== mate) return;
    endHelp(call, true, healthLeft(call.foe));
    tellTeam(player);
  });
}

function againstHelp(player: Player, call: Call | undefined): string | void {
  const { helpTimes, helpFrom } = journeyOf(player);
  if (!isExploringTime(player.server)) return "不在探索时间内";
  if (!call || call.finder.uid === player.uid) return "该求助已结束";
  if (call.foe.helper || [player, call.finder.player].some((one) => one && isFighting(one))) return "该探宝者正在战斗中";
  if (helpFrom > player.server.now()) return "协助冷却中";
  if (helpTimes < 1) return "协助次数不足";
}

function help(player: Player, call: Call): void {
  const { finder, foe } = call;
  const rival = foe.rival!;
  const journey = journeyOf(player);
  journey.helpTimes--;
  journey.helpFrom = player.server.now() + misc().helpCdTime;
  setHelper(call, personOf(player));
  tellTeam(player);
  fight(player, foe, {
    type: BattleType.DUNGEON_PLAYER,
    onEnd(won, hp, seconds) {
      // Without a blow nothing has happened but the march.
      if (!seconds) {
        journey.helpTimes++;
        journey.helpFrom = 0;
        setHelper(call);
        return void tellTeam(player);
      }
      const r = won ? drawReward(rivalRow().reward) : CONSOLATION;
      const extra = { markHost: finder.host.name, markName: finder.name, targetHost: rival.host.name, targetName: rival.name, hp };
      give(player, won ? "dungeon.helpWin" : "dungeon.helpLose", r, extraOf(extra));
      logOwn(player, DUNGEON_LOG_TYPE.LOG_TYPE_HELP, { mu: finder.uid, tu: rival.uid, hp, r });
      if (won) logTeam(player, DUNGEON_TEAM_LOG_TYPE.TEAM_LOG_TYPE_FIGHT_WIN, { tu: rival.uid, r });
      endHelp(call, won, hp);
      tellTeam(player);
      return won ? { [misc().scoreItemId]: rivalRow().score / 2 } : undefined;
    },
  });
}

/** Teammates help each other against rivals. */
export default feature({
  name: "dungeon_help",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_help_list: ({ player }) => sendCalls(player),
    rpc_server_dungeon_mark_help({ player, send }) {
      const { id = 0, foe } = journeyOf(player).meeting ?? {};
      if (!foe?.rival || !foe.isAttacked || foe.isMarked) return send.rpc_client_dungeon_mark_help(0);
      foe.isMarked = true;
      send.rpc_client_dungeon_mark_help(1);
      sendScene(player);
      tellTeam(player);
      awaitCastMate(player, { finder: personOf(player), id, foe });
    },
    rpc_server_dungeon_help({ player, send }, findUid, eventId) {
      const call = callsFor(player).find(({ finder, id }) => finder.uid === findUid && id === eventId);
      const may = resultFor(player, againstHelp(player, call));
      send.rpc_client_dungeon_help(findUid, eventId, may);
      if (may) help(player, call!);
      else sendCalls(player);
    },
  },
});
