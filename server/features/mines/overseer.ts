import { onPurchase } from "#server/deliveries";
import { mineCalls } from "#mines/schema";
import { type Player, feature } from "#server/feature";
import { give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { DAY } from "#server/world/time";
import { sendHomeArea } from "./areas";

import ledger from "./ledger";

function hire(player: Player, days: number): void {
  const state = player.of(ledger);
  state.autoEndTime = Math.max(state.autoEndTime, player.server.now()) + days * DAY;
  sendHomeArea(player);
}

/** The overseer's hire; his work is done by the client. */
export default feature({
  name: "mine_overseer",
  calls: mineCalls,
  handlers: {
    rpc_server_mine_auto_trial({ player, send }) {
      const state = player.of(ledger);
      if (state.useFreeAuto) return send.rpc_client_mine_auto_trial(0);
      state.useFreeAuto = 1;
      hire(player, serverTable("info_mine_auto_collect")["1"]!.dayno);
      send.rpc_client_mine_auto_trial(1);
    },
  },
});

onPurchase((player, productId) => {
  const offer = Object.values(serverTable("info_mine_auto_collect")).find((row) => row.productId === productId);
  if (!offer) return;
  give(player, "mine.hireOverseer", serverTable("info_ios_iap")[productId]!.reward);
  hire(player, offer.dayno);
});
