import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { PageSelectView } from "#core/menus/page_select_view";
import { ClientConfig } from "#core/settings/client_config";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { attributeName } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { MagicBoxPto } from "./magic_box_pto";
import type { Ticks } from "./keep_filter";
import type { BoxSettingInfo } from "./schema";

const CLASS_TICKS = ["btnTickD", "btnTickJ", "btnTickG", "btnTickS"] as const;
/** The drop-downs between these two are the wishes, two for each class. */
const [QUALITY, BATCH] = [0, 9];

const markOf = (button: Button): Node => button.node.find("tick")!;
const grade = (): number => MagicBoxPto.boxGrade?.grade ?? 1;
/** How many can be forged at once, each with the level that it needs. */
const batches = () => Object.entries(MagicBoxPto.boxOtherTabel!.selectOpenCnt).map(([size, lock]) => ({ size: Number(size), lock }));

/** Sets up forging by itself, and starts it; nothing counts before the start. */
@component("BoxSettingView")
export class BoxSettingView extends GrowthDialog {
  @BindView(Button) btnTickD!: Button;
  @BindView(Button) btnTickJ!: Button;
  @BindView(Button) btnTickG!: Button;
  @BindView(Button) btnTickS!: Button;
  @BindView(Button) btnForceTaick!: Button;
  @BindView(Button) btnSpeedTick!: Button;
  @BindView(Button) btnNumTick!: Button;
  @BindView(Button) btnCount!: Button;
  @BindView(Button) btnBoxExpUp!: Button;
  @BindView(Button) btnPage!: Button;
  @BindView(Button) btnStart!: Button;
  @BindView() cardNote!: Node;

  private selects: PageSelectView[] = [];
  private setting!: BoxSettingInfo;
  private qualities: number[] = [];
  /** What a weapon's first and second attribute can be. */
  private skills: string[][] = [];
  private wishes: string[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.hideTitle();
    this.btnBoxExpUp.node.active = !ClientConfig.isVerify;
    this.selects = Array.from({ length: BATCH + 1 }, (_, i) => this.node.find(`select${i}`)!.getComponent(PageSelectView)!);
    for (const [i, select] of this.selects.entries()) select.setSelectHandler(this, (option) => this.onSelect(i, option), this.btnPage);
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_MA_SKILL) ?? {});
    this.skills = [true, false].map((first) => rows.filter(([, row]) => (row.slotIndex === 1) === first).map(([id]) => id));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.showCardNote, this);
    EventManager.Instance.on(EventConfig.BOX_LV_UPDATE, this.showBatches, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.btnStart.interactable = true;
    this.btnBoxExpUp.gray = !!Tools.openLock(UnLockConfig.IMPERIAL_SEAL);
    this.setting = { qua: GeneralQuality.GREEN, openAmount: 1, extra: "", ...MagicBoxPto.boxSetting };
    this.showQualities();
    this.showWishes();
    this.showBatches();
    this.showCardNote();
    for (const [i, name] of CLASS_TICKS.entries()) markOf(this[name]).active = MagicBoxPto.isTicked("type", i);
    markOf(this.btnForceTaick).active = MagicBoxPto.isTicked("zl");
    markOf(this.btnNumTick).active = MagicBoxPto.isTicked("dz");
    markOf(this.btnCount).active = MagicBoxPto.isTicked("tzj");
    markOf(this.btnSpeedTick).active = MagicBoxPto.isTicked("js") && YuekaPto.isJumpAdv;
  }

  private showQualities(): void {
    this.qualities = MagicBoxPto.getBoxLvTabel(grade())!.qualityRate.flatMap(([rate, quality]) => (rate > 0 ? quality : []));
    const chosen = Math.max(0, this.qualities.indexOf(this.setting.qua));
    this.setting.qua = this.qualities[chosen]!;
    const options = this.qualities.map((qua) => ({ str: `${Tools.getQualityName(qua)}以上`, color: Tools.getQualityColor(qua) }));
    this.selects[QUALITY]!.setInfos(options, chosen);
  }

  private showWishes(): void {
    this.wishes = Array.from({ length: BATCH - 1 }, (_, i) => MagicBoxPto.getTick("tapIdx")[i] ?? "");
    for (const [i, wish] of this.wishes.entries()) {
      const skills = this.skills[i % 2]!;
      const options = ["未选择", ...skills.map(attributeName)].map((str) => ({ str }));
      this.selects[i + 1]!.setInfos(options, skills.indexOf(wish) + 1);
    }
  }

  private showBatches(): void {
    const options = batches().map(({ size, lock }) => ({
      ...(grade() < lock ? { str: `${size}(Lv.${lock})`, color: "#fe4e37" } : { str: `${size}`, color: "#FFFFFF" }),
      lockType: 1,
      lock,
    }));
    const chosen = batches().findIndex(({ size }) => size === this.setting.openAmount);
    this.selects[BATCH]!.setInfos(options, Math.max(0, chosen));
  }

  private showCardNote(): void {
    this.cardNote.active = !YuekaPto.isJumpAdv;
  }

  private onSelect(select: number, option: number): void {
    if (select === QUALITY) this.setting.qua = this.qualities[option]!;
    else if (select === BATCH) this.setting.openAmount = batches()[option]!.size;
    else this.wishes[select - 1] = this.skills[(select - 1) % 2]![option - 1] ?? "";
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnStart) this.begin();
    else if (button === this.btnPage) for (const select of this.selects) select.setArrow(false);
    else if (button === this.btnBoxExpUp) this.visit(UnLockConfig.IMPERIAL_SEAL, ViewConfig.BOX_EXP_UP);
    else if (button === this.btnSpeedTick && !YuekaPto.isJumpAdv) this.visit(UnLockConfig.YK, ViewConfig.MONTH_CARD, 1);
    else if (button !== this.btnNumTick || this.allowBatches()) markOf(button).active = !markOf(button).active;
  }

  private visit(code: string, entry: ViewEntry, params?: unknown): void {
    const lock = Tools.openLock(code);
    if (lock) TipsManager.Instance.showTips(lock);
    else void ViewManager.Instance.showView(entry, params);
  }

  private allowBatches(): boolean {
    const { size, lock } = batches()[0]!;
    if (grade() < lock) TipsManager.Instance.showTips(`锻造台达到Lv.${lock}解锁`);
    else this.setting.openAmount = Math.max(size, this.setting.openAmount);
    return grade() >= lock;
  }

  private begin(): void {
    this.btnStart.interactable = false;
    const tick = (button: Button): string[] => (markOf(button).active ? ["1"] : []);
    const ticks: Ticks = {
      type: CLASS_TICKS.map((name) => tick(this[name])[0] ?? ""),
      tapIdx: this.wishes,
      zl: tick(this.btnForceTaick),
      dz: tick(this.btnNumTick),
      js: tick(this.btnSpeedTick),
      tzj: tick(this.btnCount),
    };
    this.closeView();
    MagicBoxPto.rpc_server_mbox_setting({ ...this.setting, extra: JSON.stringify(ticks) });
  }
}
