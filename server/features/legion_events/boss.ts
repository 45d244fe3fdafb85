/*
 * Runs a boss fight that a whole legion shares through a week. Progress sits in one hunt for each
 * legion, while a player's own record holds the daily counts, the first allowed time and the
 * rewards waiting. No timer resets a hunt: huntOf makes it or catches it up when somebody asks for
 * it, and is the one place that opens the store. A fight goes from its handler through joinHunt to
 * startFight; when it settles, score books the damage by strike and puts the winnings in the box
 * of each account in the legion, where they wait to be claimed.
 */
import { BattleType } from "#battle/battle_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { chiefs } from "#generals/tables/roster/others";
import { bandsOf, boxStepAt, stepsOf } from "#legion_events/boss/damage_boxes";
import { CheerKind, LEGION_BOSS_LOG_TYPE, legionBossCalls, LegionBossCheerLogEntry, LegionBossLogEntry } from "#legion_events/boss/schema";
import { Mission_Type } from "#missions/mission_const";
import { type Army, armyOf, boss, forceOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { add, drawByWeight, give, take } from "#server/features/items/items";
import { castOf, presentOf } from "#server/features/legion/perks/members";
import { playersOf } from "#server/features/legion/roster";
import { setMark } from "#server/features/login/login";
import { takeDone } from "#server/features/missions/claims";
import { addMissions, advanceType, renewMissions, sendMissions } from "#server/features/missions/missions";
import { knowRobots } from "#server/features/player/cards";
import { tell } from "#server/features/social/channels";
import { GameServer } from "#server/game_server";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { robot } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { type Legion, legionOf } from "#server/world/legions";
import { findPerson, type Person, personOf } from "#server/world/people";
import { shared } from "#server/world/shared";
import { startOfDay, weekdayOf, weekOf } from "#server/world/time";

const { LEGION_BOSS } = Mission_Type;
const CHIEF = chiefs.find(({ key }) => key === "wutugu")!;
/** The boss's force in that of an attacker without cheers. */
const BOSS_STRENGTH = 0.6;
/** The boxes' steps lie far above what fights deal otherwise, so both sides are so many times as strong here. */
const SCALE = 10;
const LOG_LINES = 50;

const misc = () => serverTable("info_legion_boss_misc")[1]!;
const bosses = () => serverTable("info_legion_boss");
const boxesFor = (damage: number): number =>
  boxStepAt(damage, stepsOf(serverTable("info_legion_boss_step")), bandsOf(serverTable("info_legion_boss_overflow"))).boxes;

/** How far a legion has come this week. */
interface Hunt {
  week: number;
  /** The last day on which the cast has fought. */
  day: number;
  /**
   * Key of the boss now being fought; keys start at 1 and the next boss has the next number.
   */
  targetBoss: number;
  /**
   * Damage to the present boss only. After a strike it is below that boss's layerHp, since the
   * surplus moves on to the next.
   */
  damage: number;
  /** By uid. */
  dealt: Map<number, number>;
  logs: LegionBossLogEntry[];
  cheers: LegionBossCheerLogEntry[];
  /**
   * Stays as it was when the cheers run out, so read it through layersAt rather than directly.
   */
  cheerTimes: number;
  cheerEndTime: number;
}

const hunts = shared(() => new Map<string, Hunt>());

/** Some of the cast have fought and cheered by the time that anybody looks; on later days those who are in the game do. */
function huntOf(server: GameServer, legion: Legion): Hunt {
  const [today, week] = [server.today(), weekOf(server.today())];
  const known = hunts(server).get(legion.id);
  if (known?.day === today) return known;
  const isNew = known?.week !== week;
  // A new hunt starts on the day before today, so the loop below runs for today alone. A kept hunt
  // last seen on day 3 and opened on day 5 runs for days 4 and 5.
  const hunt: Hunt = isNew
    ? { week, day: today - 1, targetBoss: 1, damage: 0, dealt: new Map(), logs: [], cheers: [], cheerTimes: 0, cheerEndTime: 0 }
    : known;
  hunts(server).set(legion.id, hunt);
  const fightersOn = (day: number): Person[] => (misc().openDays.includes(weekdayOf(day)) ? presentOf(legion) : []);
  while (hunt.day < today) {
    hunt.day++;
    // The first round of a new hunt takes up to ten of the cast even on a closed day; later rounds
    // have fighters on open days only.
    for (const person of isNew ? castOf(legion).slice(0, 10) : fightersOn(hunt.day)) {
      const { grade } = findPerson(server, person.uid)!;
      const won = strike(hunt, person, grade * (40_000 + dice("boss", person.uid)(50_000)));
      // What the first week has brought is in a veteran's box from the start.
      for (const member of known ? playersOf(server, legion) : []) add(member.of(legionBoss).reward, won);
    }
  }
  // With three present the cheers lie 1311, 874 and 437 before now. The oldest must come first, as
  // each cheer builds on the layers still running at its own time.
  for (const [i, { name }] of presentOf(legion).slice(0, 3).entries())
    cheer(hunt, name, i ? CheerKind.GOLD : CheerKind.COIN, server.now() - 437 * (3 - i));
  return hunt;
}

/** Counts a fight; answers with what it brings to every member. */
function strike(hunt: Hunt, { uid, name }: Person, damage: number): RewardMap {
  const won: RewardMap = {};
  const log = (type: LEGION_BOSS_LOG_TYPE, args: object) => hunt.logs.push({ type, args: JSON.stringify({ n: name, ...args }) });
  const boxes = boxesFor(damage);
  const contents = Object.values(serverTable("info_legion_boss_box")[1]!.damageReward).map(
    ({ weight, reward }) => [weight, reward] as const,
  );
  for (let i = 0; i < boxes; i++) add(won, drawByWeight(contents));
  if (boxes) log(LEGION_BOSS_LOG_TYPE.HURT_BOX, { d: damage, r: boxes });
  hunt.dealt.set(uid, (hunt.dealt.get(uid) ?? 0) + damage);
  // A function, not a constant, because the target can change while the loop runs.
  const hp = (): number => getInt64(bosses()[hunt.targetBoss]!.layerHp);
  // One blow can fell several bosses. If two in a row have 100 health, damage of 250 fells both
  // and leaves 50 on the third, provided that one has more than 50. The health must be above zero,
  // or the loop would not end.
  for (hunt.damage += damage; hunt.damage >= hp();) {
    hunt.damage -= hp();
    // Reward and log entry belong to the boss that fell, so both come before the target moves on.
    add(won, bosses()[hunt.targetBoss]!.bossRewards);
    log(LEGION_BOSS_LOG_TYPE.KILL_BOSS, { i: hunt.targetBoss });
    // The last one gets up again.
    if (bosses()[hunt.targetBoss + 1]) hunt.targetBoss++;
  }
  return won;
}

const layersAt = (hunt: Hunt, time: number): number => (time < hunt.cheerEndTime ? hunt.cheerTimes : 0);

function cheer(hunt: Hunt, name: string, type: CheerKind, cheerTime: number): void {
  // Builds on layers still running: two become three, up to the limit, while after the end time
  // the count starts again at one.
  hunt.cheerTimes = Math.min(misc().maxCheerBuffLayers, layersAt(hunt, cheerTime) + 1);
  // Each cheer restarts the time for all the layers together.
  hunt.cheerEndTime = cheerTime + misc().cheerKeepTime;
  hunt.cheers.push({ name, cheerTime, type });
}

/**
 * Gives undefined without a legion. Asking is no mere read, since huntOf may let the cast fight
 * and cheer first.
 */
function ownHunt({ server, uid }: Player): Hunt | undefined {
  const legion = legionOf(server, uid);
  return legion && huntOf(server, legion);
}

/** The legion's hunt if the player may take part now; else the player is told why not. */
function joinHunt(player: Player): Hunt | void {
  const { server } = player;
  if (!misc().openDays.includes(weekdayOf(server.today()))) return tell(player, "军团挑战时间为周一至周五");
  if (server.now() < player.of(legionBoss).newFightTime) return tell(player, "新成员需要次日才能参与此玩法！");
  return ownHunt(player) ?? tell(player, "请先加入/创建一个军团");
}

/** The player's record was behind the server's. */
function refuse(player: Player, reason: string): void {
  tell(player, reason);
  sendInfo(player);
}

function sendInfo(player: Player): void {
  const hunt = ownHunt(player);
  const { fights, reward, ...own } = player.of(legionBoss);
  const waiting = rewardsToArray(reward);
  const flag = Number(!!hunt && waiting.length > 0);
  // The mark is set before the early return, so that a player without a legion has it cleared even
  // with rewards waiting.
  setMark(player, CommonTipsConfig.LEGION_BOSS, flag);
  if (!hunt) return;
  player.push(legionBossCalls, "rpc_client_legion_boss_info", {
    ...own,
    targetBoss: hunt.targetBoss,
    totalDamage: int64ToNumArr(hunt.damage),
    lastChallengeTimes: misc().fightTimes - fights,
    cheerEndTime: hunt.cheerEndTime,
    cheerTimes: layersAt(hunt, player.server.now()),
    reward: waiting,
  });
}

function fellowsOf({ server, uid }: Player): Player[] {
  const legion = legionOf(server, uid);
  return legion ? playersOf(server, legion) : [];
}

function score(player: Player, damage: number): void {
  // The hunt is looked up again when the fight ends: one that runs past midnight counts for the
  // hunt as it is then, and a player without a legion by then books nothing.
  const hunt = ownHunt(player);
  if (!hunt) return;
  const won = strike(hunt, personOf(player), damage);
  advanceType(player, LEGION_BOSS, damage);
  for (const member of fellowsOf(player)) {
    // Each account gets the full winnings; they are not divided.
    add(member.of(legionBoss).reward, won);
    sendInfo(member);
  }
}

const scaled = (army: Army, factor: number): Army => ({
  ...army,
  generals: army.generals.map((one) => ({ ...one, force: Math.round(one.force * factor) })),
});

function fight(player: Player, hunt: Hunt): void {
  const own = armyOf(player);
  // The buff is in ten-thousandths for each layer: 500 with three layers gives 0.15, and the
  // attack is then scaled by 11.5.
  const bonus = (layersAt(hunt, player.server.now()) * Object.values(misc().cheerBuff)[0]!) / 10_000;
  // Built from the attacker's force before the cheers, so that a cheer strengthens only one side.
  const chief = boss(CHIEF.id, forceOf(own) * BOSS_STRENGTH, own.user.grade);
  startFight(player, {
    type: BattleType.LegionBoss,
    attack: scaled(own, SCALE * (1 + bonus)),
    defence: scaled({ ...chief, user: { ...chief.user, name: bosses()[hunt.targetBoss]!.name } }, SCALE),
    goal: { bossLayers: Infinity },
    settle({ damage, seconds }) {
      // Whoever leaves before the first blow keeps the challenge.
      if (!seconds) player.of(legionBoss).fights = 0;
      score(player, damage);
      return { rewards: seconds ? misc().fightRewards : {}, ext: { totalDamage: damage } };
    },
  });
}

const tasksOf = ({ server, uid }: Player): string[] => (legionOf(server, uid) ? misc().taskList : []);
const rested = () => ({ fights: 0, coinCheerTimes: 0, goldCheerTimes: 0 });

/** The boss of the weekdays. Challenges and cheers are daily; bosses, rank and achievements start anew on Monday. */
const legionBoss = feature({
  name: "legion_boss",
  calls: legionBossCalls,
  state: ({ isVeteran }) => ({
    ...rested(),
    newFightTime: 0,
    reward: (isVeteran ? { 103000: 120, 103002: 1400, 104000: 15 } : {}) as RewardMap,
  }),
  handlers: {
    rpc_server_legion_boss_info: ({ player }): void => sendInfo(player),
    rpc_server_legion_boss_fight({ player, state, send }): void {
      const mayFight = state.fights < misc().fightTimes;
      const hunt = !isFighting(player) && (mayFight ? joinHunt(player) : refuse(player, "挑战次数不足，无法挑战"));
      send.rpc_client_legion_boss_fight(hunt ? 1 : 0);
      if (!hunt) return;
      state.fights++;
      fight(player, hunt);
    },
    rpc_server_legion_boss_cheer({ player, state, server, send }, kind): void {
      const [count, cost] =
        kind === CheerKind.COIN ? (["coinCheerTimes", "coinCheerCost"] as const) : (["goldCheerTimes", "goldCheerCost"] as const);
      const hunt = state[count] < misc()[count] ? joinHunt(player) : refuse(player, "鼓舞次数已达上限");
      // Payment comes last in the test, so a refused cheer costs nothing.
      if (!hunt || !take(player, misc()[cost])) return send.rpc_client_legion_boss_cheer(0, kind);
      state[count]++;
      cheer(hunt, personOf(player).name, kind, server.now());
      for (const member of fellowsOf(player)) sendInfo(member);
      send.rpc_client_legion_boss_cheer(1, kind);
    },
    rpc_server_legion_boss_reward({ player, state, send }): void {
      const waits = Object.keys(state.reward).length > 0;
      if (waits) give(player, "legionBoss.reward", state.reward);
      state.reward = {};
      sendInfo(player);
      send.rpc_client_legion_boss_reward(Number(waits));
    },
    rpc_server_legion_boss_rank({ player, server, send }): void {
      const members = legionOf(server, player.uid)?.members;
      // Damage of somebody who has left stays in the hunt but isn't listed. Equal damage keeps the
      // order of the first booked fights, yet gets different ranks.
      const dealt = [...(ownHunt(player)?.dealt ?? [])].filter(([uid, damage]) => damage && members?.has(uid)).sort((a, b) => b[1] - a[1]);
      send.rpc_client_legion_boss_rank(
        dealt.map(([uid, damage], i) => {
          const { name, grade, avatar, avatarFrame } = findPerson(server, uid)!;
          return { rank: i + 1, uid, name, grade, avatar, avaFrame: Number(avatarFrame), totalDamage: int64ToNumArr(damage) };
        }),
      );
    },
    rpc_server_legion_boss_log: ({ player, send }): void => send.rpc_client_legion_boss_log(ownHunt(player)?.logs.slice(-LOG_LINES) ?? []),
    rpc_server_legion_boss_cheer_log({ player, server, send }): void {
      // A cheer from yesterday that still ran at midnight is kept: given at 23:50 and lasting 30
      // minutes, it is listed today.
      const today = ownHunt(player)?.cheers.filter(({ cheerTime }) => cheerTime + misc().cheerKeepTime > startOfDay(server.today()));
      send.rpc_client_legion_boss_cheer_log(today?.slice(-LOG_LINES) ?? []);
    },
  },
  commands: {
    boss: {
      list: { "军团挑战：造成 2000 万伤害": "20000000" },
      run(player, word): string | void {
        const damage = wholeNumber(word, 1, 2_000_000_000);
        return damage ? score(player, damage) : "伤害是 1 到 20 亿";
      },
    },
    cheers: {
      list: { "军团挑战：鼓舞层数加满": "" },
      run(player): string | void {
        const hunt = ownHunt(player);
        if (!hunt) return "请先加入/创建一个军团";
        Object.assign(hunt, { cheerTimes: misc().maxCheerBuffLayers, cheerEndTime: player.server.now() + misc().cheerKeepTime });
        for (const member of fellowsOf(player)) sendInfo(member);
      },
    },
  },
  onEnter({ player }): void {
    addMissions(player, tasksOf(player));
    sendInfo(player);
  },
  onLegion(player): void {
    // Set at 15:00, this means waiting until the coming midnight; joinHunt holds back both fights
    // and cheers until then.
    player.of(legionBoss).newFightTime = startOfDay(player.server.today() + 1);
    sendMissions(player, addMissions(player, tasksOf(player)));
    sendInfo(player);
  },
  // Waiting rewards and newFightTime outlast the day.
  newDay: (state): void => void Object.assign(state, rested()),
  newWeek(_, player): void {
    // Finished missions are taken out for the mail before the list is renewed. The hunt needs
    // nothing here, as huntOf notices the new week.
    mailLeftovers(player, [LeftBy.BOSS], [takeDone(player, LEGION_BOSS)]);
    renewMissions(player, LEGION_BOSS, tasksOf(player));
  },
});
export default legionBoss;

knowRobots((uid) => {
  // The boss's key serves as its stars and sets its grade: boss 3 gets grade 55. For a uid that
  // belongs to no boss, the row and the answer are undefined.
  const [stars, row] = Object.entries(bosses()).find(([, { robotId }]) => robotId === uid) ?? [];
  if (!row) return undefined;
  const person = robot(uid, 40 + 5 * Number(stars));
  return { ...person, name: row.name, team: [{ ...person.team[0]!, gTmpId: CHIEF.id, name: row.name, star: Number(stars) }] };
});
