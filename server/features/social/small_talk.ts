/*
 * Puts words into the mouths of the cast. `remark` derives speaker and text from a running number
 * and not from chance, so the same number and the same people present give the same line.
 * `beginTalk` uses it to fill silent channels with lines dated in the past, and sets `legionNews`
 * before those of the legion.
 */
import type { Player } from "#server/feature";
import { presentOf } from "#server/features/legion/perks/members";
import { theCast } from "#server/world/cast";
import { legionOf } from "#server/world/legions";
import type { Person } from "#server/world/people";
import { MINUTE } from "#server/world/time";
import { ChatMsgType, ChatType } from "#social/chat/chat_const";
import { type Line, linesOf, recordLine, roomOf } from "./channels";

const remarks = [
  "求军团收留，每日签到绝不落下",
  "刚锻出一把彩色宝雕弓！",
  "演武场缺一个扇将，有人同去吗",
  "平日晚八点讨伐异族，记得上线",
  "恭喜恭喜，沾沾喜气",
  "典韦和关羽谁更值得升星？",
  "盾将放在前排，弓将和扇将躲在后面输出，这一关多试两次就过了",
  "野外来了匹赤兔，谁与我同去",
  "虎牢关打到第几关了？我又卡住了",
  "就差一颗星了，今晚必成",
  "多谢盟友协助，省了我半日工夫",
  "谁有多余的陨铁，愿以元宝相谢",
  "今日运气不错，连抽两位传说武将",
];
const replies = ["久仰主公大名！", "正在攻城，稍后细聊", "好说好说，改日一同演武"];
const openers = ["主公可愿与我结盟？", "方才演武承让了，改日再战", "我们军团还有空位，主公来吗"];

/**
 * The remainder keeps a growing number within the list: of three openers, n = 4 gives the one at
 * index 1.
 */
export const openerOf = (n: number): string => openers[n % openers.length]!;
export const replyTo = (id: number): string => replies[id % replies.length]!;

/** Those of the cast who are on a channel with the player now. */
function speakers({ server, host, uid }: Player, channel: string): Person[] {
  if (channel === ChatType.LEGION) return presentOf(legionOf(server, uid));
  // The two comparisons must agree: on the world channel only people of the player's own host
  // pass, on the other channels only those of other hosts.
  return theCast().filter((one) => !one.awayFor && (one.host === host) === (channel === ChatType.WORLD));
}

/** The nth thing that one of the cast says. */
export function remark(player: Player, channel: string, n: number): Line {
  const all = speakers(player, channel);
  // Steps of 7 keep neighbouring lines from going through the cast in order: of 10 people, n = 1,
  // 2, 3 gives 7, 4, 1. Somebody must be present, which `beginTalk` checks beforehand.
  const from = all[(n * 7) % all.length]!;
  // Every ninth line is an image, numbered from 1 to 12: n = 4 shows 5, and n = 13 shows 2.
  if (n % 9 === 4) return { from, typed: true, type: ChatMsgType.IMAGE, message: `${(n % 12) + 1}` };
  return { from, typed: true, message: remarks[n % remarks.length]! };
}

function legionNews(player: Player): Line[] {
  const [giver, taker] = speakers(player, ChatType.LEGION);
  // The news needs two different people; with fewer present there is none.
  if (!giver || !taker) return [];
  return [
    { from: "system", message: "%s今日完成了%d个军团任务", values: [taker.name, 5] },
    { from: giver, template: 17, values: [1], redPacket: true },
    { from: taker, template: 18, values: [giver.name, "元宝"], links: { uid: giver.uid, itemId: 101000 }, redPacket: true },
  ];
}

/** Gives the player's silent channels a past. */
export function beginTalk(player: Player): void {
  const { server } = player;
  const counts = { [ChatType.WORLD]: 6, [ChatType.LEGION]: 2, [ChatType.ALL]: 3, [ChatType.HEFU]: 2 };
  for (const [channel, count] of Object.entries(counts)) {
    const room = roomOf(player, channel);
    // A channel that already has lines is left alone, so a later call doesn't add a second past.
    if (room === undefined || !speakers(player, channel).length || linesOf(server, channel, room).length) continue;
    // Starts at the channel's number, so that the channels don't all open with the same remark.
    const lines = Array.from({ length: count }, (_, i) => remark(player, channel, i + Number(channel)));
    if (channel === ChatType.LEGION) lines.unshift(...legionNews(player));
    // Two minutes lie between the lines: of six, the first is set back by 12 minutes and the last
    // by 2.
    for (const [i, line] of lines.entries()) recordLine(server, channel, room, line).time -= (lines.length - i) * 2 * MINUTE;
  }
}
