/*
 * Leads each player through the brawl's week. `newPhase` changes the standing: at settlement it
 * ends the running match and fixes the prizes, and before a new turn it mails the leftovers and
 * starts afresh. `onPhase` sends the resulting state to the client, and `onLegion` bars a player
 * who leaves a legion while the brawl is open.
 */
import { ShopType } from "#core/catalogues/view_config";
import { legionBrawlCalls } from "#legion_events/brawl/schema";
import { feature, type Player } from "#server/feature";
import { sendShop } from "#server/features/shop/market";
import { tell } from "#server/features/social/channels";
import { isUnlocked } from "#server/unlocks";
import { legionOf } from "#server/world/legions";
import { HOUR } from "#server/world/time";
import { endMatch } from "./match";
import { awardPrizes, mailUnclaimed, sendAchievements, sendGifts } from "./rewards";
import brawl, { freshStanding, sendTurn, sendUser, type Standing } from "./standing";

/** Seconds within which a client's own timers notice a phase that began on time. */
const NOTICE = 5;

function sendAll(player: Player): void {
  sendUser(player);
  sendAchievements(player);
  sendGifts(player);
  sendShop(player, ShopType.LEGION_BRAWL);
}

/** The brawl's week. */
export default feature({
  name: "legion_brawl",
  calls: legionBrawlCalls,
  handlers: {
    rpc_server_legion_brawl_act_time: ({ send, server }) => send.rpc_client_legion_brawl_act_time(server.calendar.run("brawl")),
    rpc_server_legion_brawl_turn_info: ({ player }) => sendTurn(player),
    rpc_server_legion_brawl_user_info({ player, server }, openFlag) {
      const isOpen = server.calendar.run("brawl").isOpen && isUnlocked(player, "LEGION_BRAWL");
      // The first reason that applies is told, and just when the client asked to open the screen.
      // The data goes out even on refusal, but with an open flag of 0.
      const refusal = !isOpen ? "活动未开启" : !legionOf(server, player.uid) ? "请先加入军团" : "";
      if (openFlag && refusal) tell(player, refusal);
      sendUser(player, refusal ? 0 : openFlag);
    },
  },
  onEnter: ({ send, server }) => send.rpc_client_legion_brawl_act_time(server.calendar.run("brawl")),
  onDay({ player }) {
    sendGifts(player);
    // The other members' matches may have reached an achievement.
    sendUser(player);
  },
  onLegion(player) {
    if (!legionOf(player.server, player.uid)) {
      endMatch(player, { quietly: true });
      // Leaving while the brawl is closed bars nobody. The legion's matches must go back to 0,
      // since `legionMatchesOf` never lowers them and would carry the old legion's number into the
      // next.
      Object.assign(player.of(brawl), { isBarred: player.server.calendar.run("brawl").isOpen, legionMatches: 0 });
    }
    sendAll(player);
  },
  events: ["brawl"],
  newPhase(_, player, { phase }) {
    if (phase === "settle") {
      // The match is ended first, as `awardPrizes` reads the matches and the places on the boards
      // as they are at that moment.
      endMatch(player, { quietly: true });
      awardPrizes(player);
    } else if (phase === "before") {
      mailUnclaimed(player);
      // The mail has to come first, for the reset empties the prizes and the matches it is worked
      // out from. `match` and `feat` are named because a fresh standing lacks these keys and
      // `Object.assign` would keep the old values.
      Object.assign(player.of(brawl), freshStanding(), { match: undefined, feat: undefined });
    }
  },
  onPhase({ player, send, server }, run) {
    send.rpc_client_legion_brawl_act_time(run);
    // A phase that began 3 seconds ago sends no turn info, one that began 5 or more seconds ago
    // does.
    if (server.now() - run.phases[run.phase].startTs >= NOTICE) sendTurn(player);
    sendAll(player);
  },
  commands: {
    brawl: {
      list: { 乱斗体力耗尽: "tired", 乱斗可跳过战斗: "wins", 乱斗恢复参赛资格: "admit" },
      run(player, word) {
        // Stamina 0 needs a recovery time beside it, since `staminaOf` gives nothing back while
        // `recoverAt` is 0.
        const changes = new Map<unknown, Partial<Standing>>([
          ["tired", { stamina: 0, recoverAt: player.server.now() + HOUR }],
          ["wins", { wins: 99 }],
          ["admit", { isBarred: false }],
        ]).get(word);
        if (!changes) return "say tired, wins or admit";
        Object.assign(player.of(brawl), changes);
        return sendUser(player);
      },
    },
  },
});
