/*
 * Draws treasures by weighted chance, with a sure good one at fixed intervals. A request is first
 * settled as free or paid, then `appraise` calls `find` for each draw, sends the counters, hands
 * out the finds and moves the missions on. An advert goes straight to `appraise` and costs
 * nothing. Once the state exists, only `find` moves the two counters that the guarantee rests on.
 */
import type { RewardMap } from "#core/data/records";
import { random } from "#engine/time/time";
import { onAdvert } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { giveEach, take } from "#server/features/items/items";
import { advance, followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { APPRAISAL_AD, MANY_APPRAISALS, treasureCalls, type TreasureRecruitInfo } from "#treasures/collection/schema";

const sundry = () => serverTable("info_treasure_sundry")[1]!;

/** The appraisal with its guarantee. The guide leads through two: so the very first is sure, and leaves the free one open. */
const appraisal = feature({
  name: "appraisal",
  calls: treasureCalls,
  state: ({ isVeteran }): TreasureRecruitInfo => ({ isUseFree: 0, recruitCount: isVeteran ? 18 : 0, totalRecruit: isVeteran ? 48 : 0 }),
  handlers: {
    rpc_server_treasure_recruit_info: ({ send, state }) => send.rpc_client_treasure_recruit_info(state),
    rpc_server_treasure_recruit({ player, send, state }, count) {
      const free = count === 1 && !state.isUseFree;
      // `take` comes last, so a free appraisal or a count that isn't offered costs no items.
      const paid = free || ([1, MANY_APPRAISALS].includes(count) && take(player, { [sundry().recruitItem]: count }));
      if (!paid) return send.rpc_client_treasure_recruit(count, 0);
      // This must stand before `appraise`, which raises `totalRecruit`: afterwards even the very
      // first would use up the free one.
      if (free && state.totalRecruit) state.isUseFree = 1;
      appraise(player, count);
    },
  },
  standings: { TreasureRecruitTotalTemplate: (player): number => player.of(appraisal).totalRecruit },
  newDay: (state) => void (state.isUseFree = 0),
});
export default appraisal;

/** The key of a map whose weights add up to 10000. */
function draw<T>(choices: Record<string, T>, weightOf: (choice: T) => number): string {
  // The weights are taken off one by one until the number falls below 0. With weights of 7000 and
  // 3000, 8200 becomes 1200 and then -1800, so the second key is drawn. If they added up to less
  // than 10000, there might be no key to find.
  let at = random() * 10000;
  return Object.entries(choices).find(([, choice]) => (at -= weightOf(choice)) < 0)![0];
}

function find(state: TreasureRecruitInfo): RewardMap {
  const odds = serverTable("info_treasure_recruit")[1]!;
  // Reaching the limit turns the counter to 0, and that marks the sure draw. Were the limit 20, a
  // count of 19 would become 0 now.
  state.recruitCount = (state.recruitCount + 1) % sundry().superRecruitCount;
  // The increment stands first because it must happen at each draw; behind the `||` it would be
  // skipped whenever the other condition holds.
  const sure = ++state.totalRecruit === 1 || !state.recruitCount;
  const [pools, amounts] = sure ? [odds.superRecruit, odds.superNum] : [odds.normalRecruit, odds.normalNum];
  const quality = draw(pools, ({ weight }) => weight);
  const { treasures } = pools[quality]!;
  // Treasures of the drawn quality are equally likely. The amount is drawn by weight, and the key
  // of the drawn entry is the amount itself.
  return { [treasures[Math.floor(random() * treasures.length)]!]: Number(draw(amounts[quality]!, Number)) };
}

function appraise(player: Player, count: number): void {
  const state = player.of(appraisal);
  // The draws run one after the other on the same counters, so the guarantee can also fall in the
  // middle of a large count.
  const finds = Array.from({ length: count }, () => find(state));
  player.push(treasureCalls, "rpc_client_treasure_recruit_info", state);
  giveEach(player, "treasure.recruit", finds);
  advance(player, "TreasureRecruitTemplate", count);
  followStanding(player);
  player.push(treasureCalls, "rpc_client_treasure_recruit", count, 1);
}

onAdvert((player, id) => {
  if (id === APPRAISAL_AD) appraise(player, 1);
});
