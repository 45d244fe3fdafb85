/*
 * Shows the name, icon and red dot of one pool in a list cell, and keeps the dot bound to that
 * pool's key when the cell is given another one.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RecruitPto } from "./recruit_pto";

/** The tab of one pool. */
@component("RecruitTap")
export class RecruitTap extends ListItem {
  @BindView(SpriteExtends) headIcon!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView() red!: Node;

  private redKey = "";

  updateInfo(recruitId: number): void {
    const row = RecruitPto.getTable(recruitId);
    if (!row) return;
    this.lblName.text = row.name;
    // Pool 1 has an icon of its own; any other id gets the second one.
    this.headIcon.loadSpriteFrame(recruitId === 1 ? "icon_ck_rdjj02" : "icon_ck_tyqj01", UrlConfig.DRAW_CARD_ATLAS);
    // The old key must be released before redKey is overwritten, or the former pool would go on
    // driving this dot.
    if (this.redKey) this.deleteCb(this.redKey, "RecruitTap");
    this.redKey = RecruitPto.getTapRed(recruitId);
    this.setRedCb(this.redKey, "RecruitTap", () => (this.red.active = RedDotManager.Instance.isRedDot(this.redKey)));
  }
}
