import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { GeneralQuality } from "#core/data/tool_const";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { TEAM_SLOTS } from "../horse_const";
import { HorseDialog } from "../horse_dialog";
import { showRows, fitRows } from "../horse_lists";
import { HorsePto } from "../horse_pto";
import { qualityRow, horseQualities } from "../horse_rules";
import { type HorseBagSlotInfo, bagSlots, byTeam, offerSlots } from "./bag_slots";
import { HorseBagItem } from "./horse_bag_item";
import { askRelease, isSpare, refundTexts } from "./release";

const COLUMNS = 4;

/** A ceiling for releasing with one tap. */
interface Filter {
  quality: number;
  name: string;
}

/** A row of the bag's drop-down. */
@component("HorseBagSelectItem")
export class HorseBagSelectItem extends ListItem {
  @BindView(Label) titleStr!: Label;
  @BindView() choose!: Node;

  updateData({ name }: Filter, current: boolean): void {
    this.titleStr.text = name;
    this.setChoose(current);
  }

  setChoose(on: boolean): void {
    this.choose.active = on;
  }
}

/** All horses of the player, more slots for them, and releasing the spare ones up to a quality. */
@component("HorseBagView")
export class HorseBagView extends HorseDialog {
  @BindView() nodeEmpty!: Node;
  @BindView(List) list!: List;
  @BindView(Button) btnBreak!: Button;
  @BindView(Button) btnClick!: Button;
  @BindView(Label) selectName!: Label;
  @BindView(List) listQua!: List;
  @BindView() selectView!: Node;

  private slots: HorseBagSlotInfo[] = [];
  private filters: Filter[] = [];
  private filter!: Filter;

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, i) => cell.getComponent(HorseBagItem)!.updateData(this.slots[i]!);
    this.list.onSelect = (_, i) => this.onCell(this.slots[i]!);
    this.listQua.onRender = (cell, i) =>
      cell.getComponent(HorseBagSelectItem)!.updateData(this.filters[i]!, this.filters[i] === this.filter);
    this.listQua.onSelect = (_, i) => this.onFilter(this.filters[i]!);
    this.selectView.children[0]!.on(TouchEvent.END, this.foldFilters, this);
    this.filters = horseQualities()
      .filter((quality) => quality <= HorsePto.getMisc().maxQuaOneKey)
      .map((quality, i) => ({ quality, name: `${qualityRow(quality)!.name}${i ? "及以下" : ""}` }));
  }

  override onEnable(): void {
    for (const event of [
      EventConfig.HORSE_BREAK_BACK,
      EventConfig.HORSE_UPDATE_INFO,
      EventConfig.HORSE_PACK_SIZE_UPDATE,
      EventConfig.HORSE_DELETE_BACK,
    ])
      EventManager.Instance.on(event, this.showBag, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.setFilter(this.filters[0]!);
    this.showBag();
  }

  /** What is to be released stays chosen. */
  override refill(): void {
    this.showBag();
  }

  private showBag(): void {
    this.slots = bagSlots(HorsePto.getHorseList().sort(byTeam), COLUMNS);
    showRows(this.list, this.slots.length, this.nodeEmpty);
  }

  private onCell({ horse, open }: HorseBagSlotInfo): void {
    playClick();
    if (horse) void ViewManager.Instance.showView(ViewConfig.HORSE_DETAILS, { horseItem: horse });
    else if (!open) offerSlots();
  }

  private onFilter(filter: Filter): void {
    playClick();
    if (filter.quality === GeneralQuality.ORANGE && !isTeamComplete())
      TipsManager.Instance.showTips("阵上所有坐骑为传说品质且满星时可切换");
    else this.setFilter(filter);
  }

  private setFilter(filter: Filter): void {
    this.filter = filter;
    this.selectName.text = filter.name;
    this.foldFilters();
  }

  private foldFilters(): void {
    this.selectView.active = false;
    tapGuard.screenChanged();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnBreak) return this.releaseSpare();
    this.selectView.active = true;
    this.listQua.count = this.filters.length;
    fitRows(this.listQua);
  }

  private releaseSpare(): void {
    const { quality, name } = this.filter;
    const horses = HorsePto.getBreakList(0).filter(
      (horse) => isSpare(horse) && horse.qua <= quality && !HorsePto.hookIds.includes(horse.hid),
    );
    if (!horses.length) return TipsManager.Instance.showTips("没有符合品质的坐骑放生");
    const legendary = horses.filter(({ qua }) => qua === GeneralQuality.ORANGE);
    const hids = horses.map(({ hid }) => hid);
    askRelease(`是否放生${name}品质的坐骑,可获得${refundTexts(horses, legendary).join(",")}？`, hids, this.btnBreak);
  }
}

/** Until then, legendary horses are still needed for fusing. */
const isTeamComplete = (): boolean =>
  TEAM_SLOTS.map((slot) => HorsePto.getHorseItem(HorsePto.getFormationHid(slot))).every(
    (horse) => horse && horse.stars >= HorsePto.getMisc().maxHorseStars && horse.qua >= GeneralQuality.ORANGE,
  );
