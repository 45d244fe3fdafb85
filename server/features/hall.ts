/*
 * Answers for the chat, the legion and several events with fixed sample data, part of it kept in
 * the player's state. On entering, the player is sent the whole set in one go, with times reckoned
 * from the present, and then a chain of timers adds one line of chat after another. Of the
 * requests, taking a packet and helping the legion change the state; the others just read it or
 * the clock.
 */
import { chatCalls, type ChatMsg } from "#social/schema";
import { fightAlienCalls, targetLotteryCalls, thornsCalls } from "#draws/schema";
import { legionCalls } from "#legion/schema";
import { legionAllyCalls } from "#legion_events/schema";
import { pveAdventureCalls } from "#pve/schema";
import { checkInCalls, dailyRewardCalls, giftFirstPayCalls, giftRcmdCalls, startupTargetCalls } from "#shop/schema";
import { feature, type Player } from "../feature";
import { give } from "./items";

const HOUR = 3600;
const DAY = 24 * HOUR;

/**
 * The place in the list is the speaker's uid less 200000. The packets in the state repeat these
 * uids and names, so a change of order has to be made there as well.
 */
const talk: [name: string, message: string][] = [
  ["江畔采薇", "求军团收留，每日签到绝不落下"],
  ["定军老将", "刚锻出一把彩色宝雕弓！"],
  ["卧龙岗客", "演武场缺一个扇将，有人同去吗"],
  ["白马义从", "今晚八点讨伐异族，记得上线"],
  ["西凉铁骑", "恭喜恭喜，沾沾喜气"],
  ["青梅煮酒", "典韦和关羽谁更值得升星？"],
];

const line = (owner: Player, id: number): ChatMsg => {
  // Runs round the list: with six entries, id 8 speaks as entry 2.
  const [name, message] = talk[id % talk.length]!;
  return {
    id,
    uid: 200000 + (id % talk.length),
    name,
    hostName: "",
    icon: `${id % 20}`,
    avaFrame: 0,
    time: owner.server.now(),
    message,
    type: 1,
    msgArgs: "",
    channel: "1",
    uSend: 1,
  };
};

/** What makes the main screen lively as long as its features have no server of their own: events, talk, the legion. */
const hall = feature({
  name: "hall",
  calls: [
    ...[chatCalls, legionCalls, legionAllyCalls, targetLotteryCalls, thornsCalls, fightAlienCalls],
    ...[pveAdventureCalls, checkInCalls, dailyRewardCalls, giftFirstPayCalls, giftRcmdCalls, startupTargetCalls],
  ],
  state: (owner) => ({
    lines: [1, 2, 3].map((id) => line(owner, id)),
    status: { legionId: "l1", pos: 3, name: "虎豹骑", icon: "", signCnt: 0 },
    packets: [
      { packId: 1, uid: 200003, name: "白马义从", avatar: "3" },
      { packId: 2, uid: 200001, name: "定军老将", avatar: "1" },
    ],
    helped: false,
    /** Stops the talk of the former line. */
    hush: (): void => {},
  }),
  handlers: {
    rpc_server_legion_my_status: ({ send, state }) => send.rpc_client_legion_my_status(state.status),
    rpc_server_legion_redpack_draw({ player, send, state }, packId) {
      const packet = state.packets.findIndex((other) => other.packId === packId);
      if (packet < 0) return;
      // Removed before the gain, so asking again for the same packet ends at the check above and
      // pays nothing.
      state.packets.splice(packet, 1);
      // A source whose gains show as toasts: the packet's own source asks for the legion's result screen.
      give(player, "mission.mainComplete", { 101000: 66 });
      send.rpc_client_legion_redpack_list(3, state.packets);
    },
    rpc_server_legion_help_do_help_all({ send, state }) {
      state.helped = true;
      send.rpc_client_legion_help_info([]);
    },
    rpc_server_target_lottery_time: ({ send, server }) => send.rpc_client_target_lottery_time(running(server.now(), 5 * DAY)),
    rpc_server_thorns_time: ({ send, server }) => send.rpc_client_thorns_time(running(server.now(), 2 * DAY)),
  },
  onEnter({ player: owner, send, server, state }) {
    const now = server.now();
    send.rpc_client_legion_my_status(state.status);
    send.rpc_client_legion_redpack_list(3, state.packets);
    send.rpc_client_legion_help_info(state.helped ? [] : [{ uid: 200002, endTime: now + HOUR }]);
    send.rpc_client_chat_init("1", state.lines);
    send.rpc_client_gift_first_pay_info([{ giftId: 1, bought: 0, curDay: 0, drawedDay: 0 }], 0);
    send.rpc_client_check_in_info([1, 2], 3);
    send.rpc_client_daily_reward_info({ idx: 1, startTime: now - HOUR, endTime: now + HOUR, isReward: 0 });
    send.rpc_client_gift_rcmd_info([{ rcmdId: 1, toBoughtList: [1], expireTime: now + 2 * HOUR }]);
    send.rpc_client_startup_target_info({ finishTick: now + 3 * DAY });
    send.rpc_client_target_lottery_time(running(now, 5 * DAY));
    send.rpc_client_thorns_time(running(now, 2 * DAY));
    send.rpc_client_legion_ally_area_combine(1);
    send.rpc_client_legion_ally_time_info(running(now, DAY));
    send.rpc_client_pve_adventure_main({ beginTime: now - DAY, endTime: now + DAY });
    // A player who enters again may still have a chain of talk running; without this, two would
    // speak side by side.
    state.hush();
    const speak = (id: number): void => {
      // The next line is scheduled from inside the callback, so one wait is open at a time and
      // `hush` holds the means to stop it, and with it the chain.
      state.hush = server.after(20, () => {
        owner.push(chatCalls, "rpc_client_chat", "1", [line(owner, id)]);
        speak(id + 1);
      });
    };
    speak(4);
  },
});
export default hall;

/**
 * The start lies a day before `now`, which fits a dayNo of 2, and both ends move along with the
 * time of the call. Declared below the feature, it can be used from the handlers and onEnter
 * because they run after the module has loaded.
 */
const running = (now: number, left: number) => ({ startTs: now - DAY, endTs: now + left, dayNo: 2 });
