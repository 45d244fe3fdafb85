import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { awaitAnswer } from "#net/await_answer";
import type { MineOtherView } from "../area/mine_other_view";
import { MineDialog } from "../mine_dialog";
import { MinePto } from "../mine_pto";
import { sendHome } from "../questions";
import { MINE_RPC_OP, type MineMatchEntry, type MineMatchInfo } from "../schema";
import { MineRobItem, isRobbable, isRobbing } from "./mine_rob_item";

/** Seconds between two rows of a new list. */
const REVEAL_STEP = 0.05;

const rank = (area: MineMatchEntry): number => (isRobbing(area) ? 0 : isRobbable(area) ? 1 : 2);
const areasOf = ({ infos, antiInfos }: MineMatchInfo): MineMatchEntry[] => [...infos, ...antiInfos];

/** The areas that the player may rob: those nearby, and those of enemies. */
@component("MineRobView")
export class MineRobView extends MineDialog {
  @BindView(List) list!: List;
  @BindView(Button) btnRefresh!: Button;
  @BindView(Label) lblTime!: Label;

  /** New areas were asked for: their rows appear one by one. */
  private refreshing = false;
  private asking = false;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MINE_MATCH_INFO_UPDATE, this.onUpdateHandler, this);
    EventManager.Instance.on(EventConfig.MINE_INFO_UPDATE, (oneId: string) => MinePto.isOwnId(oneId) && this.onUpdateHandler(), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    MinePto.rpc_server_mine_match_info(MINE_RPC_OP.NORMAL);
    this.onUpdateHandler();
  }

  private onUpdateHandler(): void {
    const info = MinePto.getMatchInfo();
    if (!info) return;
    const rows = ["附近矿区", ...info.infos.toSorted((a, b) => rank(a) - rank(b)), "仇人矿区", ...info.antiInfos.toReversed()];
    this.list.onRender = (cell, index) => cell.getComponent(MineRobItem)!.updateData(rows[index]!);
    this.list.count = rows.length;
    if (this.refreshing) this.doTweenList();
    else this.announce();
    this.updateBtn();
  }

  private announce(): void {
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private updateBtn(): void {
    const from = MinePto.getMatchInfo()!.lastRefreshTime + MinePto.misc.matchRefreshTime;
    const waiting = from > ServerClock.serverTime;
    this.btnRefresh.interactable = !waiting;
    this.btnRefresh.gray = this.lblTime.node.active = waiting;
    if (waiting) countDown(this.lblTime, from, { text: (left) => `${left}秒后刷新`, onEnd: () => this.updateBtn() });
  }

  private doTweenList(): void {
    if (!this.refreshing || this.asking) return;
    this.refreshing = false;
    this.list.cells.forEach((cell, i, cells) => {
      cell.opacity = 0;
      this.scheduleOnce(() => {
        cell.opacity = 255;
        if (i === cells.length - 1) this.announce();
      }, REVEAL_STEP * i);
    });
  }

  override onClickHandler(): void {
    playClick();
    const info = MinePto.getMatchInfo();
    if (!info) return;
    const areas = areasOf(info);
    const send = (): void => this.sendProtocal();
    if (!areas.some(isRobbable)) return send();
    this.ask(
      "当前存在可抢夺的资源，是否确认刷新",
      areas.some(isRobbing)
        ? () => {
            this.ask("处于抢夺中的目标将继续保留在列表中", send);
            return true;
          }
        : send,
    );
  }

  private ask(text: string, sureFun: () => boolean | void): void {
    this.asking = true;
    SureTipView.openSureTip({
      text,
      sureFun,
      closeFun: () => {
        this.asking = false;
        if (this.isValid) this.doTweenList();
      },
    });
  }

  private sendProtocal(): void {
    this.refreshing = true;
    awaitAnswer(this.btnRefresh, "rpc_client_mine_match_refresh");
    MinePto.rpc_server_mine_match_refresh(MINE_RPC_OP.NORMAL);
  }

  /** A refresh may have taken the area that is being visited off the list. */
  override onDestroy(): void {
    super.onDestroy();
    const info = MinePto.getMatchInfo();
    const { viewName } = ViewConfig.MINE_OHTER_VIEW;
    if (!info || !ViewManager.Instance.isOpen(viewName)) return;
    const visit = ViewManager.Instance.getView(viewName) as MineOtherView | null;
    if (visit?.getOwnId() && !visit.getRecordData() && !areasOf(info).some(({ oneId }) => oneId === visit.getOwnId())) sendHome();
  }
}
