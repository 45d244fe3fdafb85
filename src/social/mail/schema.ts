/*
 * Declares the shape of mail data and of the calls that carry it between client and server.
 * MailPto types its requests and handlers from mailCalls, so the two have to change together. A
 * box holds a list of records, and a record holds its title, message and sender.
 */
import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** Of type 1, `msg` is a JSON array of a template's id and its arguments; otherwise plain text. */
export const MailContent = record("MailContent", { type: int, msg: str });
export const MailSender = record("MailSender", { name: str });

/**
 * isRead and isPicked are numbers used as flags: MailPto writes 1, and MailView's byUrgency
 * subtracts isRead to sort. A larger time is a newer mail.
 */
export const MailRecord = record("MailRecord", {
  glbkey: str,
  title: MailContent,
  message: MailContent,
  /** A `MailFromType`. */
  from: int,
  sender: MailSender,
  time: int,
  /** The attachment as JSON; empty without one. */
  reward: str,
  isRead: int,
  isPicked: int,
  link: str,
});
export type MailRecord = Rec<typeof MailRecord>;

export const MailBoxInfo = record("MailBoxInfo", { sortType: int, mailList: list(MailRecord) });
export type MailBoxInfo = Rec<typeof MailBoxInfo>;

/**
 * The objects after the number give the arguments in order, so rpc_client_mail_read arrives as
 * (box, glbkey). Answers name the box because MailPto stores mails by box.
 */
export const mailCalls = calls("mail", {
  rpc_server_mail_read: [17400, { glbkey: str }],
  rpc_server_mail_pick_reward: [17401, { glbkey: str }],
  rpc_server_mail_del: [17402, { glbkey: str }],
  rpc_server_mail_all_read: [17403, { box: int }],
  rpc_server_mail_pick_all_reward: [17404, { box: int }],
  rpc_server_del_read: [17405, { box: int }],
  rpc_client_mail_read: [17450, { box: int }, { glbkey: str }],
  rpc_client_mail_pick_reward: [17451, { box: int }, { glbkey: str }],
  rpc_client_mail_del: [17452, { box: int }, { glbkey: str }],
  rpc_client_mail_all_read: [17453, { box: int }],
  rpc_client_mail_pick_all_reward: [17454, { box: int }],
  rpc_client_del_read: [17455, { box: int }],
  rpc_client_mail_list: [17456, { boxes: list(MailBoxInfo) }],
  rpc_client_mail_add: [17457, { box: int }, { mail: MailRecord }],
});
