import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { UpWay } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { killsNeeded, layerRow } from "../dungeon_rules";

/** Has one of the two: kills by monster, or the items to pay. */
export interface WayUp {
  event?: Record<number, number>;
  item?: RewardMap;
}

/** One way to the next area, and how far the player has come on it. */
@component("DungeonNextAreaItem")
export class DungeonNextAreaItem extends ListItem {
  @BindView(SpriteExtends) imgMonster!: SpriteExtends;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnExplore!: Button;
  @BindView(Label) lblName!: Label;
  @BindView() red!: Node;

  private way?: WayUp;

  updateData(way: WayUp): void {
    this.way = way;
    const { title, have, need } = way.event ? this.showKills(way.event) : this.showItem(way.item);
    this.imgMonster.node.active = !!way.event;
    this.item.node.active = !way.event;
    this.lblName.text = `${title}（${have}/${need}）`;
    this.btnExplore.node.active = !!way.event && have < need;
    this.btnGo.node.active = !this.btnExplore.node.active;
    this.red.active = DungeonPto.checkActTime(false) && have >= need && !DungeonPto.sceneInfo?.eventId;
  }

  private showKills(kills: Record<number, number>) {
    const monsters = Object.keys(kills).flatMap((id) => TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_MONSTER_EVENT, id) ?? []);
    const last = monsters.at(-1);
    if (last) this.imgMonster.loadSpriteFrame(`${UrlConfig.MONSTER_BIG_IMG}/${last.icon}`);
    const have = DungeonPto.sceneInfo?.targetEventProcess ?? 0;
    return { title: `击败${monsters.map(({ name }) => name).join("")}`, have, need: killsNeeded(kills) };
  }

  private showItem(cost: RewardMap | undefined) {
    const [{ id, amount } = { id: 0, amount: 0 }] = rewardsToArray(cost);
    const have = ItemPto.getItemCounts(id);
    if (id) this.item.updateData(id, have);
    return { title: `消耗${ItemPto.getTable(id)?.name ?? ""}`, have, need: amount };
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (!this.way) return;
    if (DungeonPto.sceneInfo?.eventId) return TipsManager.Instance.showTips("请先处理当前事件");
    if (button === this.btnExplore) {
      ViewManager.Instance.closeView(ViewConfig.DUNGEON_NEXT_AREA);
      return ViewManager.Instance.closeView(ViewConfig.DUNGEON_MAP);
    }
    if (!DungeonPto.checkActTime(false)) return TipsManager.Instance.showTips("当前非探索时间");
    if (this.way.event) this.gotoNextLayer(UpWay.KILLS);
    else if (rewardsToArray(this.way.item).every(({ id, amount }) => ItemPto.checkItemEnough(id, amount))) this.gotoNextLayer(UpWay.ITEMS);
  }

  private gotoNextLayer(way: UpWay): void {
    const next = layerRow((DungeonPto.sceneInfo?.layer ?? 1) + 1);
    const isRisky = next && Tools.getInt64(BasicPto.playerInfo!.force) < next.suggestPower;
    SureTipView.openSureTip({
      text: isRisky ? `主公的战力低于【${next.layerName}】的推荐战力，探索风险较高，是否继续前往` : "是否确认前往更高级地宫",
      sureFun: () => {
        if (this.isValid) awaitAnswer(this.btnGo, "rpc_client_dungeon_up_layer");
        DungeonPto.goUp(way);
      },
    });
  }
}
