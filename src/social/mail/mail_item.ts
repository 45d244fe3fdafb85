/*
 * Fills one row of a mailbox list from a MailRecord: title, age, read or unread look, and icons
 * for an attachment still to be claimed. MailView calls updateData whenever its list renders a
 * row, so both states are set explicitly and nothing is left over from another mail. The icon
 * strip is made as wide as its icons need, up to a limit.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { SmallItemRender } from "#items/icons/small_item_render";
import { attachmentOf, isUnclaimed } from "./mail_pto";
import { ageOf } from "./mail_text";
import type { MailRecord } from "./schema";

const [ICON, WIDEST] = [81.2, 364];

/** A mail in its box, with what is still attached to it. */
@component("MailItem")
export class MailItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(Label) titleDesc!: Label;
  @BindView(Label) readLabel!: Label;
  @BindView(Label) time!: Label;
  @BindView(List) itemList!: List;
  @BindView() maskList!: Node;

  updateData(mail: MailRecord): void {
    this.titleDesc.text = mail.title.msg;
    this.time.text = ageOf(mail);
    this.bg.loadSpriteFrame(mail.isRead ? "bg_main_main02" : "bg_main_main01", UrlConfig.MAIL_ATLAS);
    this.icon.loadSpriteFrame(mail.isRead ? "img_main_read01" : "img_main_unread01", UrlConfig.MAIL_ATLAS);
    this.readLabel.text = mail.isRead ? "已读" : "未读";
    this.readLabel.color = mail.isRead ? "#665a50" : "#a03604";

    const items = isUnclaimed(mail) ? attachmentOf(mail) : [];
    const list = this.itemList;
    // The last icon has no gap after it, hence the second gapX. With the prefab's padLeft 2 and
    // gap 8, one icon gives 83.2, so 84.2; five give 440, capped at 364, so 365; none gives -6,
    // raised to 0, so 1.
    const width = Math.min(WIDEST, Math.max(0, list.padLeft + items.length * (ICON + list.gapX) - list.gapX)) + 1;
    this.maskList.width = list.node.width = width;
    list.node.x = width / 2;
    list.onRender = (cell, index) => cell.getComponent(SmallItemRender)!.updateData(items[index]!.id, items[index]!.amount, false);
    list.count = items.length;
    // Without icons below it the title moves to the row's middle.
    this.titleDesc.node.y = items.length ? 46 : 0;
  }
}
