import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countText, showEmblem } from "../legion_looks";
import type { LegionListEntry, LegionSummary } from "../schema";
import { applyTo } from "./applying";

/** A legion that the player could join; a touch shows more of it. */
@component("LegionItem")
export class LegionItem extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView() bgImg!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLeaderName!: Label;
  @BindView(Label) lblCounts!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView() lblApplyed!: Node;
  @BindView(Button) btnApply!: Button;

  private legion!: LegionSummary;

  override onLoad(): void {
    super.onLoad();
    this.bgImg.on(TouchEvent.END, this.onTouch, this);
  }

  updateData({ lsi, request }: LegionListEntry): void {
    this.legion = lsi;
    showEmblem(this.headImg, lsi.icon);
    this.lblName.text = lsi.name;
    this.lblLeaderName.text = lsi.leaderName;
    this.lblCounts.text = countText(lsi);
    this.lblPower.text = Tools.getNumberSimplify(lsi.totalForce);
    this.btnApply.node.active = request === 0;
    this.lblApplyed.active = request === 1;
  }

  override onClickHandler(button: Button): void {
    playClick();
    applyTo(button, this.legion);
  }

  private onTouch(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.LEGION_OTHER, { legionId: this.legion.legionId });
  }
}
