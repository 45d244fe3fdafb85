import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { awaitAnswer } from "#net/await_answer";
import { MineDialog } from "../mine_dialog";
import { MinePto } from "../mine_pto";
import { hireRow } from "./hire_offer";
import { MineAutoCollectItem, MineAutoLvItem, changeChoice } from "./mine_auto_collect_item";

const TRIAL = 1;

/** The overseer: hiring him, telling him what to collect, starting and stopping him. */
@component("MineAutoCollectView")
export class MineAutoCollectView extends MineDialog {
  @BindView(List) list!: List;
  @BindView() nodeUnhired!: Node;
  @BindView() nodeTrial!: Node;
  @BindView(Label) lblTrial!: Label;
  @BindView(Button) btnTrial!: Button;
  @BindView() nodeOffers!: Node;
  @BindView() nodeHired!: Node;
  @BindView(Label) lblHire!: Label;
  @BindView(Label) lblNext!: Label;
  @BindView(Button) btnStart!: Button;
  @BindView(Button) btnStop!: Button;
  @BindView(Button) btnRenew!: Button;
  /** Lies over the whole dialog while the drop-down is open. */
  @BindView(Button) btnOverlay!: Button;
  @BindView() nodeDrop!: Node;
  @BindView(Label) lblDrop!: Label;
  @BindView() bgDrop!: Node;
  @BindView(List) lvList!: List;

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.MINE_INFO_UPDATE, (oneId: string) => MinePto.isOwnId(oneId) && this.updateBtn(), this);
    events.on(EventConfig.MINE_AUTO_ENDTIME_UPDATE, this.updateBtn, this);
    events.on(EventConfig.MINE_AUTO_COLLECT_UPDATE, this.updateStartBtn, this);
    events.on(EventConfig.MINE_AUTO_SEL_LV, this.onClickLvHandler, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.showDrop(false);
    const resources = MinePto.getResList();
    this.list.onRender = (cell, index) => cell.getComponent(MineAutoCollectItem)!.updateData(resources[index]!.id);
    this.list.count = resources.length;
    this.updateBtn();
  }

  /** The drop-down stays open. */
  override refill(): void {
    this.list.refresh();
    this.updateBtn();
  }

  private updateBtn(): void {
    const { autoEndTime = 0, useFreeAuto = 0 } = MinePto.getMineInfo() ?? {};
    this.nodeHired.active = autoEndTime > 0;
    this.nodeUnhired.active = !autoEndTime;
    this.nodeTrial.active = !useFreeAuto;
    this.nodeOffers.active = !!useFreeAuto;
    this.lblTrial.text = `雇佣${hireRow(TRIAL).dayno}天`;
    countDown(this.lblHire, autoEndTime, { text: (left) => `雇佣中：${TimeUtils.CD2Str(left)}` });
    this.updateStartBtn();
  }

  private updateStartBtn(): void {
    const running = MinePto.autoCollecting;
    // The button that starts lies where the one that stops was.
    if (this.btnStop.node.active !== running) tapGuard.screenChanged();
    this.btnStop.node.active = this.lblNext.node.active = running;
    this.btnStart.node.active = !running;
    const text = (left: number): string => `下次探寻倒计时：${TimeUtils.CD2StrNum(left)}`;
    countDown(this.lblNext, MinePto.nextTime, { text, over: text(0), onEnd: () => this.updateStartBtn() });
  }

  private showDrop(shown: boolean): void {
    this.btnOverlay.node.active = this.nodeDrop.active = shown;
    tapGuard.screenChanged();
  }

  private onClickLvHandler(index: number, box: Node, text: string): void {
    const { id, lvArr } = MinePto.getResList()[index]!;
    const { lvList, nodeDrop } = this;
    this.showDrop(true);
    nodeDrop.y = nodeDrop.parent!.toLocal(box.worldPosition).y + box.height / 2;
    this.lblDrop.text = text;
    lvList.node.height = Math.max(lvArr.length * (lvList.cellHeight + lvList.gapY) - lvList.gapY, 0) + 1;
    this.bgDrop.height = lvList.node.height + 10;
    lvList.onRender = (cell, i) => cell.getComponent(MineAutoLvItem)!.updateData(lvArr[i]!, id);
    lvList.onSelect = (_, i) => this.onSelRenderLv(id, lvArr[i]!);
    lvList.count = lvArr.length;
  }

  private onSelRenderLv(id: number, showLv: number): void {
    playClick();
    changeChoice(id, { showLv });
    this.showDrop(false);
    this.list.refresh();
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnOverlay) return this.showDrop(false);
    playClick();
    if (button === this.btnTrial) {
      awaitAnswer(button, "rpc_client_mine_auto_trial");
      MinePto.rpc_server_mine_auto_trial();
    } else if (button === this.btnRenew) void ViewManager.Instance.showView(ViewConfig.MINE_AUTO_COLLECT_RENEW);
    else if (button === this.btnStop) MinePto.stopAutoCollect();
    else if (MinePto.checkIsSelTarget()) {
      MinePto.startAutoCollect();
      this.closeView();
    }
  }
}
