import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { FilterEditBox } from "#core/widgets/filter_edit_box";
import { Button } from "#engine/input/button";
import { EditEvent } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { setLive } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import type { LegionListEntry } from "../schema";
import { sendApplications, whyNotApply } from "./applying";
import { LegionItem } from "./legion_item";

/** The recommended legions, or those found by name: the strongest first, a page at a time. */
@component("LegionListView")
export class LegionListView extends BaseView {
  @BindView(List) list!: List;
  @BindView(FilterEditBox) editName!: FilterEditBox;
  @BindView(Button) btnSearch!: Button;
  @BindView(Button) btnSub!: Button;
  @BindView(Button) btnAdd!: Button;
  @BindView(Button) btnApply!: Button;
  @BindView(Button) btnCreate!: Button;
  @BindView(Label) quaLabel!: Label;
  @BindView() nodeNum!: Node;
  @BindView() nodeEmpty!: Node;

  private page = 0;
  private pages = 0;
  /** What was searched for last, and whose finds are shown; empty for the recommended legions. */
  private wantedName = "";
  private shownName = "";
  private entries: LegionListEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, index) => cell.getComponent(LegionItem)!.updateData(this.entries[index]!);
    this.editName.node.on(EditEvent.ENDED, this.onEditEnded, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_LIST_UPDATE, (name: string) => name === this.wantedName && this.showList(name), this);
    EventManager.Instance.on(EventConfig.LEGION_ITEM_UPDATE, this.drawPage, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    LegionPto.rpc_server_legion_search({ name: "" });
    // The player goes on searching after a broken line.
    if (!BaseView.isRefilling) {
      this.wantedName = this.shownName = this.editName.text = "";
      this.page = 0;
    }
    this.showList(this.shownName);
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnSearch) this.search();
    else if (button === this.btnApply) this.applyToPage();
    else if (button === this.btnCreate) void ViewManager.Instance.showView(ViewConfig.LEGION_CREATE);
    else this.selectPage(this.page + (button === this.btnAdd ? 1 : -1));
    playClick();
  }

  private get legions(): LegionListEntry[] | undefined {
    return this.shownName ? LegionPto.searchList : LegionPto.legionList;
  }

  private get rowsPerPage(): number {
    const { node, cellHeight, gapY } = this.list;
    return Math.floor((node.height - cellHeight) / (cellHeight + gapY)) + 1;
  }

  private search(): void {
    this.editName.blur();
    const name = this.editName.text;
    this.wantedName = name;
    if (name === this.shownName) return;
    awaitAnswer(this.btnSearch, "rpc_client_legion_search");
    LegionPto.rpc_server_legion_search({ name });
  }

  private onEditEnded(): void {
    if (this.editName.text) return;
    this.wantedName = "";
    this.showList("");
  }

  private showList(name: string): void {
    const page = name === this.shownName ? this.page : 0;
    this.shownName = name;
    if (!this.legions) return;
    this.pages = Math.ceil(this.legions.length / this.rowsPerPage);
    this.nodeEmpty.active = !this.pages;
    this.list.node.active = this.nodeNum.active = this.pages > 0;
    if (this.pages) this.selectPage(Math.min(page, this.pages - 1));
    else this.drawPage();
  }

  private selectPage(page: number): void {
    if (page < 0 || page >= this.pages) return;
    this.page = page;
    setLive(this.btnSub, page > 0);
    setLive(this.btnAdd, page < this.pages - 1);
    this.quaLabel.text = `${page + 1}/${this.pages}`;
    this.drawPage();
  }

  private drawPage(): void {
    const { legions = [], page, rowsPerPage } = this;
    legions.sort((a, b) => Tools.getInt64(b.lsi.totalForce) - Tools.getInt64(a.lsi.totalForce));
    this.entries = legions.slice(page * rowsPerPage, (page + 1) * rowsPerPage);
    this.list.count = this.entries.length;
  }

  private applyToPage(): void {
    const open = this.entries.flatMap(({ lsi, request }) => (request || whyNotApply(lsi) ? [] : [lsi]));
    if (open.length) sendApplications(this.btnApply, open);
    else if (this.entries.length) TipsManager.Instance.showTips("无能够加入的军团");
  }
}
