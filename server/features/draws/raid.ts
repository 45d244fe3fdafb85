/*
 * Runs a timed raid in which players strike a boss they share. Each player has a part with damage,
 * cheers and claims for one window, while the room of `raid_room` sums up the damage and cheers of
 * everybody. `fight` adds to both when it settles, and the boards rank by the damage in the parts.
 * There is no timer for the end: the next call of `partOf` after the window has changed mails the
 * rewards and resets the parts. Handlers should therefore reach a part through `partOf`.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { RewardMap } from "#core/data/records";
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { fightAlienCalls, type YzRoomPlayer } from "#draws/raid/schema";
import { rowsOf } from "#draws/table_rows";
import { chiefs } from "#generals/tables/roster/others";
import { ItemId } from "#items/item_const";
import { armyOf, boss, forceOf, isFighting, startFight, usualDamage } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { rankBoardOf, rankBy } from "#server/features/arenas/rank_kinds";
import { add, give, take } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { knowRobots } from "#server/features/player/cards";
import { joinChannel, leaveChannel, linesOf, recordLine } from "#server/features/social/channels";
import { sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { robot } from "#server/world/cast";
import { people, type Person, personOf } from "#server/world/people";
import { shared } from "#server/world/shared";
import { ChatType } from "#social/chat/chat_const";
import { bossAfter, bossIdxOf, callRaid, raidRoom, raidRules, raidWindow, sendRaidRoom } from "./raid_room";

/** The boss's force in the attacker's. */
const BOSS_STRENGTH = 0.45;
/** So many of the cast stand in the room; with each blow of a player the room's bar grows as if all its places had struck. */
const FIGURES = 30;
/**
 * Scores round up: 1 damage is 1 point, 1000 still 1, and 1001 already 2.
 */
const DAMAGE_PER_POINT = 1000;

/**
 * `start` names the window that the part belongs to; `partOf` compares it with the present one to
 * see whether the part is out of date.
 */
const untouched = (start: number) => ({
  start,
  damage: 0,
  nextFightTime: 0,
  cheers: 0,
  sawCamp: false,
  told: false,
  claimed: new Set<number>(),
});

/** The evening's raid against the tribes. */
const raid = feature({
  name: "fight_alien",
  calls: fightAlienCalls,
  state: ({ server }) => untouched(raidWindow(server).start),
  handlers: {
    rpc_server_fight_alien_info: ({ player }): void => sendInfo(player),
    rpc_server_fight_alien_achieve_info: ({ player }): void => sendAchievements(player),
    rpc_server_fight_alien_room: ({ player }): void => enterRoom(player),
    // Without this the player would go on getting the room's news and its chat.
    rpc_server_fight_alien_leave_room({ player, server }): void {
      raidRoom(server).players.delete(player);
      leaveChannel(player, ChatType.YIZU);
    },
    rpc_server_fight_alien_view_camp: ({ player }): void => void (partOf(player).sawCamp = true),
    rpc_server_fight_alien_fight({ player, server, send }): void {
      const allowed = mayRaid(player) && !isFighting(player) && server.now() >= partOf(player).nextFightTime;
      // The answer goes out before the fight begins, and a refusal ends here with a 0.
      send.rpc_client_fight_alien_fight(Number(allowed));
      if (allowed) fight(player);
    },
    rpc_server_fight_alien_cheer: ({ player, send }): void => send.rpc_client_fight_alien_cheer(Number(cheer(player))),
    rpc_server_fight_alien_achieve_reward({ player, send }, idx): void {
      const part = partOf(player);
      const row = claimable(part).find(({ id }) => id === idx);
      // The answer itself marks it as claimed, so a refusal gets the list instead.
      if (!row) return sendAchievements(player);
      part.claimed.add(idx);
      give(player, "fightAlien.achieve", row.reward);
      send.rpc_client_fight_alien_achieve_reward(idx, 1);
    },
  },
  commands: {
    raid: {
      list: { 立即开启讨伐异族: "1800", 开启半分钟的讨伐: "30" },
      run({ server }, word = "1800"): string | void {
        const seconds = wholeNumber(word, 1, 86_400);
        if (!seconds) return "the seconds must be from 1 to 86400";
        callRaid(server, seconds);
        // The called window has a start of its own, so this also pays and renews the parts of the
        // former one, unless a fight still holds them.
        for (const player of server.players) sendInfo(player);
      },
    },
  },
  onEnter: ({ player }): void => sendInfo(player),
  onJump: ({ player }): void => sendInfo(player),
});
export default raid;

type Part = ReturnType<typeof untouched>;

/** Those who fight in the raid now. */
const fighting = shared(() => new Set<Player>());

/**
 * The end needs no check: `raidWindow` moves on to the next window once one is over, and that
 * one's start lies ahead.
 */
const mayRaid = (player: Player): boolean => player.server.now() >= raidWindow(player.server).start && isUnlocked(player, "YZ");
const scoreOf = (damage: number): number => Math.ceil(damage / DAMAGE_PER_POINT);
const claimable = ({ damage, claimed }: Part) =>
  rowsOf(serverTable("info_yz_cj")).filter(({ id, needDamage }) => !claimed.has(id) && damage >= getInt64(needDamage));
/**
 * A negative order, as for somebody without a place, becomes 0.
 */
const rankOf = (player: Player, kind: Rank_Type): number => Math.max(0, rankBoardOf(player, kind).mine.rankOrder);

/**
 * The player's part in the present window. One that is over is paid first, to all, before anybody leaves its boards; and it
 * lasts until those who fight at its end have scored.
 */
function partOf(player: Player): Part {
  const { start } = raidWindow(player.server);
  // Looks at the whole server, not just at this player, because the ranks depend on everybody's
  // damage.
  const former = player.server.players.filter((one) => one.of(raid).start !== start);
  // The caller may thus get a part whose `start` is still the old one; `sendInfo` allows for that.
  if (former.some((one) => fighting(player.server).has(one))) return player.of(raid);
  // Two loops on purpose: if each player were reset right after being paid, those still to be paid
  // would move up on the boards. A part without damage gets no mail.
  for (const one of former) if (one.of(raid).damage) mailRewards(one, one.of(raid));
  for (const one of former) Object.assign(one.of(raid), untouched(start));
  return player.of(raid);
}

function mailRewards(player: Player, part: Part): void {
  const reward: RewardMap = {};
  // Asks for the room by the part's own start, since the default would be the room of the new
  // window.
  const { level } = bossAfter(raidRoom(player.server, part.start).damage);
  const [campRank, rank] = [rankOf(player, Rank_Type.YZ_ZY), rankOf(player, Rank_Type.YZ_PLAYER)];
  // The first row is the last whose `needLv` is reached, so the table must rise by level. The
  // player's rank counts with both ends of `rankScope`: a scope of 4 to 10 takes in 4 and 10.
  // Unclaimed achievements come along too.
  const earned = [
    Object.values(serverTable("info_yz_award")).findLast(({ needLv }) => needLv <= level),
    Object.values(serverTable("info_yz_camp_award")).find(({ rankScope }) => rankScope[0] === campRank),
    Object.values(serverTable("info_yz_player_award")).find(({ rankScope: [first, last] }) => first <= rank && rank <= last),
    ...claimable(part),
  ];
  // A rank without a row adds nothing.
  for (const row of earned) add(reward, row?.reward ?? {});
  const text = `本次讨伐已结束，首领被打到${level}级，阵营名列第${campRank}名。层数、排行与未领取的成就奖励一并奉上。`;
  sendMail(player, { title: "讨伐异族奖励", text, reward });
}

function sendInfo(player: Player): void {
  const { start, end } = raidWindow(player.server);
  const latest = partOf(player);
  // While a late fight holds the old part back, the client is shown an empty one for the new
  // window instead of the old damage.
  const part = latest.start === start ? latest : untouched(start);
  const isOpen = mayRaid(player);
  player.push(fightAlienCalls, "rpc_client_fight_alien_info", {
    actStartTime: start,
    actEndTime: end,
    nextFightTime: part.nextFightTime,
    cheerRewardTimes: part.cheers,
    damageCount: int64ToNumArr(part.damage),
    hasViewCamp: Number(part.sawCamp),
    campId: (player.uid % 3) + 1,
    campRank: isOpen ? rankOf(player, Rank_Type.YZ_ZY) : 0,
    playerRank: part.damage ? rankOf(player, Rank_Type.YZ_PLAYER) : 0,
  });
  // The mark is set once in a window, at the first news after it has opened.
  if (!isOpen || part.told) return;
  part.told = true;
  setMark(player, CommonTipsConfig.FA_OPEN);
}

function sendAchievements(player: Player): void {
  const { claimed } = partOf(player);
  const states = rowsOf(serverTable("info_yz_cj")).map(({ id }) => ({ idx: id, isReward: Number(claimed.has(id)) }));
  player.push(fightAlienCalls, "rpc_client_fight_alien_achieve_info", states);
}

const figureOf = ({ uid, name, avatar, avatarFrame }: Person): YzRoomPlayer => ({ uid, name, avatar, avaFrame: Number(avatarFrame) });

function enterRoom(player: Player): void {
  if (!mayRaid(player)) return;
  const { server } = player;
  const { players } = raidRoom(server);
  // Taken out first, so that somebody who enters twice is not announced to themselves.
  players.delete(player);
  for (const other of players) other.push(fightAlienCalls, "rpc_client_fight_alien_room_player_add", figureOf(personOf(player)));
  players.add(player);
  // There is room for the first only: players, then whoever of the cast is online.
  const cast = people(server, player.host)
    .filter((person) => !person.player)
    .sort((a, b) => a.awayFor - b.awayFor);
  // Those who are away keep their place in the room but are not drawn.
  const here = [...players].filter(({ awayFor }) => !awayFor);
  // Players come before the cast, as the client has room for the first ones only.
  const standing = [...here.map(personOf), ...cast.slice(0, FIGURES)];
  sendRaidRoom(server);
  player.push(fightAlienCalls, "rpc_client_fight_alien_room_player_info", standing.map(figureOf));
  // The window's start names the chat room, so each raid begins with a chat of its own, and the
  // first to enter finds one line from the cast there.
  const room = `${raidWindow(server).start}`;
  if (!linesOf(server, ChatType.YIZU, room).length)
    recordLine(server, ChatType.YIZU, room, { from: cast[0], message: "先鼓舞再开打，冲啊！" });
  joinChannel(player, ChatType.YIZU, room);
}

function cheer(player: Player): boolean {
  const { cheerCost, cheerReward, cheerRewardNum, maxCheerLayer } = raidRules();
  const [part, room] = [partOf(player), raidRoom(player.server)];
  // The first `cheerRewardNum` cheers are rewarded and allowed even when the room is full; later
  // ones are refused then, as they would bring nothing.
  const isRewarded = part.cheers < cheerRewardNum;
  // `take` is asked last, so a refused cheer costs nothing.
  if (!mayRaid(player) || (!isRewarded && room.cheers >= maxCheerLayer) || !take(player, cheerCost)) return false;
  room.cheers = Math.min(maxCheerLayer, room.cheers + 1);
  if (isRewarded) {
    part.cheers++;
    give(player, "fightAlien.cheer", cheerReward);
  }
  sendInfo(player);
  sendRaidRoom(player.server);
  return true;
}

/**
 * Each image in the enemy table needs a chief with that key, for the callers read its `id`
 * unchecked.
 */
const chiefOf = (image: string) => chiefs.find(({ key }) => image === `body_${key}`)!;

function fight(player: Player): void {
  const { server } = player;
  // Part and room are fixed here, so a fight that outlasts its window still scores for the one it
  // began in.
  const part = partOf(player);
  const room = raidRoom(server);
  const attack = armyOf(player);
  const { img, cheerBuff, cheerCamp } = serverTable("info_yz_enemy")[bossIdxOf(server)]!;
  // The buff counts in ten-thousandths per cheer: 24 cheers at a buff of 100 make 0.24, so a force
  // of 1000 becomes 1240.
  const bonus = (room.cheers * Object.values(cheerBuff)[0]!) / 10_000;
  const generals = attack.generals.map((one) =>
    cheerCamp.includes(serverTable("info_generals")[one.gid]!.home) ? { ...one, force: Math.round(one.force * (1 + bonus)) } : one,
  );
  // The boss is measured by `attack`, without the cheers' bonus; with `generals` it would grow
  // along and cancel part of the bonus.
  startFight(player, {
    type: BattleType.FightAlien,
    attack: { ...attack, generals },
    defence: boss(chiefOf(img).id, forceOf(attack) * BOSS_STRENGTH, attack.user.grade),
    goal: { bossLayers: bossAfter(room.damage).row.hpLayer },
    settle({ damage, seconds }) {
      // Must come before `sendInfo`, whose `partOf` would otherwise still find this player
      // fighting and put off the payment.
      fighting(server).delete(player);
      // Taken as a difference of totals, so the steps add up to the board's score: 1500 and then
      // 1200 damage give 2 and 1 points, where rounding each alone would give 4.
      const totalAddScore = scoreOf(part.damage + damage) - scoreOf(part.damage);
      part.damage += damage;
      // Whoever leaves before the first blow needs no rest.
      if (seconds) part.nextFightTime = server.now() + raidRules().fightColdTime;
      room.damage += Math.round(damage * raidRules().roomPlayer);
      // After the damage is booked, since this call may already pay for the window and reset the
      // part.
      sendInfo(player);
      sendAchievements(player);
      sendRaidRoom(server);
      return { rewards: damage ? { [ItemId.jinBi]: 5000 } : undefined, ext: { totalDamage: damage, totalAddScore } };
    },
  });
  // From here until `settle`, nobody's old part is paid or reset.
  fighting(server).add(player);
}

/** The cast fights two to seven times, each camp as often as the others. */
for (const kind of [Rank_Type.YZ_ZY, Rank_Type.YZ_PLAYER])
  rankBy(kind, {
    // Read straight from the state: `partOf` pays by these very ranks and can't be asked while it
    // does so.
    value: (player) => scoreOf(player.of(raid).damage),
    cast: (person) => scoreOf(usualDamage(person) * (2 + (Math.floor(person.uid / 3) % 6))),
  });

// Lets the boss be looked up like a person: a uid that some row names as its `robotId` gets that
// row's name and a team of its chief alone. Other uids get undefined.
knowRobots((uid) => {
  const row = Object.values(serverTable("info_yz_enemy")).find(({ robotId }) => robotId === uid);
  if (!row) return undefined;
  const person = robot(uid, 80);
  return { ...person, name: row.name, team: [{ ...person.team[0]!, gTmpId: chiefOf(row.img).id, star: 0 }] };
});
