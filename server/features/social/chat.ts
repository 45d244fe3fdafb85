import { parseObject } from "#core/data/json";
import { visibleText } from "#core/text/visible_text";
import { feature, type Player, wholeNumber } from "#server/feature";
import { metPerson, personFor } from "#server/features/player/cards";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { theCast } from "#server/world/cast";
import { type Person, personOf } from "#server/world/people";
import { ChatMsgType, ChatType, COOLDOWNS } from "#social/chat/chat_const";
import { chatCalls, type ChatCdInfo, type ChatPeerInfo } from "#social/chat/schema";
import { joinChannel, type Line, linesOf, postLine, recordLine, sendChannel, tell } from "./channels";
import { beginTalk, openerOf, remark, replyTo } from "./small_talk";

/** Seconds between two lines of a player, between two of the cast, and until one of the cast answers. */
const [PAUSE, CHATTER, REPLY] = [5, 20, 2];

const peerOf = ({ uid, name, avatar, avatarFrame }: Person): ChatPeerInfo => ({ uid, name, avatar, avaFrame: Number(avatarFrame) });
const roomFor = (a: number, b: number): string => `${Math.min(a, b)}+${Math.max(a, b)}`;

/** A private line; both sides hear it. */
function whisper(server: GameServer, from: Person, to: Person, line: Line): void {
  const said = recordLine(server, ChatType.PLAYER, roomFor(from.uid, to.uid), { ...line, from });
  for (const [{ player }, partner] of [
    [from, to],
    [to, from],
  ] as const) {
    player?.of(chat).partners.add(partner.uid);
    player?.push(chatCalls, "rpc_client_private_chat", peerOf(partner), [said]);
  }
  if (!to.player && !to.awayFor) server.after(REPLY, () => whisper(server, to, from, { message: replyTo(said.id), typed: true }));
}

function isTypable(message: string, type: number): boolean {
  if (type === ChatMsgType.IMAGE) return Object.hasOwn(serverTable("info_emo"), message);
  // Masking may have made it longer than the box allows.
  return type === ChatMsgType.TEXT && !!visibleText(message).trim() && message.length <= 3 * serverTable("info_chat")[1]!.msgLen;
}

/** The players' own lines, and the cast's. */
const chat = feature({
  name: "chat",
  calls: chatCalls,
  state: () => ({
    cooldowns: Object.fromEntries([...COOLDOWNS.values()].map((field) => [field, 0])) as ChatCdInfo,
    partners: new Set<number>(),
    /** What the cast has said to the player; a new line does not begin again. */
    remarks: 7,
    /** Stops the cast's talk. */
    hush: (): void => {},
  }),
  handlers: {
    rpc_server_chat({ player, server, state, send }, channel, message, type, args): void {
      if (!isTypable(message, type)) return tell(player, "消息无法发送");
      const line = { message, type, typed: true };
      if (channel === ChatType.PLAYER) {
        const to = metPerson(player, Number(parseObject<{ targetUid?: number }>(args)?.targetUid));
        return to && to.uid !== player.uid ? whisper(server, personOf(player), to, line) : tell(player, "找不到这位主公");
      }
      const field = COOLDOWNS.get(channel);
      // The client's clock may be a second ahead.
      if (field && state.cooldowns[field] > server.now() + 1) return tell(player, "发言过于频繁");
      if (!postLine(player, channel, line)) return tell(player, "您不在该频道中");
      if (!field) return;
      state.cooldowns[field] = server.now() + PAUSE;
      send.rpc_client_chat_info(state.cooldowns);
    },
  },
  onEnter({ player, send, server, state }): void {
    beginTalk(player);
    for (const channel of Object.values(ChatType)) sendChannel(player, channel);
    send.rpc_client_chat_info(state.cooldowns);
    // Line by line: of a conversation that it knows, the client takes one at a time.
    for (const uid of state.partners) {
      const peer = peerOf(personFor(player, uid));
      for (const line of linesOf(server, ChatType.PLAYER, roomFor(uid, player.uid))) send.rpc_client_private_chat(peer, [line]);
    }
    state.hush();
    const speak = (): void => {
      state.hush = server.after(CHATTER, () => {
        if (hearsFirst(player)) postLine(player, ChatType.WORLD, remark(player, ChatType.WORLD, state.remarks++));
        speak();
      });
    };
    speak();
  },
  onClose: ({ player, state }) => void (player.awayFor && state.hush()),
  commands: {
    talk: {
      list: { 本服频道刷屏: "60" },
      run(player, word): string | void {
        const count = wholeNumber(word, 1, 500);
        if (!count) return "the count must be from 1 to 500";
        for (let n = 0; n < count; n++) postLine(player, ChatType.WORLD, remark(player, ChatType.WORLD, n));
      },
    },
    whisper: {
      list: { 收到一条私聊: "1", 三位主公发来私聊: "3" },
      run(player, word): string | void {
        const count = wholeNumber(word, 1, 20);
        if (!count) return "the count must be from 1 to 20";
        const neighbours = theCast().filter(({ host, awayFor }) => host === player.host && !awayFor);
        for (const [n, from] of neighbours.slice(0, count).entries())
          whisper(player.server, from, personOf(player), { message: openerOf(n), typed: true });
      },
    },
    channel: {
      list: { 加入讨伐频道: ChatType.YIZU, 加入地宫频道: ChatType.DUNGEON, 加入队伍频道: ChatType.DUNGEON_TEAM },
      run: (player, channel = ChatType.YIZU) => joinChannel(player, channel, "console"),
    },
  },
});
export default chat;

/** The cast talks no faster for a larger audience: only one player of a host sets it off. */
const hearsFirst = (player: Player): boolean =>
  player.server.players.find(({ host, awayFor }) => host === player.host && !awayFor) === player;
