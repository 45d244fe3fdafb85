/*
 * Carries out what members do to their legion and to each other, from answering applications to
 * signing in. operate first finds the player's legion and tests the post against the privilege
 * table, then calls the entry for the op. The entries therefore test only what is special to them,
 * such as whether the target is still there, and return a text to refuse or nothing on success.
 * Changes of membership and post go through the roster.
 */
import { Legion_Op, outranks } from "#legion/positions";
import { legionCalls } from "#legion/schema";
import type { Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { tell } from "#server/features/social/channels";
import { sendMail } from "#server/features/social/mail";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { type Legion, legionOf, Post } from "#server/world/legions";
import { findPerson } from "#server/world/people";
import { DAY } from "#server/world/time";
import { entryOf } from "./records";
import roster, { addLegionExp, admit, appoint, dismiss, leaderOf, notify, sendStatus, tellPost } from "./roster";

/** What a member's daily sign-in brings the legion. */
export const SIGN_EXP = 20;
const GONE = "对方已不在军团中";
export const FORBIDDEN = "您没有权限进行此操作";

export const rules = () => serverTable("info_legion_misc")[1]!;

/** The player's legion, if the player may do this in it. */
export function legionToOperate({ server, uid }: Player, op: number): Legion | undefined {
  const legion = legionOf(server, uid);
  const row = serverTable("info_legion_privilege_position")[op];
  // An op without a row in the table is refused to everybody. The member's post is sure to exist,
  // since legionOf found the legion by this uid.
  return legion && row && outranks(rules().positionMp, legion.members.get(uid)!, row.position) ? legion : undefined;
}

/** Lets an applicant in, and tells him: he may be elsewhere by now. False when the legion is full, or he has one already. */
export function accept(server: GameServer, legion: Legion, uid: number): boolean {
  // Serves both a member who agrees and the timer that answers for leaders of the cast.
  const isIn = admit(server, legion, uid);
  const player = findPerson(server, uid)?.player;
  if (isIn && player) tell(player, "您的入团申请已通过");
  return isIn;
}

/** Answers with the reason when it can't be done. */
type Operation = (player: Player, legion: Legion, uid: number) => string | void;

const operations: Partial<Record<number, Operation>> = {
  [Legion_Op.Agree]({ server }, legion, uid): string | void {
    if (!legion.applicants.has(uid)) return "该申请已失效";
    if (!accept(server, legion, uid)) return "军团已满员";
  },
  [Legion_Op.Reject]({ server }, legion, uid): string | void {
    // delete answers whether there was an application, so testing and removing are one step and a
    // second answer finds nothing.
    if (!legion.applicants.delete(uid)) return "该申请已失效";
    notify(server, legion, Legion_Op.Reject, uid);
    const refused = findPerson(server, uid)?.player;
    if (!refused) return;
    refused.push(legionCalls, "rpc_client_legion_update_item", [entryOf(refused, legion)]);
    tell(refused, "您的入团申请未通过");
  },
  [Legion_Op.Promotion]({ server }, legion, uid): string | void {
    // Only a plain member can rise; a leader or deputy gets the same answer as somebody who has
    // left.
    if (legion.members.get(uid) !== Post.MEMBER) return GONE;
    if ([...legion.members.values()].includes(Post.DEPUTY)) return "副团长人数已满";
    appoint(server, legion, uid, Post.DEPUTY, Legion_Op.Promotion);
    tellPost(server, legion, uid);
  },
  [Legion_Op.Demoted]({ server }, legion, uid): string | void {
    if (legion.members.get(uid) !== Post.DEPUTY) return "对方已不是副团长";
    appoint(server, legion, uid, Post.MEMBER, Legion_Op.Demoted);
    tellPost(server, legion, uid);
  },
  [Legion_Op.Transfer]({ server }, legion, uid): string | void {
    if (!legion.members.has(uid)) return GONE;
    appoint(server, legion, uid, Post.LEADER, Legion_Op.Transfer);
    tellPost(server, legion, uid);
  },
  [Legion_Op.KickOut]({ server, uid: own }, legion, uid): string | void {
    if (!legion.members.has(uid)) return GONE;
    // A smaller number is a higher post, so the target must stand strictly below the player.
    // Equals are refused, and with them the player's own uid.
    if (legion.members.get(uid)! <= legion.members.get(own)!) return FORBIDDEN;
    dismiss(server, uid, Legion_Op.KickOut);
    const expelled = findPerson(server, uid)?.player;
    if (!expelled) return;
    tell(expelled, "您已被请离军团");
    sendMail(expelled, { title: "离开军团", text: [34, legion.name] });
  },
  // Takes the uid of the player, not the one sent, so nobody can make another leave this way.
  [Legion_Op.Leave]: ({ server, uid }) => dismiss(server, uid),
  [Legion_Op.Seize]({ server, uid }, legion): string | void {
    // Looked up before appoint, because afterwards leaderOf would no longer name the one who is
    // replaced and gets the mail.
    const former = findPerson(server, leaderOf(legion)!)!;
    if (former.awayFor < DAY) return "军团长离线超过1天才能抢占";
    appoint(server, legion, uid, Post.LEADER, Legion_Op.Seize);
    if (former.player) sendMail(former.player, { title: "军团长易位", text: [36, legion.name, findPerson(server, uid)!.name] });
  },
  [Legion_Op.Sign](player, legion): string | void {
    const state = player.of(roster);
    if (state.signCnt >= rules().dailySignCnt) return "今日已签到";
    // Counted per player, while the experience below goes to the legion: three members signing in
    // once bring it 60.
    state.signCnt++;
    give(player, "legion.sign", rules().signReward);
    sendStatus(player);
    addLegionExp(player.server, legion, SIGN_EXP);
  },
};

/** Answers with the reason when it can't be done. */
export function operate(player: Player, op: number, uid: number): string | void {
  const [legion, operation] = [legionToOperate(player, op), operations[op]];
  // An op that has a privilege row but no entry above is refused just like a missing right.
  return legion && operation ? operation(player, legion, uid) : FORBIDDEN;
}
