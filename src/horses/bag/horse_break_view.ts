import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LegionExaminItem } from "#legion/manage/legion_examin_item";
import { HorseDialog } from "../horse_dialog";
import { HorsePto } from "../horse_pto";
import { horseQualities, kindQuality, qualityRow, refundOf } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { HorseRender } from "../widgets/horse_render";
import { askRelease, isSpare, releaseHorses } from "./release";

/** Seconds in which the strip of pages moves on. */
const TURN = 0.2;

/** Horses that awakening has raised above all others are listed, but stay. */
const mayGo = ({ qua }: HorseRecord): boolean => qua <= HorsePto.getMisc().maxQuaCanFree;

/** Releases horses that the player picks, a quality at a time or among all. */
@component("HorseBreakView")
export class HorseBreakView extends HorseDialog {
  @BindView(List) list!: List;
  @BindView(List) listQua!: List;
  @BindView(Button) btnAll!: Button;
  @BindView(Label) lblBtn!: Label;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  /** The feed for the chosen horses. */
  @BindView(Label) lblSpeed!: Label;
  @BindView(SpriteExtends) imgRefund!: SpriteExtends;
  @BindView() lblEmpty!: Node;

  private pages: { quality: number; name: string }[] = [];
  private page = 0;
  private horses: HorseRecord[] = [];
  private chosen = new Set<HorseRecord>();
  private all = false;

  override onLoad(): void {
    super.onLoad();
    this.pages = [{ quality: 0, name: "全 部" }, ...horseQualities().map((quality) => ({ quality, name: Tools.getQualityName(quality)! }))];
    this.listQua.onRender = (cell, i) => cell.getComponent(LegionExaminItem)!.updateData(this.pages[i]!);
    this.listQua.onPage = (page) => page !== this.page && this.turnTo(page);
    this.listQua.count = this.pages.length;
    this.list.onRender = (cell, i) => cell.getComponent(HorseRender)!.updateData(this.horses[i]!, this.chosen.has(this.horses[i]!));
    this.list.onSelect = (_, i) => {
      playClick();
      const horse = this.horses[i]!;
      if (!mayGo(horse)) return TipsManager.Instance.showTips(`${qualityRow(horse.qua)?.name}坐骑不可放生`);
      if (!this.chosen.delete(horse)) this.chosen.add(horse);
      this.showChoice();
    };
    this.imgRefund.loadSmallIcon(HorsePto.getMisc().breakItemId);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_BREAK_BACK, this.showHorses, this);
    // They may go only after the answer, when the next ones are chosen already.
    EventManager.Instance.on(EventConfig.HORSE_DELETE_BACK, this.refill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.turnTo(0);
  }

  override refill(): void {
    const hids = new Set([...this.chosen].map(({ hid }) => hid));
    this.showHorses();
    this.chosen = new Set(this.horses.filter(({ hid }) => hids.has(hid)));
    this.showChoice();
  }

  private turnTo(page: number): void {
    this.page = (page + this.pages.length) % this.pages.length;
    this.listQua.scrollTo(this.page, TURN);
    this.listQua.selectSilently(this.page);
    this.showHorses();
  }

  private showHorses(): void {
    this.horses = HorsePto.getBreakList(this.pages[this.page]!.quality).sort((a, b) => kindQuality(a) - kindQuality(b) || a.lv - b.lv);
    this.lblEmpty.active = !this.horses.length;
    this.list.count = this.horses.length;
    this.chooseAll(false);
  }

  /** What one tap chooses. */
  private get spare(): HorseRecord[] {
    return this.horses.filter((horse) => mayGo(horse) && isSpare(horse));
  }

  private chooseAll(all: boolean): void {
    this.all = all;
    this.chosen = new Set(all ? [...this.chosen, ...this.spare] : []);
    this.lblBtn.text = all ? "清 除" : "全 选";
    this.showChoice();
  }

  private showChoice(): void {
    this.list.refresh();
    this.lblSpeed.text = [...this.chosen].reduce((sum, horse) => sum + refundOf(horse, kindQuality(horse)), 0);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSure) this.releaseChosen();
    else if (button !== this.btnAll) this.turnTo(this.page + (button === this.btnLeft ? -1 : 1));
    else if (this.spare.length) this.chooseAll(!this.all);
    else TipsManager.Instance.showTips(this.horses.some(mayGo) ? "觉醒的坐骑需单独选择" : "没有可放生的坐骑");
  }

  private releaseChosen(): void {
    const hids = [...this.chosen].map(({ hid }) => hid);
    if (!hids.length) TipsManager.Instance.showTips("请选择放生的坐骑");
    else if (hids.some((hid) => HorsePto.hookIds.includes(hid))) askRelease("有选中坐骑正在巡视中，是否继续放生", hids, this.btnSure);
    else releaseHorses(hids, this.btnSure);
  }
}
