/*
 * Keeps for each player a list of red packets from his legion and lets him open a limited number a
 * day for a random reward. Packets come from recharges, from a weekly gift by one of the cast and
 * from a command. Each player has his own copies in his state, so one member's opening leaves the
 * others' packets alone. After a change to the list or the count, sendPackets brings the client up
 * to date.
 */
import { random } from "#engine/time/time";
import { legionPerkCalls, type LegionRedPackRecord } from "#legion/perks/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { onRecharge } from "#server/features/shop/recharges";
import { postLine } from "#server/features/social/channels";
import { serverTable } from "#server/tables";
import { legionOf } from "#server/world/legions";
import { type Person, personOf } from "#server/world/people";
import { weekOf } from "#server/world/time";
import { ChatType } from "#social/chat/chat_const";
import { playersOf } from "../roster";
import { castOf, presentOf } from "./members";

/** How many a member may open in a day. */
const DAILY = 10;
/** Rows of "info_message_id". */
const News = { GIVEN: 17, THANKS: 18 };

const rules = () => serverTable("info_legion_misc")[1]!;
const packetOf = ({ uid, name, avatar }: Person, packId: number): LegionRedPackRecord => ({ packId, uid, name, avatar });

function sendPackets(member: Player): void {
  const { opened, packets } = member.of(redPackets);
  member.push(legionPerkCalls, "rpc_client_legion_redpack_list", DAILY - opened, packets);
}

/** Gives each in this member's legion so many packets. */
function handOut(member: Player, giver: Person, count: number): void {
  const legion = legionOf(member.server, member.uid);
  if (!legion || !count) return;
  for (const other of playersOf(member.server, legion)) {
    const state = other.of(redPackets);
    // Each member numbers his packets by his own lastId, so the same gift may have different ids
    // for two members, and a packId means something only together with its owner.
    for (let i = 0; i < count; i++) state.packets.push(packetOf(giver, ++state.lastId));
    sendPackets(other);
  }
  postLine(member, ChatType.LEGION, { from: giver, template: News.GIVEN, values: [count], redPacket: true });
}

function open(member: Player, { uid, name, avatar }: LegionRedPackRecord): void {
  const { redPackShowArr } = rules();
  const reward = redPackShowArr[Math.floor(random() * redPackShowArr.length)]!;
  const extra = Object.entries({ uid, name, avatar }).map(([key, value]) => ({ key, val: JSON.stringify(value) }));
  give(member, "lr.open", reward, extra);
  // Integer keys come in ascending order, so of a reward with several items the thanks name the
  // one with the lowest id.
  const itemId = Number(Object.keys(reward)[0]);
  const values = [name, serverTable("info_items")[itemId]!.name];
  postLine(member, ChatType.LEGION, { template: News.THANKS, values, links: { uid, itemId }, redPacket: true });
}

onRecharge((payer, yuan) => {
  const state = payer.of(redPackets);
  // The remainder is carried over: with a trigger of 30, 20 saved and 50 paid make 70, which gives
  // 2 packets and leaves 10. The count has to be taken before yuan is overwritten.
  const count = Math.floor((state.yuan + yuan) / rules().redPackTriggerVal);
  state.yuan = (state.yuan + yuan) % rules().redPackTriggerVal;
  handOut(payer, personOf(payer), count);
});

/** What one member recharges brings red packets to all. Two wait for a veteran. */
const redPackets = feature({
  name: "legion_red_packets",
  calls: legionPerkCalls,
  // Anyone but a veteran starts with no packets, as presentOf finds nobody without a legion. The
  // ids given here are at most 2, so lastId starts at 2 even if fewer givers are present.
  state: ({ server, uid, isVeteran }) => ({
    packets: presentOf(isVeteran ? legionOf(server, uid) : undefined)
      .slice(0, 2)
      .map((giver, i) => packetOf(giver, i + 1)),
    lastId: 2,
    opened: 0,
    /** Recharged towards the next packet. */
    yuan: 0,
  }),
  handlers: {
    rpc_server_legion_redpack_draw({ player: member, send, state }, packId): void {
      const packet = state.opened < DAILY && state.packets.find((other) => other.packId === packId);
      send.rpc_client_legion_redpack_draw(packId, packet ? 1 : 0);
      if (!packet) return;
      // Removed and counted before the reward is given, so the same packet can't be drawn twice.
      state.packets = state.packets.filter((other) => other !== packet);
      state.opened++;
      open(member, packet);
      sendPackets(member);
    },
  },
  commands: {
    redpack: {
      list: { "收到 3 个军团红包": "3" },
      run(member, word): string | void {
        const count = wholeNumber(word, 1, 99);
        const giver = castOf(legionOf(member.server, member.uid)).at(-1) ?? personOf(member);
        return count ? handOut(member, giver, count) : "红包是 1 到 99 个";
      },
    },
  },
  onEnter: ({ player: member }): void => sendPackets(member),
  onLegion(member): void {
    // Unopened packets are lost with the change of legion, but opened stays, so the daily limit
    // spans both legions.
    member.of(redPackets).packets = [];
    sendPackets(member);
  },
  newDay: (state) => void (state.opened = 0),
  // One of the others has recharged.
  newWeek(state, { server, uid }) {
    const present = presentOf(legionOf(server, uid));
    // With 3 present, week 7 picks index 1. With nobody present the remainder is NaN and the
    // lookup gives undefined, which the next line catches.
    const giver = present[weekOf(server.today()) % present.length];
    if (giver) state.packets.push(packetOf(giver, ++state.lastId));
  },
  onDay: ({ player: member }): void => sendPackets(member),
});
export default redPackets;
