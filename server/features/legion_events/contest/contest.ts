/*
 * Runs the legions' contest from sign-up through two rounds of fighting to the rewards. The
 * requests work on the season of the player's present legion, whose last round is the running one;
 * the members share this state, so a change is sent to all of them who are players. An attack is
 * checked by `duelOf`, marks its target as besieged and is counted when the fight settles. Rewards
 * pass through `claim`, on request or by mail when the next sign-up begins, so a round pays a
 * player once.
 */
import { BattleType } from "#battle/battle_const";
import type { RewardMap } from "#core/data/records";
import { isOfficer } from "#legion/positions";
import { legionBattleCalls, RoundReward } from "#legion_events/contest/schema";
import { armyOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { playersOf } from "#server/features/legion/roster";
import { tell } from "#server/features/social/channels";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { legionOf } from "#server/world/legions";
import { memberEntry, mvpOf, playerEntries, reportsOf, resultPlayers, rewardStatusOf, seasonInfo, sidesOf } from "./records";
import {
  type ContestRun,
  count,
  endedSeasons,
  type Fighter,
  fighterIn,
  mayAttack,
  misc,
  newRound,
  qualifies,
  type Round,
  type Season,
  seasonOf,
  sideOf,
} from "./season";

/** The reward's row for an attack without a shield; those for more follow it. */
const NO_SHIELD = 3;
const NO_LEGION = "请先加入/创建一个军团";

const rewardOf = (id: number): RewardMap => serverTable("info_legion_battle_reward")[id]!.reward;
const runOf = ({ server }: Player): ContestRun => server.calendar.run("contest");

/** For the countdown among the timed challenges. */
const sendAhead = ({ player }: { player: Player }): void =>
  player.push(legionBattleCalls, "rpc_client_legion_battle_act_time", player.server.calendar.ahead("contest"));

/**
 * Undefined for a player without a legion; the callers take this as having no season and no
 * rounds.
 */
function ownSeason({ server, uid }: Player): Season | undefined {
  const legion = legionOf(server, uid);
  return legion && seasonOf(server, legion);
}

/** Outside a round the legion is shown as it is now. */
const shownRound = ({ server }: Player, season?: Season): Round | undefined =>
  season && (season.rounds.at(-1) ?? newRound(sideOf(server, season.legion)));

/** The end of the fighting, while it goes on. */
function fightEnd(player: Player): number | undefined {
  // Serves both as the time and as the test whether fighting goes on, so callers check it for
  // undefined before they count with it.
  const { phase, phases } = runOf(player);
  return phase === "fight1" || phase === "fight2" ? phases[phase].endTs : undefined;
}

/** The screens draw on the status, so it comes last. */
function sendStanding(player: Player, season?: Season): void {
  // `round` falls back to the legion as it is now, while `paired` does not. An unmatched round is
  // null, so the legion is still shown but counts as not grouped.
  const round = shownRound(player, season);
  const paired = season?.rounds.at(-1);
  player.push(legionBattleCalls, "rpc_client_legion_battle_legion_pair", { ...sidesOf(season, round), myMVP: mvpOf(round) });
  player.push(legionBattleCalls, "rpc_client_legion_battle_legion_status", {
    isSigned: Number(!!season?.signed),
    isGrouped: Number(!!paired),
    isCanBattle: Number(!!paired?.enemy && !!fightEnd(player)),
    rewardStatus: [0, 1].map((i) => rewardStatusOf(season?.rounds[i], player.uid)),
  });
}

function sendOverview(player: Player): void {
  const season = ownSeason(player);
  // Before the sign-up there is no round to show, so the member list is sent empty.
  const round = season?.signed ? shownRound(player, season) : undefined;
  // The first round's reports name those who fought then.
  const players = [season?.rounds[0], round].flatMap((one) => [...playerEntries(one?.own), ...playerEntries(one?.enemy)]);
  const members = [round?.own, round?.enemy].flatMap((side) => side?.fighters.map((one) => memberEntry(round!, one, player.uid)) ?? []);
  player.push(legionBattleCalls, "rpc_client_legion_battle_turn", seasonInfo(runOf(player)));
  // Whoever fought in both rounds is listed twice above. The Map keeps the last entry for a uid,
  // so the present round's wins over the first round's.
  player.push(legionBattleCalls, "rpc_client_legion_battle_player_info", [...new Map(players.map((one) => [one.uid, one])).values()]);
  player.push(legionBattleCalls, "rpc_client_legion_battle_member_info", members);
  sendStanding(player, season);
}

function tellLegion({ server }: Player, { legion }: Season): void {
  for (const member of playersOf(server, legion)) sendOverview(member);
}

/** Answers with what speaks against it. */
function signUp(player: Player): string | void {
  const season = ownSeason(player);
  if (!season) return NO_LEGION;
  if (runOf(player).phase !== "signUp") return "当前不在报名时间";
  // The member is sure to be found, because `ownSeason` has looked up the legion by this same uid.
  if (!isOfficer(season.legion.members.get(player.uid)!)) return "只有军团长或副团长可以报名";
  const { sign_member_amount, sign_force } = misc().signCondition;
  // The force is told in units of 万: a condition of 5,000,000 reads as 500万.
  if (!qualifies(sideOf(player.server, season.legion))) return `军团需达到${sign_member_amount}人且总战力达到${sign_force / 10_000}万`;
  season.signed = true;
  tellLegion(player, season);
}

/** The round with both fighters, or what speaks against the attack. */
function duelOf(player: Player, uid: number): [Round, Fighter, Fighter] | string {
  // The checks run from the general to the particular, and the first that fails gives the message.
  // The attacker must be in the own side of the last round and the target in the enemy's, so
  // newcomers to the legion can't attack.
  const round = ownSeason(player)?.rounds.at(-1);
  const end = fightEnd(player);
  const [by, on] = [fighterIn(round?.own, player.uid), fighterIn(round?.enemy, uid)];
  if (!end) return "当前不在对战时间";
  if (!round || !by || !on) return "不满足挑战条件";
  if (isFighting(player)) return "正在战斗中";
  // With a protected time of 60, an attack is refused when 60 seconds are left and accepted when
  // 61 are.
  if (end - player.server.now() <= misc().fightEndProtectTime) return "本轮即将结算，无法发起挑战";
  // Attacks are matched by the fighter object, not the uid, so the same object must be handed on
  // to `count`.
  if (round.attacks.filter((one) => one.by === by).length >= misc().atkCnt) return "挑战次数不足";
  return mayAttack(round, by, on) ? [round, by, on] : "该对手当前无法挑战";
}

function attack(player: Player, round: Round, by: Fighter, on: Fighter): void {
  const { server } = player;
  // Goes to the attacker's legion, and to nobody once the round has its outcome. The entries are
  // built anew for each member because they hold the viewer's own attacks, and the standing
  // follows them since the screens draw on it.
  const tellChange = (): void => {
    for (const member of round.outcome ? [] : playersOf(server, round.own.legion)) {
      for (const one of [by, on])
        member.push(legionBattleCalls, "rpc_client_legion_battle_update_member", memberEntry(round, one, member.uid));
      sendStanding(member, ownSeason(member));
    }
  };
  // Set before the first `tellChange` so that the members' entries are built with it; `settle`
  // lifts it again however the fight ended.
  on.besieged = true;
  tellChange();
  // Taken once, so that the force recorded at the end is the one the fight began with.
  const army = armyOf(player);
  startFight(player, {
    type: BattleType.LegionBattle,
    attack: army,
    defence: armyOf(on.person),
    layout: on.person.city,
    settle({ stars, percent, seconds }) {
      on.besieged = false;
      // Whoever leaves before the first blow keeps the attack.
      if (seconds && !round.outcome) count(round, { by, on, force: army.user.totalForce, stars, percent, time: server.now() });
      tellChange();
      // The fight is rewarded even if the round was decided meanwhile and it no longer counts. An
      // attack with 2 stars takes row 5, and one left before the first blow gets nothing.
      return { rewards: seconds ? rewardOf(NO_SHIELD + stars) : {} };
    },
  });
}

/** The reward of a round, once. */
function claim({ uid }: Player, round?: Round | null): RewardMap | undefined {
  // Covers a missing or unmatched round, an open outcome, a uid that didn't fight and a reward
  // already taken. Past this line the round exists and its outcome is the id of the reward's row.
  if (rewardStatusOf(round, uid) !== RoundReward.CLAIMABLE) return undefined;
  round!.claimed.add(uid);
  return rewardOf(round!.outcome);
}

/** What the console can do to the running round. */
const twists: Record<string, (round: Round) => Round | null | void> = {
  win: ({ own, enemy }) => raze(enemy?.fighters, own.fighters),
  lose: ({ own, enemy }) => raze(own.fighters, enemy?.fighters),
  bye: ({ own }) => newRound(own),
  unmatched: () => null,
  // Works as a switch: a second call lifts the siege from the first enemy again.
  siege({ enemy }) {
    if (enemy) enemy.fighters[0]!.besieged = !enemy.fighters[0]!.besieged;
  },
};

/**
 * The empty defaults let a round without an enemy pass.
 */
function raze(losers: Fighter[] = [], winners: Fighter[] = []): void {
  for (const one of losers) one.razed = 100;
  for (const one of winners) one.razed = 0;
}

/** The legions' weekly contest. A legion that a player leads must be signed up; what isn't claimed comes by mail. */
export default feature({
  name: "legion_battle",
  calls: legionBattleCalls,
  handlers: {
    rpc_server_legion_battle_act_time: sendAhead,
    rpc_server_legion_battle_overview: ({ player }) => sendOverview(player),
    rpc_server_legion_battle_sign({ player, send }) {
      const refusal = signUp(player);
      if (refusal) tell(player, refusal);
      send.rpc_client_legion_battle_sign(refusal ? 0 : 1);
    },
    rpc_server_legion_battle_attack({ player, send }, uid) {
      const duel = duelOf(player, uid);
      // The answer goes out before the fight starts. After a refusal the overview is sent too,
      // since the client may have asked on the strength of an outdated one.
      send.rpc_client_legion_battle_attack(typeof duel === "string" ? 0 : 1);
      if (typeof duel !== "string") return attack(player, ...duel);
      tell(player, duel);
      sendOverview(player);
    },
    rpc_server_legion_battle_get_reward({ player, send }, round) {
      // The client counts rounds from 1. This reaches the present legion's season alone; rewards
      // earned in another legion come by mail.
      const reward = claim(player, ownSeason(player)?.rounds[round - 1]);
      if (reward) give(player, "legionBattle.reward", reward);
      else tell(player, "没有可领取的奖励");
      send.rpc_client_legion_battle_get_reward(round, reward ? 1 : 0);
    },
    rpc_server_legion_battle_report({ player, send }, number) {
      const round = ownSeason(player)?.rounds[number - 1];
      send.rpc_client_legion_battle_report(number, reportsOf(round, "own"), reportsOf(round, "enemy"));
    },
    rpc_server_legion_battle_fight_result({ player, send }, number) {
      const season = ownSeason(player);
      const round = season?.rounds[number - 1];
      send.rpc_client_legion_battle_fight_result(number, sidesOf(season, round), resultPlayers(round));
    },
  },
  commands: {
    contest: {
      list: {
        "军团竞赛：本轮大胜": "win",
        "军团竞赛：本轮大败": "lose",
        "军团竞赛：本轮轮空": "bye",
        "军团竞赛：本轮未匹配": "unmatched",
        "军团竞赛：一名对手交战中": "siege",
      },
      run(player, word = "") {
        const season = ownSeason(player);
        const round = season?.rounds.at(-1);
        // `Object.hasOwn` keeps inherited names such as `toString` from passing as twists.
        if (!Object.hasOwn(twists, word)) return `可用：${Object.keys(twists).join("、")}`;
        if (!season || !round || round.outcome) return "军团没有进行中的竞赛";
        const replaced = twists[word]!(round);
        // Compared with undefined because null is a valid replacement, that of an unmatched round.
        if (replaced !== undefined) season.rounds[season.rounds.length - 1] = replaced;
        return tellLegion(player, season);
      },
    },
  },
  onEnter: sendAhead,
  onLegion(player) {
    const { server, uid } = player;
    const legion = legionOf(server, uid);
    if (legion) seasonOf(server, legion, runOf(player), uid);
    // Sent without a legion too, so that empty lists and blank sides replace what the client still
    // shows of the old one.
    sendOverview(player);
  },
  events: ["contest"],
  newPhase(_, player, run) {
    const { server, uid } = player;
    const legion = legionOf(server, uid);
    // Done in every phase, before the early return that keeps the mail to the sign-up.
    if (legion) seasonOf(server, legion, run as ContestRun);
    if (run.phase !== "signUp") return;
    // Whoever has fought is paid, also after leaving that legion.
    const rounds = endedSeasons(server, run as ContestRun).flatMap((season) => season.rounds);
    // All the ended seasons are searched, whichever legion they belong to, and `claim` picks the
    // rounds in which this uid fought. The others give an empty reward.
    mailLeftovers(
      player,
      [LeftBy.CONTEST],
      rounds.map((round) => claim(player, round) ?? {}),
    );
  },
  onPhase({ player }) {
    sendAhead({ player });
    sendOverview(player);
  },
});
