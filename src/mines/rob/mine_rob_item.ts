import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { MinePto } from "../mine_pto";
import { pointReward, pointRow } from "../mine_rows";
import type { MineMatchEntry, MineMatchPoint } from "../schema";

const HEADER_HEIGHT = 50;
const AREA_HEIGHT = 196;

export const isRobbing = ({ oneId }: MineMatchEntry): boolean => MinePto.dispatchesIn(oneId).length > 0;
export const isRobbable = ({ mineTmp }: MineMatchEntry): boolean => mineTmp.some(({ isEnd }) => !isEnd);

/** A point of a listed area. */
@component("MineAvatarItem")
export class MineAvatarItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblLv!: Label;

  updateData({ tmpId, isEnd }: MineMatchPoint): void {
    const reward = isEnd ? undefined : pointReward(tmpId);
    this.item.node.active = this.lblLv.node.active = !!reward;
    if (!reward) return;
    this.item.updateData(reward.id, 0, false);
    this.lblLv.text = `#${pointRow(tmpId)!.lv}`;
  }
}

/** A heading of the list, or an area with its owner and points. */
@component("MineRobItem")
export class MineRobItem extends ListItem {
  @BindView() nodeHeader!: Node;
  @BindView(Label) lblHeader!: Label;
  @BindView() nodeArea!: Node;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblGrade!: Label;
  @BindView() nodeRobbing!: Node;
  @BindView(List) pointList!: List;
  @BindView() lblNone!: Node;
  @BindView(Button) btnGo!: Button;

  private area?: MineMatchEntry;

  updateData(row: string | MineMatchEntry): void {
    const isHeader = typeof row === "string";
    this.node.height = isHeader ? HEADER_HEIGHT : AREA_HEIGHT;
    this.nodeHeader.active = isHeader;
    this.nodeArea.active = !isHeader;
    if (isHeader) return void (this.lblHeader.text = row);
    this.area = row;
    this.headImg.loadHeadSpriteFrame(row.icon);
    this.imgFrame.loadAvatarFrame(row.avaFrame);
    this.lblName.text = row.name;
    this.lblGrade.text = `Lv.${row.grade}`;
    this.nodeRobbing.active = isRobbing(row);
    this.pointList.node.active = isRobbable(row);
    this.lblNone.active = !isRobbable(row);
    this.pointList.onRender = (cell, index) => cell.getComponent(MineAvatarItem)!.updateData(row.mineTmp[index]!);
    this.pointList.count = row.mineTmp.length;
  }

  override onClickHandler(): void {
    playClick();
    ViewManager.Instance.closeView(ViewConfig.MINE_ROB);
    void ViewManager.Instance.showView(ViewConfig.MINE_OHTER_VIEW, { mineInfo: this.area });
  }
}
