import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { dice } from "#server/world/dice";
import { giftSeller } from "#server/world/gifts";
import { onOpening } from "#server/features/player/openings";
import { isUnlocked } from "#server/unlocks";
import { PACKS, RATES } from "#shop/voucher_double/odds";
import { voucherDoubleCalls, type VoucherDoubleProduct } from "#shop/voucher_double/schema";

import { setMark } from "#server/features/login/login";

const VOUCHER = 101003;

const faceDown = (): VoucherDoubleProduct[] => [0, 1, 2].map(() => ({ productId: "", rate: 0, cnt: 0 }));
const isOpen = ({ server }: Player): boolean => server.calendar.run("voucherDouble").isOpen;

/** On the event's days: one draw of three packs with their multipliers, and one purchase. */
const doubling = feature({
  name: "voucher_double",
  calls: voucherDoubleCalls,
  state: () => ({
    pids: faceDown(),
    /** The multipliers of the last draw: a pack that was ordered before midnight may be paid for after it. */
    rates: new Map<string, number>(),
    remindedDay: 0,
  }),
  handlers: {
    rpc_server_voucher_double_info: ({ player }) => tell(player),
    rpc_server_voucher_double_draw({ player, state, send }) {
      const allowed = isOpen(player) && !state.pids[0]!.productId;
      if (allowed) {
        const roll = dice("voucher", player.uid, player.server.today());
        const [packs, rates] = [{ ...PACKS }, { ...RATES }];
        state.pids = state.pids.map(() => ({ productId: drawOut(packs, roll), rate: Number(drawOut(rates, roll)), cnt: 0 }));
        state.rates = new Map(state.pids.map(({ productId, rate }) => [productId, rate]));
      }
      send.rpc_client_voucher_double_draw(Number(allowed));
      tell(player);
    },
  },
  onEnter({ player }) {
    if (isOpen(player)) tell(player);
    remind(player);
  },
  newDay: (state) => void (state.pids = faceDown()),
  onDay: ({ player }) => remind(player),
  events: ["voucherDouble"],
  onPhase({ player }, { phase }) {
    // The client has a tab for it from the first word on.
    if (phase !== "before") tell(player);
    remind(player);
  },
});
export default doubling;

/** Takes one key out, by the weights. */
function drawOut(weights: Record<string, number>, roll: (sides: number) => number): string {
  let at = roll(Object.values(weights).reduce((sum, weight) => sum + weight));
  const key = Object.keys(weights).find((name) => (at -= weights[name]!) < 0)!;
  delete weights[key];
  return key;
}

const leftToday = (player: Player): number => Number(isOpen(player) && player.of(doubling).pids.every(({ cnt }) => !cnt));

function tell(player: Player): void {
  const info = { ver: player.server.today(), remCnt: leftToday(player), pids: player.of(doubling).pids };
  player.push(voucherDoubleCalls, "rpc_client_voucher_double_info", info);
}

/** Lights the tab's dot, once on each of the event's days; after them there is no tab. */
function remind(player: Player): void {
  const state = player.of(doubling);
  if (!isOpen(player)) return setMark(player, CommonTipsConfig.VOUCHER_DOUBLE, false);
  if (!isUnlocked(player, "DQFB") || state.remindedDay === player.worldDay) return;
  state.remindedDay = player.worldDay;
  setMark(player, CommonTipsConfig.VOUCHER_DOUBLE);
}

onOpening("DQFB", remind);

giftSeller({
  source: "voucherDouble.buy",
  // Also the packs that weren't drawn, so that nobody can buy them.
  gifts: (player) =>
    Object.keys(PACKS).map((id) => {
      const { pids, rates } = player.of(doubling);
      const drawn = pids.find(({ productId }) => productId === id);
      return {
        id,
        product: id,
        drawn,
        reward: { [VOUCHER]: (serverTable("info_ios_iap")[id]!.reward[VOUCHER]! * (rates.get(id) ?? 10)) / 10 },
      };
    }),
  isOffered: (player, { drawn }) => !!drawn && leftToday(player) > 0,
  onSold(player, { drawn }) {
    if (drawn) drawn.cnt++;
    tell(player);
  },
});
