/*
 * Pays rewards from four growth funds as a player's progress reaches the level of each step, on a
 * free track and on a paid one. Progress comes from the standings that other features offer, and
 * claimed step ids are kept per track in two sets that the funds share. A claim goes through
 * infoOf, which derives the state of the steps, and a delivered purchase opens the paid track for
 * the present phase. Both end in tell, which also notes the level it sent, so that onStanding
 * pushes only the funds whose level has moved.
 */
import { onPurchase } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { onOpening } from "#server/features/player/openings";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { FUNDS } from "#shop/funds/funds";
import { FundType, giftGrowCalls, type GrowFundInfo } from "#shop/funds/schema";

/**
 * The console command uses its number directly as a FundType, and typeOf's callers take a falsy
 * type for none, so no fund may have the value 0.
 */
const TYPES = [FundType.LEVEL, FundType.FORGE, FundType.DEFENCE, FundType.CAMPAIGN];
/**
 * The track numbers are also the indexes into `claimed`.
 */
const [FREE_TRACK, PAID_TRACK] = [0, 1];

/** The standing that each fund follows. */
const MEASURES: Record<FundType, string> = {
  [FundType.LEVEL]: "LvUpTemplate",
  [FundType.FORGE]: "BoxLvUpTemplate",
  [FundType.DEFENCE]: "DefenceMaxLayerTemplate",
  [FundType.CAMPAIGN]: "PvePassTemplate",
};

/** The growth funds. One goes into its second phase when all of the first is claimed. */
const funds = feature({
  name: "gift_grow",
  calls: giftGrowCalls,
  // `least` is a floor under the measured progress. `toldLevel` begins at -1, which progress can't
  // equal because that floor is 0 or more, so an untold fund counts as moved.
  state: () => ({
    funds: new Map(TYPES.map((type) => [type, { phase: 1, paid: false, least: 0, toldLevel: -1, isAnnounced: false }])),
    /** The ids of the steps, for each track. */
    claimed: [new Set<number>(), new Set<number>()] as const,
  }),
  handlers: {
    // The fund is taken from the reward's own row, not from the request. An unknown reward claims
    // nothing and is answered with an empty list.
    rpc_server_gift_grow_draw({ player }, rewardId, track): void {
      const row = serverTable("info_gift_grow")[rewardId];
      if (row) claim(player, row.gift_type, rewardId, track);
      tell(player, row ? [row.gift_type] : []);
    },
  },
  onEnter({ player }): void {
    tell(player, TYPES);
    for (const type of TYPES) announce(player, type);
  },
  onStanding(player): void {
    const moved = TYPES.filter((type) => fundOf(player, type).toldLevel !== progressOf(player, type));
    if (moved.length) tell(player, moved);
  },
  commands: {
    fund: {
      list: { 等级基金全部达成: "1", 锻造基金全部达成: "2", 剑阁基金全部达成: "3", 天下基金全部达成: "4" },
      run(player, word): string | void {
        const type = wholeNumber(word, 1, TYPES.length);
        if (!type) return "the fund must be from 1 to 4";
        // Raises the floor to the level of the last step in the present phase, which must
        // therefore be the highest one in the table's order.
        fundOf(player, type).least = stepsOf(player, type).at(-1)!.level;
        tell(player, [type]);
      },
    },
  },
});
export default funds;

/** Marks a fund as new, once it is unlocked. */
function announce(player: Player, type: FundType): void {
  const fund = fundOf(player, type);
  // Runs both on entry and when the unlock opens, so the flag keeps the mark from being set twice.
  if (fund.isAnnounced || !isUnlocked(player, FUNDS[type].unlock)) return;
  fund.isAnnounced = true;
  setMark(player, FUNDS[type].tip);
}

for (const type of TYPES) onOpening(FUNDS[type].unlock, (player) => announce(player, type));

const fundOf = (player: Player, type: FundType) => player.of(funds).funds.get(type)!;
const productsOf = (type: FundType) => serverTable("info_grow_type")[type]!.phaseProductIdMap;

function stepsOf(player: Player, type: FundType): { rewardId: number; level: number }[] {
  return Object.entries(serverTable("info_gift_grow"))
    .filter(([, row]) => row.gift_type === type && row.phase === fundOf(player, type).phase)
    .map(([id, { level }]) => ({ rewardId: Number(id), level }));
}

function progressOf(player: Player, type: FundType): number {
  const name = MEASURES[type];
  // The first feature with a standing of that name supplies the progress. The rule passed to it is
  // only a filler, and without such a feature progress is 0 or the floor.
  const standing = player.server.features.find(({ standings }) => standings?.[name])?.standings![name];
  const own = standing?.(player, 1, { type: 0, description: "", sort: 0, reward: {} }) ?? 0;
  return Math.max(own, fundOf(player, type).least);
}

function infoOf(player: Player, type: FundType): GrowFundInfo {
  const { phase, paid } = fundOf(player, type);
  const [free, bought] = player.of(funds).claimed;
  const curLevel = progressOf(player, type);
  // 0 is out of reach, 1 can be claimed and 2 is claimed. At level 30 without payment, a step of
  // level 20 shows 1 on the free track and 0 on the paid one.
  const rewardList = stepsOf(player, type).map(({ rewardId, level }) => ({
    rewardId,
    freeDrawed: free.has(rewardId) ? 2 : Number(level <= curLevel),
    payDrawed: bought.has(rewardId) ? 2 : Number(paid && level <= curLevel),
  }));
  return { type, rewardList, paied: Number(paid), curLevel, phase };
}

function claim(player: Player, type: FundType, rewardId: number, track: number): void {
  if (track !== FREE_TRACK && track !== PAID_TRACK) return;
  // This one lookup holds all conditions: a step of another phase isn't found, and one that is
  // unreached, unpaid or already claimed isn't 1.
  const step = infoOf(player, type).rewardList.find((one) => one.rewardId === rewardId);
  if ((track === PAID_TRACK ? step?.payDrawed : step?.freeDrawed) !== 1) return;
  const row = serverTable("info_gift_grow")[rewardId]!;
  player.of(funds).claimed[track]!.add(rewardId);
  give(player, "giftGrow.draw", track === PAID_TRACK ? row.paied_reward : row.reward);
  const fund = fundOf(player, type);
  // Built anew after the claim was added, so that the last claim of a phase counts towards
  // finishing it.
  const isDone = infoOf(player, type).rewardList.every(({ freeDrawed, payDrawed }) => freeDrawed === 2 && payDrawed === 2);
  // Both tracks must be fully claimed, so an unpaid fund stays in its phase, as does one without a
  // product for the next. `paid` falls back to false because each phase has its own product.
  if (isDone && productsOf(type)[fund.phase + 1]) Object.assign(fund, { phase: fund.phase + 1, paid: false });
}

function tell(player: Player, types: FundType[]): void {
  const infos = types.map((type) => infoOf(player, type));
  for (const { type, curLevel } of infos) fundOf(player, type).toldLevel = curLevel;
  player.push(giftGrowCalls, "rpc_client_gift_grow_info", infos);
}

const typeOf = (productId: string) => TYPES.find((type) => Object.values(productsOf(type)).includes(productId));

onPurchase(
  (player, productId) => {
    const type = typeOf(productId);
    if (!type) return;
    fundOf(player, type).paid = true;
    give(player, "giftGrow.buy", serverTable("info_ios_iap")[productId]!.reward);
    tell(player, [type]);
  },
  (player, productId) => {
    // True for products that belong to no fund; a fund's product passes only while its phase is
    // the present one and still unpaid.
    const type = typeOf(productId);
    return !type || (!fundOf(player, type).paid && productsOf(type)[fundOf(player, type).phase] === productId);
  },
);
