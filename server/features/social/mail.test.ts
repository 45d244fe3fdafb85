/*
 * Fills a mailbox beyond its limit and checks which mail has to go and what becomes of its
 * attachment.
 */
import { expect, test } from "vitest";
import { countOf } from "#server/features/items/items";
import { useServer } from "#tests/server";
import mail, { claimAttachments, MailBox, sendMail } from "./mail";

const PRIZE = 103012;
const world = useServer();

test("an attachment is handed out once, and is not lost when the box overflows", () => {
  const player = world.server.playerOf("liu");
  const mails = player.of(mail).boxes[MailBox.DAILY];
  mails.length = 0;
  const send = (reward = {}) => sendMail(player, { title: "演武奖励", text: [7, 12], reward, box: MailBox.DAILY });
  const [first, bare] = [send({ [PRIZE]: 1 }), send()];
  // Together with `first` and `bare` these are 101 mails for 100 places. The last one pushes out
  // `bare`, although `first` is older.
  for (let i = 0; i < 99; i++) send({ [PRIZE]: 1 });
  expect([mails.length, mails.includes(first), mails.includes(bare), countOf(player, PRIZE)]).toEqual([100, true, false, 0]);
  // Now all the mails hold a prize, so the oldest goes and its prize is handed out.
  send();
  expect([mails.length, mails.includes(first), countOf(player, PRIZE)]).toEqual([100, false, 1]);
  expect([claimAttachments(player, mails).length, claimAttachments(player, mails).length, countOf(player, PRIZE)]).toEqual([99, 0, 100]);
});
