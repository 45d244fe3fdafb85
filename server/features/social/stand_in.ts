/*
 * Shows three lines of chat on entry and then goes on talking, one line at a time, to this player
 * alone. `line` makes each from its id. The talk keeps itself going by timers, and `hush` in the
 * state holds what stops the one that is waiting.
 */
import { feature, type Player } from "#server/feature";
import { theCast } from "#server/world/cast";
import { chatCalls, type ChatMsg } from "#social/schema";

const talk = [
  "求军团收留，每日签到绝不落下",
  "刚锻出一把彩色宝雕弓！",
  "演武场缺一个扇将，有人同去吗",
  "今晚八点讨伐异族，记得上线",
  "恭喜恭喜，沾沾喜气",
  "典韦和关羽谁更值得升星？",
];

const line = (owner: Player, id: number): ChatMsg => {
  const neighbours = theCast().filter(({ host }) => host === owner.host);
  const { uid, name, avatar } = neighbours[(id * 7) % neighbours.length]!;
  return {
    id,
    uid,
    name,
    hostName: "",
    icon: avatar,
    avaFrame: 0,
    time: owner.server.now(),
    message: talk[id % talk.length]!,
    type: 1,
    msgArgs: "",
    channel: "1",
    uSend: 1,
  };
};

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "social_stand_in",
  calls: [chatCalls],
  state: (owner) => ({
    lines: [1, 2, 3].map((id) => line(owner, id)),
    /** Stops the talk of the former line. */
    hush: (): void => {},
  }),
  handlers: {},
  onEnter({ player: owner, send, server, state }) {
    send.rpc_client_chat_init("1", state.lines);
    // Whoever enters again may still have a talk running, and without this there would be two.
    state.hush();
    const speak = (id: number): void => {
      // Each turn stores its own timer, since stopping the former one would no longer end the
      // talk.
      state.hush = server.after(20, () => {
        owner.push(chatCalls, "rpc_client_chat", "1", [line(owner, id)]);
        speak(id + 1);
      });
    };
    // The ids 1 to 3 are already in the first lines.
    speak(4);
  },
  // A line that closes while `awayFor` is 0 doesn't stop the talk.
  onClose: ({ player, state }) => void (player.awayFor && state.hush()),
});
