import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { armyOf, forceOf, isFighting, robot, startFight } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { serverTable } from "#server/tables";
import { robot as castRobot } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { people, type Person } from "#server/world/people";
import { DAY } from "#server/world/time";
import { trialCalls, type TrialFastReward, type TrialPasser, type TrialViewInfo } from "#treasures/trial/schema";
import { rankBy } from "../arenas/rank_kinds";
import { give, take } from "../items/items";
import { advance, followStanding } from "../missions/missions";
import { knowRobots } from "../player/cards";

/** So far the cast has come; the enemies of the chapters that most of them have passed are weakened. */
const [CAST_LEVEL, WEAKENED_LEVEL, WEAKENED] = [720, 300, 0.9];
const [VETERAN_LEVEL, FIRST_ROBOT, GUARDS] = [26, 4000, 4];
const NOBODY: TrialPasser = { uid: 0, name: "", force: 0, icon: "", passTime: 0, grade: 0 };

const misc = () => serverTable("info_pve_trial_misc")["1"]!;
const levels = () => serverTable("info_pve_trial_level");
const chapters = () => serverTable("info_pve_trial_chapter");
/** How many chapters end at or below a level. */
const chaptersDone = (passed: number): number => (levels()[passed + 1]?.cid ?? Object.keys(chapters()).length + 1) - 1;

function newState({ isVeteran }: Player) {
  const passed = isVeteran ? VETERAN_LEVEL : 0;
  return {
    passed,
    chaptersClaimed: chaptersDone(passed),
    pioneered: new Set(isVeteran ? [1] : []),
    tries: misc().maxTryTimes,
    recoveredAt: 0,
    bought: 0,
    yesterday: passed,
    dayClaimed: false,
  };
}
type State = ReturnType<typeof newState>;

/** The strategy trial. It answers whatever the unlock table says, which keeps the screen closed for now. */
const trial = feature({
  name: "trial",
  calls: trialCalls,
  state: newState,
  handlers: {
    rpc_server_trial_info: ({ player }): void => sendInfo(player),
    rpc_server_trial_challenge_view({ player, state, send }): void {
      send.rpc_client_trial_challenge_view(recordsOf(player, nextLevel(state)));
      // For the screen's red mark: in the middle of a chapter the client doesn't ask.
      send.rpc_client_trial_fast_reward_view(pioneerList(state));
    },
    rpc_server_trial_challenge({ player, state, send }, skipFlag): void {
      recover(player);
      const allowed = state.tries > 0 && nextLevel(state) > state.passed && !isFighting(player);
      send.rpc_client_trial_challenge(Number(allowed));
      if (allowed) fight(player, nextLevel(state), !!skipFlag);
    },
    rpc_server_trial_chap_reward({ player, state, send }): void {
      const allowed = isBoxWaiting(state);
      if (allowed) give(player, "trial.chapReward", chapters()[++state.chaptersClaimed]!.rewards);
      sendInfo(player);
      send.rpc_client_trial_chap_reward(Number(allowed));
    },
    rpc_server_trial_day_reward({ player, state, send }): void {
      const allowed = state.yesterday > 0 && !state.dayClaimed;
      if (allowed) {
        state.dayClaimed = true;
        give(player, "trial.dayReward", serverTable("info_pve_trial_daily_reward")[levels()[state.yesterday]!.cid]!.dayReward);
        for (const tracker of ["TrialDailyRewardTemplate", "TrialRewardTemplate"]) advance(player, tracker);
        sendInfo(player);
      }
      send.rpc_client_trial_day_reward(Number(allowed));
    },
    rpc_server_trial_fast_reward_view: ({ state, send }): void => send.rpc_client_trial_fast_reward_view(pioneerList(state)),
    rpc_server_trial_fast_reward({ player, state, send }, idx): void {
      const allowed = pioneerList(state)[idx - 1]?.canReward === 1;
      if (allowed) {
        state.pioneered.add(idx);
        give(player, "trial.fastReward", serverTable("info_pve_trial_reward")[idx]!.rewards);
      }
      send.rpc_client_trial_fast_reward([idx], Number(allowed));
    },
    rpc_server_trial_buy_try_times({ player, state, send }): void {
      const cost = misc().buyTryTimesCost[state.bought + 1];
      const done = !!cost && take(player, cost);
      if (done) {
        recover(player);
        state.bought++;
        state.tries++;
        sendInfo(player);
      }
      send.rpc_client_trial_buy_try_times(Number(done));
    },
  },
  standings: { TrialChallengeTemplate: (player): number => player.of(trial).passed },
  commands: {
    trial: {
      list: { 兵法试炼来到章末: "29", 兵法试炼无人到达之处: "800", 兵法试炼全部通关: "1000" },
      run(player, word): string | void {
        const most = Object.keys(levels()).length;
        const passed = wholeNumber(word, 0, most);
        if (passed === undefined) return `the level must be from 0 to ${most}`;
        Object.assign(player.of(trial), { passed, chaptersClaimed: chaptersDone(Math.max(0, passed - 1)) });
        sendInfo(player);
        followStanding(player);
      },
    },
  },
  newDay: (state): void => void Object.assign(state, { bought: 0, yesterday: state.passed, dayClaimed: false }),
  onDay: ({ player }): void => sendInfo(player),
  onEnter: ({ player }): void => sendInfo(player),
});
export default trial;

const isBoxWaiting = ({ passed, chaptersClaimed }: State): boolean => chaptersClaimed < chaptersDone(passed);
const nextLevel = (state: State): number => (isBoxWaiting(state) || !levels()[state.passed + 1] ? state.passed : state.passed + 1);
const enemyAt = (level: number): Person => castRobot(FIRST_ROBOT + level, 40 + Math.ceil(level / 4));

/** Gives back the tries that are due; with all of them in hand, time doesn't count. */
function recover(player: Player): void {
  const state = player.of(trial);
  const { maxTryTimes, tryRecoverTime } = misc();
  const now = player.server.now();
  for (; state.tries < maxTryTimes && state.recoveredAt + tryRecoverTime <= now; state.tries++) state.recoveredAt += tryRecoverTime;
  if (state.tries >= maxTryTimes) state.recoveredAt = now;
}

function sendInfo(player: Player): void {
  recover(player);
  const state = player.of(trial);
  player.push(trialCalls, "rpc_client_trial_info", {
    curLevel: state.passed,
    nextLevel: nextLevel(state),
    tryTimes: state.tries,
    preRecoverTime: state.recoveredAt,
    dayBuyTimes: state.bought,
    isChapReward: Number(!isBoxWaiting(state) && nextLevel(state) === state.passed),
    isDayReward: Number(state.dayClaimed),
    dayRewardLevel: state.yesterday,
  });
}

function recordsOf(player: Player, level: number): TrialViewInfo {
  if (level > CAST_LEVEL) return { fastUser: NOBODY, lowUser: NOBODY, isHasFast: 0 };
  const cast = people(player.server, player.host).filter((person) => !person.player);
  const draw = dice("trial", level);
  const passer = (from: number, days: number): TrialPasser => {
    const { uid, name, force, avatar, grade } = cast[(from + draw(10)) % cast.length]!;
    return { uid, name, force, icon: avatar, grade, passTime: player.server.now() - days * DAY - draw(DAY) };
  };
  return { fastUser: passer(0, 5), lowUser: passer(30, 1), isHasFast: Number(level <= WEAKENED_LEVEL) };
}

function pioneerList({ passed, pioneered }: State): TrialFastReward[] {
  return Object.values(serverTable("info_pve_trial_reward")).map(({ count }, i) => {
    const idx = i + 1;
    const isDone = idx <= chaptersDone(passed);
    const others = Math.max(0, chaptersDone(CAST_LEVEL) - i);
    return { idx, canReward: pioneered.has(idx) ? 2 : Number(isDone), lastNum: count - others - Number(isDone) };
  });
}

function fight(player: Player, level: number, skip: boolean): void {
  const state = player.of(trial);
  const enemy = enemyAt(level);
  const army = armyOf(enemy);
  const force = forceOf(army) * (level <= WEAKENED_LEVEL ? WEAKENED : 1);
  startFight(player, {
    type: BattleType.Trial,
    attack: armyOf(player),
    defence: robot(force, { id: enemy.uid, grade: enemy.grade, guards: GUARDS }),
    layout: enemy.city,
    skip,
    settle({ stars, seconds }) {
      // Whoever leaves before the first blow keeps the try.
      if (!stars && !seconds) return;
      recover(player);
      if (stars) state.passed = level;
      else state.tries--;
      sendInfo(player);
      followStanding(player);
      return { rewards: stars ? levels()[level]!.rewards : { [misc().itemId]: -1 } };
    },
  });
}

knowRobots((uid) => (levels()[uid - FIRST_ROBOT] ? enemyAt(uid - FIRST_ROBOT) : undefined));
rankBy(Rank_Type.TRIAL, { value: (player) => player.of(trial).passed });
