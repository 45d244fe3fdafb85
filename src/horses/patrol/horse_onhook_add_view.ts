import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { HorseBagItem } from "../bag/horse_bag_item";
import { HorseDialog } from "../horse_dialog";
import { fitRows, showRows } from "../horse_lists";
import { HorsePto } from "../horse_pto";
import type { HorseRecord } from "../schema";
import { matchedTimes } from "./patrol_rules";

/** Picks the horse for a stable; those of its quality come first. */
@component("HorseOnhookAddView")
export class HorseOnhookAddView extends HorseDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnSure!: Button;

  private quality = 0;
  private entries: { horse: HorseRecord; two: number; isNoTag: true }[] = [];

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, i) => {
      const item = cell.getComponent(HorseBagItem)!;
      item.updateData(this.entries[i]!);
      item.addChoose(i === this.list.selectedIndex);
    };
    this.list.onSelect = (_, index) => {
      playClick();
      this.pick(index);
      EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnSure.node);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_ONHOOK_LIST, this.closeIfPlaced, this);
  }

  override initView(viewInfo: ViewEntry, quality: number): void {
    super.initView(viewInfo, quality);
    this.bg.setTitle("坐 骑");
    this.quality = quality;
    this.entries = HorsePto.getHorseList()
      .filter(({ hid }) => !HorsePto.hookIds.includes(hid))
      .sort((a, b) => Number(b.qua === quality) - Number(a.qua === quality) || a.qua - b.qua)
      .map((horse) => ({ horse, two: horse.qua === quality ? matchedTimes(quality) : 0, isNoTag: true }));
    this.list.selectSilently(-1);
    showRows(this.list, this.entries.length, this.nodeEmpty);
    fitRows(this.list, 3);
    this.btnSure.node.active = false;
  }

  /** The picked horse stays picked. */
  override refill(): void {
    const picked = this.entries[this.list.selectedIndex]?.horse.hid;
    super.refill();
    const index = this.entries.findIndex(({ horse }) => horse.hid === picked);
    if (index >= 0) this.pick(index);
  }

  private pick(index: number): void {
    this.list.selectSilently(index);
    this.list.refresh();
    this.btnSure.node.active = true;
  }

  private closeIfPlaced(): void {
    if (this.entries.some(({ horse }) => HorsePto.hookIds.includes(horse.hid))) this.closeView();
  }

  override onClickHandler(button: Button): void {
    playClick();
    awaitAnswer(button, "rpc_client_horse_hook_up");
    HorsePto.rpc_server_horse_hook_up(this.entries[this.list.selectedIndex]!.horse.hid, this.quality);
  }
}
