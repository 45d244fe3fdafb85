import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { imperialSealCalls, type ImperialSealInfo } from "#growth/merit/schema";
import { onPurchase } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { onOpening } from "#server/features/player/openings";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";

const tiers = () => serverTable("info_imperial_seal_lv");
const isProduct = (id: string): boolean => id === serverTable("info_imperial_seal_misc")[1]!.productId;

function infoOf(owner: Player): ImperialSealInfo {
  const { isBought, spent, usedToday } = owner.of(merit);
  const lv = isBought ? Object.values(tiers()).filter(({ levelUpNeedCnt }) => levelUpNeedCnt <= spent).length : 0;
  return { lv, nextLvItemCnt: (tiers()[lv + 1]?.levelUpNeedCnt ?? spent) - spent, todayUsedCnt: usedToday };
}

const sendInfo = (owner: Player): void => owner.push(imperialSealCalls, "rpc_client_imperial_seal_main", infoOf(owner));

function buy(owner: Player, spent = 0): void {
  Object.assign(owner.of(merit), { isBought: true, spent });
  sendInfo(owner);
}

/** The bonus on the merit of sold weapons. */
const merit = feature({
  name: "merit",
  calls: imperialSealCalls,
  state: () => ({ isBought: false, spent: 0, usedToday: 0, isAnnounced: false }),
  handlers: { rpc_server_imperial_seal_main: ({ player }): void => sendInfo(player) },
  onEnter({ player }) {
    sendInfo(player);
    announce(player);
  },
  newDay: (state) => void (state.usedToday = 0),
  commands: {
    merit: {
      list: { "传国玉玺 4 级": "5500", 传国玉玺满级: "32000" },
      run: (owner, spent): void => buy(owner, wholeNumber(spent, 0, 1e6)),
    },
  },
});
export default merit;

/** Lights the dot of its button, once the button is there. */
function announce(owner: Player): void {
  const state = owner.of(merit);
  if (state.isAnnounced || !isUnlocked(owner, "IMPERIAL_SEAL")) return;
  state.isAnnounced = true;
  setMark(owner, CommonTipsConfig.IMPERIAL_SEAL);
}

onOpening("IMPERIAL_SEAL", announce);

onPurchase(
  (owner, id) => {
    if (!isProduct(id)) return;
    give(owner, "merit.buy", serverTable("info_ios_iap")[id]!.reward);
    buy(owner, owner.of(merit).spent);
  },
  (owner, id) => !isProduct(id) || !owner.of(merit).isBought,
);

/** Forge items have been spent. */
export function countSpent(owner: Player, count: number): void {
  if (owner.of(merit).isBought) buy(owner, owner.of(merit).spent + count);
}

/** The merit for one weapon, with the bonus while today's grants last. */
export function withBonus(owner: Player, amount: number): number {
  const state = owner.of(merit);
  const tier = tiers()[infoOf(owner).lv];
  if (!tier || state.usedToday >= tier.maxCnt) return amount;
  state.usedToday++;
  sendInfo(owner);
  return amount + Math.ceil((amount * tier.upPercent) / 100);
}
