import { getFloorValue } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import type { Player } from "#server/feature";
import { MailBox, sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";
import type { Person } from "#server/world/people";

const KEPT = 30;

/** Puts a report at the top of a list, whose oldest go. */
export function file<Report>(reports: Report[], report: Report): void {
  reports.unshift(report);
  reports.splice(KEPT);
}

export const portraitOf = ({ uid, name, avatar, avatarFrame }: Person) => ({ uid, name, avatar, avaFrame: Number(avatarFrame) });

/** Mails what a table of bands holds for a place, with a text of "info_mail_text". */
export function payPlace(
  player: Player,
  template: number,
  place: number,
  bands: Record<string, { reward?: RewardMap[]; fixReward?: RewardMap[] }>,
  written: number | string = place,
): void {
  const row = getFloorValue(place, bands);
  if (row) mailPay(player, template, written, row.reward ?? row.fixReward ?? []);
}

export function mailPay(player: Player, template: number, value: string | number, pay: readonly RewardMap[]): void {
  const { title } = serverTable("info_mail_text")[template]!;
  sendMail(player, { title, text: [template, value], reward: Object.assign({}, ...pay), box: MailBox.DAILY });
}
