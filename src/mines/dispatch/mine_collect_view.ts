import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { AreaType } from "../area/area_type";
import { MineDialog } from "../mine_dialog";
import { MinePto } from "../mine_pto";
import { pointReward, pointRow } from "../mine_rows";
import { askToRecall } from "../questions";
import type { MinePoint, PointKind } from "../schema";
import { type Course, estimate } from "../work_rules";
import { MineCollectItem } from "./sides";

export interface MineCollectParams {
  type: AreaType;
  info: MinePoint;
  idx: number;
  /** The owner of the area. */
  ownId: string;
  category: PointKind;
}

const ARROW_X = 88;

/** Chooses how many miners work a point, and shows where it would go with them and how soon. */
@component("MineCollectView")
export class MineCollectView extends MineDialog {
  @BindView(Label) lblPoint!: Label;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(MineCollectItem) ownerSide!: MineCollectItem;
  @BindView(MineCollectItem) robSide!: MineCollectItem;
  @BindView() imgArrow!: Node;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lblCount!: Label;
  @BindView(Button) btnMinus!: Button;
  @BindView(Button) btnPlus!: Button;
  @BindView(Button) btnDispatch!: Button;
  @BindView(Button) btnRecall!: Button;

  /** An order has gone out from this dialog. */
  hasSent = false;
  private point!: MineCollectParams;
  private selection = 1;
  private most = 0;
  private course: Course = { endTime: 0, totalSpeed: 0 };

  private get robbing(): boolean {
    return this.point.type === AreaType.VISITED;
  }

  private ownCount(info = this.point.info): number {
    return this.robbing ? info.robNum : info.dispatchNum;
  }

  private isTaken({ robOneId }: MinePoint): boolean {
    return this.robbing && !!robOneId && !MinePto.isOwnId(robOneId);
  }

  /** The point as the server last told it. */
  private get fresh(): MinePoint | undefined {
    const area = this.robbing ? MinePto.getOhterMineInfo() : MinePto.getMineInfo();
    return area?.ownerOneId === this.point.ownId ? area.publicMines[this.point.idx] : undefined;
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MINE_INFO_UPDATE, this.updateInfo, this);
  }

  removeListener(): void {
    EventManager.Instance.off(EventConfig.MINE_INFO_UPDATE, this.updateInfo, this);
  }

  override initView(viewInfo: ViewEntry, params: MineCollectParams): void {
    super.initView(viewInfo, params);
    MinePto.refreshRedFlag = false;
    this.point = { ...params };
    this.hasSent = false;
    this.updateMineInfo();
    this.updateOprator();
  }

  /** The area around it asks for the point as it is now. */
  override refill(): void {
    this.hasSent = false;
  }

  updateInfo(ownerOneId: string): void {
    const { fresh, point } = this;
    if (ownerOneId !== point.ownId || !fresh) return;
    const involved = MinePto.isOwnId(point.ownId) || MinePto.isOwnId(point.info.robOneId);
    if (involved && this.ownCount() !== this.ownCount(fresh)) return this.closeView();
    if (this.isTaken(fresh)) {
      tapGuard.changesByItself();
      return this.closeView();
    }
    const { selection } = this;
    point.info = fresh;
    this.updateMineInfo();
    this.updateOprator();
    // A tap on its way would send another number of miners than was chosen.
    if (this.selection !== selection) tapGuard.changesByItself();
  }

  private updateMineInfo(): void {
    const { mineTmp } = this.point.info;
    const reward = pointReward(mineTmp);
    if (!reward) return;
    this.lblPoint.text = pointRow(mineTmp)!.name;
    const quality = ItemPto.getTable(reward.id)?.quality;
    if (quality) this.lblPoint.color = Tools.getQualityColor(quality);
    this.item.updateData(reward.id, reward.amount);
  }

  private updateOprator(): void {
    const { dispatchNum, robNum, robName, robOneId, mineTmp } = this.point.info;
    const own = this.ownCount();
    this.ownerSide.updateData(dispatchNum, this.robbing ? MinePto.ownerName : "我");
    this.robSide.updateData(robNum, this.robbing && MinePto.isOwnId(robOneId) ? "我" : robName);
    this.btnRecall.node.active = own > 0;
    this.most = Math.min(own + MinePto.getLeftMiner(), pointRow(mineTmp)?.dispatchMiner ?? 0);
    this.choose(Math.min(own || 1, this.most));
  }

  private choose(count: number): void {
    this.selection = count;
    this.lblCount.text = `${count}/${this.most}`;
    this.updateEndTime();
  }

  updateEndTime(): void {
    const { info } = this.point;
    const plan = {
      robbing: this.robbing,
      miners: this.selection,
      eff: MinePto.getMinerEff(),
      total: pointRow(info.mineTmp)?.total ?? 0,
      now: ServerClock.serverTime,
    };
    const { endTime, totalSpeed } = (this.course = estimate(info, plan, MinePto.misc));
    this.imgArrow.active = endTime > 0;
    this.imgArrow.scaleX = totalSpeed > 0 ? 1 : -1;
    this.imgArrow.x = totalSpeed > 0 ? -ARROW_X : ARROW_X;
    this.drawTime();
  }

  /** The estimate for a point at rest stands still with it. */
  override update(): void {
    if (!this.point || this.point.info.endTime <= 0) return;
    const { endTime } = this.course;
    if (endTime > 0 && endTime < ServerClock.serverTime && endTime !== this.point.info.endTime) this.closeView();
    else this.drawTime();
  }

  private drawTime(): void {
    this.lblTime.text = `采集时间: ${TimeUtils.CD2StrNum(Math.max(0, this.course.endTime - ServerClock.serverTime))}`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnDispatch) this.dispathMiner();
    else if (button === this.btnRecall) askToRecall(() => void (this.isValid && this.send(0)));
    else if (button === this.btnMinus && this.selection > 1) this.choose(this.selection - 1);
    else if (button === this.btnPlus && this.selection < this.most) this.choose(this.selection + 1);
  }

  dispathMiner(): void {
    const { fresh, point } = this;
    if (!pointRow(point.info.mineTmp)) return;
    const tips = TipsManager.Instance;
    const own = this.ownCount();
    const free = MinePto.getLeftMiner();
    if (own + free === 0 || this.selection - own > free) return tips.showTips("空闲矿工数量不足");
    if (this.selection === own) return this.closeView();
    const refusal = point.info.isEnd ? "资源点被采集完，无法派遣" : fresh && this.isTaken(fresh) ? "资源点正在被他人抢夺" : "";
    if (refusal) {
      tips.showTips(refusal);
      return this.closeView();
    }
    this.updateEndTime();
    this.send(this.selection);
  }

  private send(count: number): void {
    const { ownId, category, idx } = this.point;
    this.hasSent = true;
    for (const button of [this.btnDispatch, this.btnRecall]) awaitAnswer(button, "rpc_client_mine_dispatch");
    MinePto.rpcMineDispatch(ownId, category, idx, count);
  }
}
