/*
 * Keeps the player's mails by box and brings them up to date from the server's messages. Requests
 * leave through the rpc_server methods; answers and news arrive in the rpc_client methods. Those
 * that alter a box go through change, which edits the stored list in place and emits MAIL_UPDATE
 * for the mail views. Red dots are worked out from the same records by updateRed. getMailInfos
 * hands out the stored box itself, not a copy.
 */
import { parseNumbers } from "#core/data/json";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { MailBoxInfo, mailCalls, MailRecord } from "./schema";

type Calls = typeof mailCalls;

/** The boxes. */
export enum MailType {
  SYSTOM = 1,
  DAILY = 2,
  PUBLIC = 3,
}

export enum MailFromType {
  PLAYER = 1,
  SYSTOM = 2,
}

/**
 * A mail without a reward never counts as unclaimed, whatever isPicked says.
 */
export const isUnclaimed = ({ reward, isPicked }: MailRecord): boolean => !!reward && !isPicked;
export const attachmentOf = ({ reward }: MailRecord): RewardEntry[] => rewardsToArray(parseNumbers(reward));

/** The three mailboxes as the server has described them, each with its red dot. */
export class MailPto {
  private static readonly _mailMap = new Map<MailType, MailBoxInfo>();

  @c2s() static rpc_server_mail_read: Send<Calls, "rpc_server_mail_read">;
  @c2s() static rpc_server_mail_pick_reward: Send<Calls, "rpc_server_mail_pick_reward">;
  @c2s() static rpc_server_mail_del: Send<Calls, "rpc_server_mail_del">;
  @c2s() static rpc_server_mail_all_read: Send<Calls, "rpc_server_mail_all_read">;
  @c2s() static rpc_server_mail_pick_all_reward: Send<Calls, "rpc_server_mail_pick_all_reward">;
  @c2s() static rpc_server_del_read: Send<Calls, "rpc_server_del_read">;

  @s2c<Calls>()
  static rpc_client_mail_list(boxes: MailBoxInfo[]): void {
    this._mailMap.clear();
    // updateRed reads _mailMap, so the boxes are stored before the dots are worked out.
    for (const box of boxes) this._mailMap.set(box.sortType, box);
    for (const box of boxes) this.updateRed(box.sortType);
  }

  @s2c<Calls>()
  static rpc_client_mail_add(box: number, mail: MailRecord): void {
    this.change(box, (mails) => {
      // A full box gives up its oldest mail first; with equal times the one nearer the front goes.
      // With maxNum at 100, the hundredth mail still fits and the next one pushes another out.
      if (mails.length >= this.getMailTabel.maxNum) mails.splice(mails.indexOf(mails.reduce((a, b) => (b.time < a.time ? b : a))), 1);
      mails.push(mail);
    });
    this.updateRed(box);
  }

  @s2c<Calls>()
  static rpc_client_mail_del(box: number, glbkey: string): void {
    this.changeOne(box, glbkey, (mail, mails) => mails.splice(mails.indexOf(mail), 1));
  }

  @s2c<Calls>()
  static rpc_client_del_read(box: number): void {
    // A mail with an attachment goes once it is claimed, read or not; one without goes once it is
    // read. The splice keeps the same array, which MailView also holds.
    this.change(box, (mails) => mails.splice(0, mails.length, ...mails.filter((mail) => !(mail.reward ? mail.isPicked : mail.isRead))));
  }

  @s2c<Calls>()
  static rpc_client_mail_read(box: number, glbkey: string): void {
    this.changeOne(box, glbkey, (mail) => (mail.isRead = 1));
    this.updateRed(box);
  }

  @s2c<Calls>()
  static rpc_client_mail_all_read(box: number): void {
    this.change(box, (mails) => {
      for (const mail of mails) mail.isRead = 1;
    });
    this.updateRed(box);
  }

  @s2c<Calls>()
  static rpc_client_mail_pick_reward(box: number, glbkey: string): void {
    this.changeOne(box, glbkey, (mail) => (mail.isPicked = 1));
    this.updateRed(box);
  }

  @s2c<Calls>()
  static rpc_client_mail_pick_all_reward(box: number): void {
    this.change(box, (mails) => {
      // Claiming marks these mails as read as well; mails without an attachment keep their isRead.
      for (const mail of mails) if (mail.reward) mail.isPicked = mail.isRead = 1;
    });
    this.updateRed(box);
  }

  /**
   * Neither applies nor emits anything for a box the server has not described.
   */
  private static change(box: MailType, apply: (mails: MailRecord[]) => void): void {
    const info = this._mailMap.get(box);
    if (!info) return;
    apply(info.mailList);
    EventManager.Instance.emit(EventConfig.MAIL_UPDATE, box);
  }

  /**
   * MAIL_UPDATE goes out even when no mail in the box has this glbkey, as change emits after apply
   * in either case.
   */
  private static changeOne(box: MailType, glbkey: string, apply: (mail: MailRecord, mails: MailRecord[]) => void): void {
    this.change(box, (mails) => {
      const mail = mails.find((one) => one.glbkey === glbkey);
      if (mail) apply(mail, mails);
    });
  }

  static getMailInfos(box: MailType): MailBoxInfo | null {
    return this._mailMap.get(box) ?? null;
  }

  /** An attachment waits in the box. */
  static isGetRed(box: MailType): boolean {
    return !!this._mailMap.get(box)?.mailList.some(isUnclaimed);
  }

  /** A mail of the box is unread. */
  static isReadRed(box: MailType): boolean {
    return !!this._mailMap.get(box)?.mailList.some(({ isRead }) => !isRead);
  }

  static getRedConfig(box: MailType): string {
    // Boxes count from 1 and the array from 0, so DAILY, which is 2, takes MAIL_TAG_1.
    return [RedDotConfig.MAIL_TAG_0, RedDotConfig.MAIL_TAG_1, RedDotConfig.MAIL_TAG_2][box - 1] ?? "";
  }

  /**
   * Lights the dot for an attachment or an unread mail, whereas showBox in MailView counts
   * attachments alone.
   */
  static updateRed(box: MailType): void {
    setDot(this.getRedConfig(box), this.isGetRed(box) || this.isReadRed(box));
  }

  static get getMailTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_MAIL_OTHER, 1)!;
  }

  static getMailTextTabel(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_MAIL_TEXT, id);
  }
}
