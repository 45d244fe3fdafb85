import { type MineBowlTier, mineRewardCalls } from "#mines/bowl/schema";
import { onDeed, onPurchase } from "#server/deliveries";
import { type Player, feature } from "#server/feature";
import { give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { sendHomeArea } from "./areas";

import ledger from "./ledger";

const tierRows = () => Object.entries(serverTable("info_mine_reward")).map(([id, row]) => ({ ...row, idx: Number(id) }));

/** The treasure bowl: every robbery fills all its tiers, bought or not. */
const bowl = feature({
  name: "mine_bowl",
  calls: mineRewardCalls,
  state: () => ({ bought: new Set<string | undefined>(), claimed: new Set<number>() }),
  handlers: {
    rpc_server_mine_reward_info: ({ player }) => sendBowl(player),
    rpc_server_mine_reward_do({ player, state, send }, idx) {
      const row = serverTable("info_mine_reward")[idx];
      const tier = tiersOf(player).find((other) => other.idx === idx);
      if (!row || !tier?.isOpen || tier.isReward || tier.progress < row.maxProgress) return send.rpc_client_mine_rewrad_do(0, idx);
      state.claimed.add(idx);
      give(player, "mine.reward", row.reward);
      sendBowl(player);
      send.rpc_client_mine_rewrad_do(1, idx);
    },
  },
  commands: {
    bowl: {
      list: { 聚宝盆装满: "" },
      run(player) {
        player.of(ledger).robCount += 100;
        sendBowl(player);
      },
    },
  },
});
export default bowl;

function tiersOf(player: Player): MineBowlTier[] {
  const { bought, claimed } = player.of(bowl);
  return tierRows().map(({ idx, isFree, productId, onceProgress, maxProgress }) => ({
    idx,
    isOpen: Number(!!isFree || bought.has(productId)),
    isReward: Number(claimed.has(idx)),
    progress: Math.min(maxProgress, player.of(ledger).robCount * onceProgress),
  }));
}

function sendBowl(player: Player): void {
  player.push(mineRewardCalls, "rpc_client_mine_reward_info", tiersOf(player));
}

onDeed((player, { tracker }) => tracker === "MineCollectOrRobCompeteTemplate" && sendBowl(player));

onPurchase(
  (player, productId) => {
    if (!tierRows().some((row) => row.productId === productId)) return;
    player.of(bowl).bought.add(productId);
    give(player, "mine.reward", serverTable("info_ios_iap")[productId]?.reward ?? {});
    sendBowl(player);
    sendHomeArea(player);
  },
  (player, productId) => !player.of(bowl).bought.has(productId),
);
