/*
 * Shows the mailboxes as tabs over a list, with one button that claims or reads in bulk and one
 * that deletes what is finished. Choosing a tab leads to showBox, which notes the box and has draw
 * take its mails from MailPto. Tapping a row opens MailDescView with that record and its box. Bulk
 * actions just send a request; the answer changes the records, and MAIL_UPDATE brings draw back
 * through onMailUpdate.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { FramedView } from "#core/menus/framed_view";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { app, DESIGN_HEIGHT } from "#engine/scene/app";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import type { MailDescParams } from "./mail_desc_view";
import { MailItem } from "./mail_item";
import { MailPto, MailType } from "./mail_pto";
import type { MailRecord } from "./schema";

const BOXES = [MailType.SYSTOM, MailType.DAILY, MailType.PUBLIC];
const TAB_WIDTH = 210;

/** Unclaimed, unread, claimed, read. */
const urgency = ({ reward, isPicked, isRead }: MailRecord): number => (reward ? (isPicked ? 3 : 1) : isRead ? 4 : 2);
/**
 * Within a class unread comes before read, then newest first. The isRead step can decide just in
 * classes 1 and 3, since 2 is all unread and 4 all read.
 */
const byUrgency = (a: MailRecord, b: MailRecord): number => urgency(a) - urgency(b) || a.isRead - b.isRead || b.time - a.time;

/** The three mailboxes, with one key that claims or reads everything and one that clears away. */
@component("MailView")
export class MailView extends FramedView {
  @BindView(List) tapList!: List;
  @BindView(List) mailList!: List;
  @BindView(Button) btnGetOrRead!: Button;
  @BindView(Button) btnRemove!: Button;
  @BindView(SpriteExtends) getImg!: SpriteExtends;
  @BindView() nothing!: Node;
  @BindView() panel!: Node;

  private box = MailType.SYSTOM;
  private mails: MailRecord[] = [];

  /**
   * The panel gets half the height beyond the design: 200 units more turn 1080 into 1180 and the
   * mail list from 780 into 880. The addition builds on the present height, so running it twice
   * would grow the panel twice.
   */
  override onLoad(): void {
    super.onLoad();
    // Frame and list follow.
    this.panel.height += Math.max(0, app.visibleHeight - DESIGN_HEIGHT) / 2;
    this.tapList.onRender = (cell, index) => {
      const red = RedDotManager.Instance.isRedDot(MailPto.getRedConfig(BOXES[index]!));
      cell.getComponent(FightTypeTapItem)!.updateDate(`txt_main_txt0${index + 1}`, UrlConfig.MAIL_ATLAS, TAB_WIDTH, red);
    };
    this.tapList.onSelect = (_cell, index) => {
      playClick();
      this.showBox(BOXES[index]!);
    };
    this.mailList.onRender = (cell, index) => cell.getComponent(MailItem)!.updateData(this.mails[index]!);
    this.mailList.onSelect = (_cell, index) => {
      playClick();
      void ViewManager.Instance.showView(ViewConfig.MAIL_DESC, {
        mailInfo: this.mails[index]!,
        sortType: this.box,
      } satisfies MailDescParams);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MAIL_UPDATE, this.onMailUpdate, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.tapList.count = BOXES.length;
    this.tapList.selectSilently(0);
    this.showBox(MailType.SYSTOM);
  }

  override updateARedPointNum(): void {
    this.tapList.refresh();
  }

  /**
   * Changes in another box need no drawing yet; showBox reads them when its tab is chosen.
   */
  private onMailUpdate(box: MailType): void {
    if (box === this.box) this.draw();
  }

  /** A look at a box is enough for its unread mails: only attachments keep its dot. */
  private showBox(box: MailType): void {
    this.box = box;
    setDot(MailPto.getRedConfig(box), MailPto.isGetRed(box));
    // The tabs' onRender asks for the dots, so this comes after setDot.
    this.tapList.refresh();
    this.draw();
    // Kept out of draw, so that a MAIL_UPDATE does not send the player back to the top.
    this.mailList.scrollTo(0);
  }

  private draw(): void {
    // sort works in place: it reorders MailPto's own list, and mails is that same array.
    this.mails = MailPto.getMailInfos(this.box)?.mailList.sort(byUrgency) ?? [];
    this.nothing.active = !this.mails.length;
    this.mailList.count = this.mails.length;
    this.getImg.loadSpriteFrame(MailPto.isGetRed(this.box) ? "txt_main_txt05" : "txt_main_txt06", UrlConfig.MAIL_ATLAS);
    this.btnRemove.node.active = this.box !== MailType.PUBLIC;
    // btnRemove stands at -150 in the prefab, so its partner goes to 150, or to the middle where
    // btnRemove is hidden.
    this.btnGetOrRead.node.x = this.btnRemove.node.active ? -this.btnRemove.node.x : 0;
  }

  /**
   * btnGetOrRead claims while an attachment waits, marks mails as read on a later tap, and with
   * neither left just makes its click.
   */
  override onClickHandler(button: Button): void {
    const { box } = this;
    if (button === this.btnRemove) {
      const text = "确认删除所有已读邮件\n(有未领取附件的邮件不会被删除)";
      // box was read at the tap, so confirming deletes from the box the question was asked about,
      // whatever this.box is by then.
      if (this.mails.length) SureTipView.openSureTip({ text, sureFun: () => void MailPto.rpc_server_del_read(box) });
    } else if (MailPto.isGetRed(box)) {
      awaitAnswer(button, "rpc_client_mail_pick_all_reward");
      MailPto.rpc_server_mail_pick_all_reward(box);
    } else if (MailPto.isReadRed(box)) {
      awaitAnswer(button, "rpc_client_mail_all_read");
      MailPto.rpc_server_mail_all_read(box);
    }
    playClick();
  }
}
