import type { RewardMap } from "#core/data/records";
import { GeneralQuality } from "#core/data/tool_const";
import { random } from "#engine/time/time";
import { RECRUIT_AD, recruitCalls, type RecruitInfo } from "#generals/recruit/schema";
import { onAdvert } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give, giveEach, take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { generalsOf } from "./owned";

const { PURPLE, ORANGE, RED } = GeneralQuality;
const POOL = 1;
const SLOTS = 4;
/** Draws after which the quality is certain. */
const [SURE_ORANGE, SURE_RED] = [10, 30];
/** Of the red draws, with a full wish list. */
const WISHED_SHARE = 0.6;
/** The tutorial's eleven draws. It needs a bond, which 王平 completes, and 夏侯惇 as the best of the codex. */
const FIRST_DRAWS = [203002, 202002, 201001, 204002, 203001, 201002, 202001, 204001, 203002, 202003, 201002];

const pool = () => serverTable("info_recruit")[POOL]!;
const awards = (repeating: number) => serverTable(repeating ? "info_recruit_award_circulate" : "info_recruit_award");
const times = (map: RewardMap, count: number): RewardMap =>
  Object.fromEntries(Object.entries(map).map(([id, amount]) => [id, amount * count]));
const anyOf = (ids: readonly number[]): number => ids[Math.floor(random() * ids.length)]!;
const generalsOfQuality = (quality: number): number[] =>
  Object.entries(serverTable("info_generals")).flatMap(([id, row]) => (row.isAtlas && row.quality === quality ? Number(id) : []));

/**
 * Whom a draw of this quality may bring: as long as a class has nobody legendary, somebody for it. The line-up has one place
 * for each, and the main line waits for the second, the third and the fourth.
 */
function candidates(player: Player, quality: number): number[] {
  const rows = serverTable("info_generals");
  const all = generalsOfQuality(quality);
  const filled = generalsOf(player).flatMap(({ gTmpId }) => (rows[gTmpId]!.quality >= ORANGE ? rows[gTmpId]!.fightType : []));
  const missing = quality >= ORANGE ? all.filter((id) => !filled.includes(rows[id]!.fightType)) : [];
  return missing.length ? missing : all;
}

/** The one pool: its draws with their guarantees, the wish list and the count rewards. */
const recruit = feature({
  name: "recruit",
  calls: recruitCalls,
  state: ({ isVeteran }): RecruitInfo & { nextOrange: number; fixed: number[] } => ({
    recruitId: POOL,
    isUseFree: 0,
    recruitCount: isVeteran ? 22 : 0,
    getCountRewardId: 1,
    isInCir: 0,
    wishList: Array.from({ length: SLOTS }, () => 0),
    nextRed: isVeteran ? 8 : SURE_RED,
    nextOrange: SURE_ORANGE,
    fixed: isVeteran ? [] : [...FIRST_DRAWS],
  }),
  handlers: {
    rpc_server_recruit_info: ({ player }) => sendInfo(player),
    rpc_server_recruit({ player, send, state }, id, count) {
      const free = count === 1 && !state.isUseFree;
      const allowed = id === POOL && (count === 1 || count === 10) && (free || take(player, times(pool().cost, count)));
      if (!allowed) return send.rpc_client_recruit(count, 0);
      if (free) state.isUseFree = 1;
      draw(player, count);
    },
    rpc_server_recruit_wish_list({ player, send, state }, id, slots) {
      const wished = slots.filter(Boolean);
      const reds = generalsOfQuality(RED);
      const allowed =
        id === POOL && slots.length === SLOTS && new Set(wished).size === wished.length && wished.every((one) => reds.includes(one));
      if (allowed) state.wishList = slots;
      sendInfo(player);
      send.rpc_client_recruit_wish_list(allowed ? 1 : 0);
    },
    rpc_server_recruit_count_reward({ player, send, state }) {
      const { recruitCount, reward } = awards(state.isInCir)[state.getCountRewardId]!;
      if (state.recruitCount < recruitCount) return send.rpc_client_recruit_count_reward(0);
      state.recruitCount -= recruitCount;
      if (!awards(state.isInCir)[++state.getCountRewardId]) Object.assign(state, { isInCir: 1, getCountRewardId: 1 });
      give(player, "recruit.countReward", reward);
      sendInfo(player);
      send.rpc_client_recruit_count_reward(1);
    },
  },
  commands: {
    recruited: {
      list: { 累计点将600次: "600" },
      run(player, word): string | void {
        const count = wholeNumber(word, 0, 9999);
        if (count === undefined) return "name the draws towards the count reward, 0 to 9999";
        player.of(recruit).recruitCount = count;
        sendInfo(player);
      },
    },
  },
  onEnter: ({ player }) => sendInfo(player),
  newDay: (state) => void (state.isUseFree = 0),
});
export default recruit;

function sendInfo(player: Player): void {
  player.push(recruitCalls, "rpc_client_recruit_info", [player.of(recruit)]);
}

function drawOne(player: Player): number {
  const state = player.of(recruit);
  let at = random() * 10000;
  const rolled = Number(Object.entries(pool().qualityRate).find(([, chance]) => (at -= chance) < 0)?.[0] ?? PURPLE);
  const fixed = state.fixed.shift();
  const least = fixed ? serverTable("info_generals")[fixed]!.quality : rolled;
  const quality = Math.max(least, --state.nextRed ? 0 : RED, --state.nextOrange ? 0 : ORANGE);
  if (quality >= ORANGE) state.nextOrange = SURE_ORANGE;
  if (quality === RED) state.nextRed = SURE_RED;
  const wished = quality === RED && !state.wishList.includes(0) && random() < WISHED_SHARE;
  return fixed ?? anyOf(wished ? state.wishList : candidates(player, quality));
}

function draw(player: Player, count: number): void {
  player.of(recruit).recruitCount += count;
  giveEach(
    player,
    "recruit.general",
    Array.from({ length: count }, () => ({ [drawOne(player)]: 1 })),
  );
  give(player, "recruit.fixedReward", times(pool().reward, count));
  advance(player, "RecruitCntTemplate", count);
  sendInfo(player);
  player.push(recruitCalls, "rpc_client_recruit", count, 1);
}

onAdvert((player, id) => id === RECRUIT_AD && draw(player, 1));
