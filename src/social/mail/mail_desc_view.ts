/*
 * Shows one mail as a letter and lets the player claim what is attached, follow its link or delete
 * it. initView takes the record and its box from MailView, fills in the fixed parts and sets out
 * the page, while drawAttachment paints what changes with a claim. Requests go out through
 * MailPto, and no flag on the record is set here. The server's answer changes the record in
 * MailPto, which emits MAIL_UPDATE, and that runs drawAttachment again.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeDescStyle } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { host } from "#host/host";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { attachmentOf, isUnclaimed, MailFromType, MailPto, MailType } from "./mail_pto";
import { ageOf, wordsOf } from "./mail_text";
import type { MailRecord } from "./schema";

export interface MailDescParams {
  mailInfo: MailRecord;
  sortType: MailType;
}

const TITLES = { [MailType.SYSTOM]: "txt_main_txt07", [MailType.DAILY]: "txt_main_txt11", [MailType.PUBLIC]: "txt_main_txt12" };
/** Where two buttons stand. */
const BUTTON_X = 158;

/** One mail in full. Its button claims the attachment, and deletes the mail when there is nothing to claim. */
@component("MailDescView")
export class MailDescView extends FramedView {
  @BindView(SpriteExtends) titleImg!: SpriteExtends;
  @BindView(SpriteExtends) getImg!: SpriteExtends;
  @BindView(Label) titleDesc!: Label;
  @BindView(Label) mailName!: Label;
  @BindView(Label) timeLabel!: Label;
  @BindView(Label) time!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView(Button) btnGo!: Button;
  @BindView() descNode!: Node;
  @BindView() bgImg!: Node;
  @BindView() attachment!: Node;

  private mail!: MailRecord;
  private box = MailType.SYSTOM;
  /** The button claims; later it deletes. */
  private claims = true;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MAIL_UPDATE, this.drawAttachment, this);
  }

  override initView(viewInfo: ViewEntry, params: MailDescParams): void {
    super.initView(viewInfo, params);
    const mail = (this.mail = params.mailInfo);
    this.box = params.sortType;
    // Starting from true sends a mail that opens with nothing to claim through the awaitPause
    // branch of drawAttachment too.
    this.claims = true;
    // The record keeps its isRead until rpc_client_mail_read arrives and MailPto sets it.
    if (!mail.isRead) MailPto.rpc_server_mail_read(mail.glbkey);
    this.titleImg.loadSpriteFrame(TITLES[params.sortType], UrlConfig.MAIL_ATLAS);
    this.attachment.active = !!mail.reward;
    // The card makes room for the attachment. It hangs from its top edge at y 322 in the prefab,
    // so 468 ends it at -146 and 644 at -322.
    this.descNode.height = this.bgImg.height = mail.reward ? 468 : 644;
    // The card is placed by its top and the text by its middle, hence half a height down: 322 -
    // 234 = 88 with an attachment, 0 without.
    this.descNode.y = this.bgImg.y - this.bgImg.height / 2;

    const { title, body } = wordsOf(mail);
    this.titleDesc.text = title;
    this.desc.text = body;
    const system = TableManager.Instance.getTable(TableConfig.INFO_TEXT, TextConfig.MAIL_TEXT_ID)?.message;
    this.mailName.text = `发件人: ${mail.from === MailFromType.SYSTOM ? system : mail.sender.name}`;
    this.timeLabel.text = ageOf(mail);
    this.time.text = Tools.timestampToTime(mail.time, TimeDescStyle.STYLE_1)!;

    const [get, go] = [this.btnGet.node, this.btnGo.node];
    get.active = params.sortType !== MailType.PUBLIC;
    go.active = !!mail.link;
    // Two buttons stand at -158 and 158; one alone moves to the middle.
    get.x = go.active ? -BUTTON_X : 0;
    go.x = get.active ? BUTTON_X : 0;
    this.drawAttachment();
  }

  /**
   * Looks the mail up again by glbkey and keeps the record in hand when the box no longer holds
   * it, as after a deletion. A MAIL_UPDATE for another box runs this too and finds the same mail.
   */
  private drawAttachment(): void {
    // A reconnect replaces the records.
    this.mail = MailPto.getMailInfos(this.box)?.mailList.find(({ glbkey }) => glbkey === this.mail.glbkey) ?? this.mail;
    const claims = isUnclaimed(this.mail);
    // Whoever still taps for what was attached has not asked for the mail to go.
    if (this.claims && !claims) this.btnGet.awaitPause();
    // Remembered for the next call, so the pause comes on the change from claiming to deleting and
    // not at later updates.
    this.claims = claims;
    this.getImg.loadSpriteFrame(claims ? "txt_main_txt08" : "txt_main_txt04", UrlConfig.MAIL_ATLAS);
    this.btnGet.getComponent(SpriteExtends)!.loadSpriteFrame(claims ? "btn_common_05" : "btn_common_01", UrlConfig.COMMON_ATLAS);
    const items = attachmentOf(this.mail);
    // Set before count, so that cells drawn for the new count already read these items.
    this.itemList.onRender = (cell, index) =>
      cell.getComponent(ItemBase)!.updateData(items[index]!.id, items[index]!.amount, true, !claims);
    this.itemList.count = items.length;
  }

  override onClickHandler(button: Button): void {
    const { glbkey, link } = this.mail;
    if (button === this.btnGo) {
      if (!host().openAddress(link)) TipsManager.Instance.showTips("链接无法打开");
    } else if (isUnclaimed(this.mail)) {
      awaitAnswer(button, "rpc_client_mail_pick_reward");
      MailPto.rpc_server_mail_pick_reward(glbkey);
    } else {
      // Nothing waits for an answer here; the mail leaves MailView's list when rpc_client_mail_del
      // reaches MailPto.
      MailPto.rpc_server_mail_del(glbkey);
      this.closeView();
    }
    playClick();
  }
}
