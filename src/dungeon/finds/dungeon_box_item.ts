import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { DungeonPto } from "../dungeon_pto";
import { boxesHeld } from "../dungeon_rules";

/** One kind of box: how many are held, its key and what is in it. */
@component("DungeonBoxItem")
export class DungeonBoxItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblHave!: Label;
  @BindView(Label) lblPrice!: Label;
  @BindView(SpriteExtends) iconBox!: SpriteExtends;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(List) listItem!: List;
  @BindView(Button) btnClick!: Button;

  private boxId = 0;

  private get keyId(): number {
    return DungeonPto.misc.boxKey[this.boxId] ?? 0;
  }

  updateData(boxId: number): void {
    this.boxId = boxId;
    const { bg, icon, nameColor, reward } = TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_BOX_REWARD, boxId)!;
    this.getComponent(SpriteExtends)!.loadSpriteFrame(UrlConfig.getDungeonImg(bg));
    this.iconBox.loadSpriteFrame(icon, UrlConfig.DUNGEON_ATLAS);
    this.lblName.text = ItemPto.getTable(boxId)?.name ?? "";
    this.lblName.color = nameColor;
    this.lblHave.text = `已拥有：${boxesHeld(DungeonPto.info, boxId)}`;
    this.iconCost.loadSmallIcon(this.keyId);
    this.lblPrice.text = heldText(ItemPto.getItemCounts(this.keyId), 1);
    showRewards(this.listItem, reward);
  }

  override onClickHandler(): void {
    playClick();
    if (!boxesHeld(DungeonPto.info, this.boxId)) return TipsManager.Instance.showTips("未获得该宝箱");
    if (!ItemPto.checkItemEnough(this.keyId, 1)) return;
    awaitAnswer(this.btnClick, "rpc_client_dungeon_info");
    DungeonPto.rpc_server_dungeon_open_box(this.boxId);
  }
}
