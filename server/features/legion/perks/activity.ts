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
/** Each of the cast earns a point in this time. */
const CAST_PACE = 6 * HOUR;

const rules = () => serverTable("info_legion_misc")[1]!;
/** What the accounts have earned, by legion and day. */
const earned = shared(() => new Map<string, number>());

function activityOf({ server, uid }: Player): number {
  const legion = legionOf(server, uid);
  if (!legion) return 0;
  const ofCast = Math.floor((castOf(legion).length * (server.now() - startOfDay(server.today()))) / CAST_PACE);
  return ofCast + (earned(server).get(`${legion.id}/${server.today()}`) ?? 0);
}

function addActivity({ server, uid }: Player, points: number): void {
  const legion = legionOf(server, uid);
  if (!legion || !points) return;
  const key = `${legion.id}/${server.today()}`;
  earned(server).set(key, (earned(server).get(key) ?? 0) + points);
  for (const member of playersOf(server, legion)) sendActivity(member);
}

function sendActivity(member: Player): void {
  const state = member.of(activity);
  member.push(legionPerkCalls, "rpc_client_legion_active_info", state.giftBought, activityOf(member));
  state.cancelNext();
  if (!member.awayFor) state.cancelNext = member.server.after(untilCastEarns(member), () => sendActivity(member));
}

/** The members hear of the cast's points, too, as they are earned. */
function untilCastEarns({ server, uid }: Player): number {
  const pace = CAST_PACE / castOf(legionOf(server, uid)).length;
  return Math.ceil(pace - ((server.now() - startOfDay(server.today())) % pace));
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
      const price = activityOf(member) >= giftDiscountActive ? giftDiscount : giftCost;
      const sold = !!legionOf(server, member.uid) && !state.giftBought && take(member, price);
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
