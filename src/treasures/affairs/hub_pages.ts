/*
 * Fills the two pages of the treasure window from the static state of TreasureMainPto and
 * TreasureExplorePto. The treasures are read once, when their page is initialised, while the
 * affairs are drawn again whenever one of two events arrives. Neither page changes game state
 * itself: a tap opens a description or asks TreasureExplorePto to offer a purchase.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { AttItem } from "#core/widgets/att_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { TreasureItem } from "../collection/treasure_cells";
import { TreasureMainPto } from "../treasure_main_pto";
import { TreasureExplorePto } from "./treasure_explore_pto";

/** The owned treasures, the best first; a tap describes one. */
@component("TreasureDetailsView")
export class TreasureDetailsView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // The callbacks below hold this copy, so the shared list keeps its order, and treasures gained
    // later do not appear until initView runs again.
    const ids = TreasureMainPto.treasureList.map(({ tid }) => tid).toReversed();
    this.nodeEmpty.active = !ids.length;
    this.list.onRender = (cell, i) => cell.getComponent(TreasureItem)!.updateData(ids[i]!);
    this.list.onSelect = (_cell, i, _previous, byTouch) => {
      // Selections made by code end here and open no window.
      if (!byTouch) return;
      playClick();
      void ViewManager.Instance.showView(ViewConfig.TREASURE_DESC, ids[i]);
    };
    this.list.count = ids.length;
  }
}

/** The day's affairs, and the executions that are left. */
@component("TreasureAffairsView")
export class TreasureAffairsView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Label) lblTimes!: Label;
  @BindView(Button) btnBuy!: Button;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TREASURE_AFFAIRS_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.TREASURE_AFFAIRS_TIMES_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.draw();
  }

  private draw(): void {
    // Before the first sys_info push there is no info: the list is empty, the hint shows and the
    // executions read 0.
    const affairs = TreasureExplorePto.getSysInfo()?.infos ?? [];
    this.lblTimes.text = `剩余执行次数：${TreasureExplorePto.getLeftTimes()}`;
    this.nodeEmpty.active = !affairs.length;
    // Cells read affairs[i] when they render, and a single record is replaced within the same
    // array, so a later render sees it. A whole new info needs another draw.
    this.list.onRender = (cell, i) => {
      // If the table yields no row for the eventId, name and condition are empty.
      const { name = "", conDesc = "" } = TableManager.Instance.getTable(TableConfig.INFO_AFFAIRS_TASK, affairs[i]!.eventId) ?? {};
      cell.getComponent(AttItem)!.updateData({ name, num: TreasureExplorePto.checkIsDispatched(affairs[i]) ? "已派遣" : conDesc });
    };
    this.list.count = affairs.length;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    TreasureExplorePto.gotoBuyTimesView();
  }
}
