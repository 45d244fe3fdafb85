import { getFloorValue } from "#core/data/map_tools";
import { legionPerkCalls } from "#legion/perks/schema";
import { Mission_Type } from "#missions/mission_const";
import { onItemsGained } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give, take } from "#server/features/items/items";
import { addMissions, renewMissions, sendMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import player from "#server/features/player/player";
import { tell } from "#server/features/social/channels";
import { serverTable } from "#server/tables";
import { legionOf } from "#server/world/legions";
import { shared } from "#server/world/shared";
import { HOUR, startOfDay } from "#server/world/time";
import { playersOf } from "../roster";
import { castOf } from "./members";

const { LEGION_TASK } = Mission_Type;
/**
 * Each of the cast earns a point in this time. Where they are fewer they do more, up to all of a member's tasks, so that the
 * day's last prize can be reached.
 */
const [CAST_PACE, USUAL_CAST, MOST_EAGER] = [6 * HOUR, 16, 0.5];
const paceOf = (cast: number): number => CAST_PACE * Math.min(1, Math.max(MOST_EAGER, cast / USUAL_CAST));

/** Seconds after midnight in which a purchase may still have been meant for the day before, with its discount. */
const ON_THE_WAY = 5;

const rules = () => serverTable("info_legion_misc")[1]!;
/** By legion and day: what the accounts have earned, and how many of the cast earn. */
const books = shared(() => new Map<string, { earned: number; cast: number }>());

/** Whoever of the cast is admitted or expelled changes nothing until the next day: points that are shown are never lost. */
function bookOf({ server, uid }: Player): { earned: number; cast: number } {
  const legion = legionOf(server, uid);
  const key = `${legion?.id}/${server.today()}`;
  if (!books(server).has(key)) books(server).set(key, { earned: 0, cast: castOf(legion).length });
  return books(server).get(key)!;
}

const sinceMidnight = ({ server }: Player): number => server.now() - startOfDay(server.today());

function activityOf(member: Player): number {
  const { earned, cast } = bookOf(member);
  return earned + Math.floor((cast * sinceMidnight(member)) / paceOf(cast));
}

function addActivity(player: Player, points: number): void {
  const legion = legionOf(player.server, player.uid);
  if (!legion || !points) return;
  bookOf(player).earned += points;
  for (const member of playersOf(player.server, legion)) sendActivity(member);
}

function sendActivity(member: Player): void {
  const state = member.of(activity);
  member.push(legionPerkCalls, "rpc_client_legion_active_info", state.giftBought, activityOf(member));
  state.cancelNext();
  if (!member.awayFor) state.cancelNext = member.server.after(untilCastEarns(member), () => sendActivity(member));
}

/** The members hear of the cast's points, too, as they are earned. */
function untilCastEarns(member: Player): number {
  const { cast } = bookOf(member);
  const pace = paceOf(cast) / cast;
  return Math.ceil(pace - (sinceMidnight(member) % pace));
}

const tasksOf = ({ server, uid }: Player): string[] => (legionOf(server, uid) ? idsOfType(LEGION_TASK) : []);

onItemsGained((member, items) => addActivity(member, items[rules().activeItemId] ?? 0));

/** The members' tasks add up to the legion's activity of the day, which opens boxes and lowers the price of a gift. */
const activity = feature({
  name: "legion_activity",
  calls: legionPerkCalls,
  state: () => ({ took: [] as number[], giftBought: 0, cancelNext: () => {} }),
  handlers: {
    rpc_server_legion_active_info: ({ player: member }): void => sendActivity(member),
    rpc_server_legion_active_drawed: ({ send, state }) => send.rpc_client_legion_active_drawed(state.took),
    rpc_server_legion_active_draw_reward({ player: member, send, state }, threshold) {
      const boxes = getFloorValue(member.of(player).info.grade, serverTable("info_mission_misc")[LEGION_TASK]!.target_reward);
      const box = threshold <= activityOf(member) && !state.took.includes(threshold) && boxes?.[threshold];
      if (box) {
        state.took.push(threshold);
        give(member, "legion.activeReward", box);
      }
      send.rpc_client_legion_active_drawed(state.took);
      send.rpc_client_legion_active_draw_reward(box ? 1 : 0);
    },
    rpc_server_legion_active_buy_gift({ player: member, send, server, state }) {
      const { giftCost, giftDiscount, giftDiscountActive, giftItem } = rules();
      const isCheap = activityOf(member) >= giftDiscountActive;
      const isOffered = !!legionOf(server, member.uid) && !state.giftBought && (isCheap || sinceMidnight(member) > ON_THE_WAY);
      const sold = isOffered && take(member, isCheap ? giftDiscount : giftCost);
      if (sold) {
        state.giftBought = 1;
        give(member, "legion.buyGift", giftItem);
      } else tell(member, "暂时无法购买军团礼包");
      send.rpc_client_legion_active_buy_gift(sold ? 1 : 0);
    },
  },
  commands: {
    activity: {
      list: { "军团活跃度增加 30": "30" },
      run(member, word): string | void {
        const points = wholeNumber(word, 1, 999);
        return points ? addActivity(member, points) : "活跃度是 1 到 999";
      },
    },
  },
  onEnter({ player: member }): void {
    addMissions(member, tasksOf(member));
    sendActivity(member);
  },
  // What was done and taken today stays so in another legion.
  onLegion(member): void {
    sendMissions(member, addMissions(member, tasksOf(member)));
    sendActivity(member);
  },
  onJump: ({ player: member }): void => sendActivity(member),
  newDay(state, member): void {
    Object.assign(state, { took: [], giftBought: 0 });
    renewMissions(member, LEGION_TASK, tasksOf(member));
  },
});
export default activity;
