/*
 * Runs a seven-day event counted from each player's own first day, with gifts for sale and two
 * types of missions. A new player receives the missions and the first boxes at once, while the
 * seller offers its gifts until endOf. The change of day finds the moment when the event has ended
 * and mails the rewards of finished missions. All dates derive from `firstDay`, the only state
 * kept here.
 */
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player } from "#server/feature";
import chests from "#server/features/missions/chests";
import { takeDone } from "#server/features/missions/claims";
import { addMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import type { Gift } from "#server/world/gifts";
import { startOfDay } from "#server/world/time";
import { startupTargetCalls } from "#shop/opening/schema";

const { ZHZS_TASK, ZHZS_FORCE_TASK } = Mission_Type;
const DAYS = 7;

const rows = () => Object.entries(serverTable("info_gift_task"));
/**
 * A first day of 100 gives the start of day 107, so days 100 to 106 belong to the event.
 */
const endOf = (player: Player): number => startOfDay(player.of(opening).firstDay + DAYS);

const seller = giftSeller<Gift>({
  source: "startupTarget.gift",
  // A row with a free reward is a gift without a price; any other is sold as the product that has
  // the row's id.
  gifts: () => rows().map(([id, { freeReward: reward, buyLimit: limit }]) => (reward ? { id, limit, reward } : { id, limit, product: id })),
  isOffered: (player) => player.server.now() < endOf(player),
  onSold: tell,
});

/** The opening event. It begins with a player's first day; a veteran finds it on its second. */
const opening = feature({
  name: "startup_target",
  calls: startupTargetCalls,
  // After the missions, which the client looks at when the record comes.
  order: 210,
  // A veteran's first day is yesterday, so the client is told day 2.
  state: ({ server, isVeteran }) => ({ firstDay: server.today() - Number(isVeteran) }),
  handlers: {
    rpc_server_startup_target_draw_gift({ player }, giftId): void {
      // A refusal is answered here, since onSold tells only after a sale.
      if (!seller.buy(player, giftId)) tell(player);
    },
  },
  newPlayer(player): void {
    addMissions(player, [...idsOfType(ZHZS_TASK), ...idsOfType(ZHZS_FORCE_TASK)]);
    // The page shows everybody the boxes of the first level.
    player.of(chests).set(ZHZS_TASK, { type: ZHZS_TASK, value: 0, grade: 1, took: [] });
  },
  newDay({ firstDay }, player, days): void {
    // `days` is how many days have passed at once, so the end is met exactly once even after an
    // absence. With a first day of 100 and a return on day 109 after 3 days, 2 lies within 0 to 2
    // and the mail goes out; on day 110, 3 is no longer below 1.
    const daysAfter = player.server.today() - firstDay - DAYS;
    if (daysAfter >= 0 && daysAfter < days)
      mailLeftovers(
        player,
        [LeftBy.OPENING],
        [ZHZS_TASK, ZHZS_FORCE_TASK].map((type) => takeDone(player, type)),
      );
  },
  onEnter: ({ player }) => tell(player),
  onDay: ({ player }) => tell(player),
});
export default opening;

function tell(player: Player): void {
  player.push(startupTargetCalls, "rpc_client_startup_target_info", {
    dayno: player.server.today() - player.of(opening).firstDay + 1,
    finishTick: endOf(player),
    giftList: rows().map(([giftId]) => ({ giftId, curBought: seller.bought(player, giftId) })),
  });
}
