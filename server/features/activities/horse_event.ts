/*
 * Sells draws for event coins, keeps two sets of missions and offers daily gifts while the horse
 * event is open. A pick pays coins, rolls rewards from one weighted list and advances the
 * challenge missions. When the run is over, the rewards of finished challenge missions are mailed,
 * both sets are renewed and leftover coins come back as lassos in a mail.
 */
import { DRAWS_BY_KIND, horseEventCalls } from "#activities/horse/schema";
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player } from "#server/feature";
import { countOf, drawByWeight, giveEach, take } from "#server/features/items/items";
import { takeDone } from "#server/features/missions/claims";
import { addMissions, advanceType, renewMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import { dailyGifts } from "./daily_packs";

const { ACT_HORSE_TASK, ACT_HORSE_CHALLENGE_TASK } = Mission_Type;
const LASSO = 106001;
const LASSOS_A_COIN = 5;

const misc = () => serverTable("info_act_horse_misc")[1]!;
const isOpen = ({ server }: Player): boolean => server.calendar.run("horse").isOpen;
/**
 * Gives an empty list while the event is closed, so the same renewal calls serve both its opening
 * and its end.
 */
const missionIds = (player: Player, type: number): string[] => (isOpen(player) ? idsOfType(type) : []);

/** The horse event; all that it keeps lies in its missions and gifts. */
export default feature({
  name: "activity_horse",
  calls: horseEventCalls,
  handlers: {
    rpc_server_activity_horse_pick({ player, send }, kind) {
      const { drawCostItemId, drawWeight } = misc();
      const count = DRAWS_BY_KIND[kind];
      // An unknown kind has no count and is refused; take stands last so that coins leave only
      // when the draw will happen.
      if (!count || !isOpen(player) || !take(player, { [drawCostItemId]: count })) return send.rpc_client_activity_horse_pick(0);
      // Each roll uses the full list, so one pick can bring the same reward more than once.
      const rewards = Array.from({ length: count }, () => drawByWeight(drawWeight));
      giveEach(player, "activityHorse.pickHorse", rewards);
      advanceType(player, ACT_HORSE_CHALLENGE_TASK, count);
      send.rpc_client_activity_horse_pick(1);
    },
    rpc_server_activity_horse_buy_free_gift: ({ player, send }, id) =>
      send.rpc_client_activity_horse_buy_free_gift(id, Number(gifts.buy(player, id))),
  },
  onEnter({ player }) {
    addMissions(player, [...missionIds(player, ACT_HORSE_TASK), ...missionIds(player, ACT_HORSE_CHALLENGE_TASK)]);
    tell(player);
  },
  // Only this set is renewed by the day; the challenge missions are left alone until the phase
  // changes.
  newDay: (_, player): void => renewMissions(player, ACT_HORSE_TASK, missionIds(player, ACT_HORSE_TASK)),
  events: ["horse"],
  newPhase(_, player, run): void {
    // takeDone must run before the renewals below, which replace the missions it reads.
    if (run.phase === "over") mailLeftovers(player, ofEvent(run), [takeDone(player, ACT_HORSE_CHALLENGE_TASK)]);
    renewMissions(player, ACT_HORSE_TASK, missionIds(player, ACT_HORSE_TASK));
    renewMissions(player, ACT_HORSE_CHALLENGE_TASK, missionIds(player, ACT_HORSE_CHALLENGE_TASK));
    if (run.phase === "over") convertCoins(player);
  },
  onPhase: ({ player }) => tell(player),
});

function convertCoins(player: Player): void {
  const { drawCostItemId } = misc();
  const coins = countOf(player, drawCostItemId);
  // Without coins, or if they can't be taken, no mail goes out. Seven coins become 7 * 5 = 35
  // lassos.
  if (!coins || !take(player, { [drawCostItemId]: coins })) return;
  const text = `厉兵秣马活动已结束，主公剩余的${coins}枚${serverTable("info_items")[drawCostItemId]!.name}已转化为套马索，请查收。`;
  sendMail(player, { title: "厉兵秣马道具转化", text, reward: { [LASSO]: coins * LASSOS_A_COIN } });
}

const allGifts = () => dailyGifts(Object.entries(serverTable("info_act_horse_gift")));

function tellGifts(player: Player): void {
  const states = allGifts().map(({ id, limit }) => ({ giftId: id, leftCnt: limit - gifts.bought(player, id) }));
  player.push(horseEventCalls, "rpc_client_activity_horse_gift_info", states);
}

function tell(player: Player): void {
  const { startTs, endTs } = player.server.calendar.run("horse");
  player.push(horseEventCalls, "rpc_client_activity_horse_info", isOpen(player) ? startTs : 0, endTs);
  tellGifts(player);
}

/**
 * Functions above refer to this constant before its line, which holds as long as they are called
 * only after the module has loaded.
 */
const gifts = giftSeller({ source: "activityHorse.gift", gifts: allGifts, isOffered: isOpen, onSold: tellGifts });
