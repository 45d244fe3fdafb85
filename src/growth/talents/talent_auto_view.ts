import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { deepClone } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { PageSelectView } from "#core/menus/page_select_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "#generals/general_pto";
import { CardType } from "#shop/cards/schema";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { TalentAutoSetting } from "./schema";
import { allQualities } from "./talent_look";
import { TalentPto } from "./talent_pto";

/** The drop-downs: the quality, eight wanted attributes, and the count. */
const [QUALITY, WANTED, COUNT] = [0, 8, 9];

const ticked = (tick: Node): string[] => (tick.active ? ["1"] : []);
const layer = (): number => TalentPto.warTalentInfo?.grade ?? 0;
/** Each count of talents at once, with the layer that allows it. */
const counts = () => Object.entries(TalentPto.talentMisc.selectOpenCnt).map(([count, lock]) => ({ count: Number(count), lock }));

/** The conditions of the automatic mode; nothing of them holds before it is started. */
@component("TalentAutoView")
export class TalentAutoView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnStart!: Button;
  @BindView() tog!: Node;
  @BindView(Button) btnPage!: Button;
  @BindView(Button) btnTickD!: Button;
  @BindView(Button) btnTickJ!: Button;
  @BindView(Button) btnTickG!: Button;
  @BindView(Button) btnTickS!: Button;
  @BindView(Button) btnForceTaick!: Button;
  @BindView(Button) btnSpeedTick!: Button;
  @BindView(Button) btnNumTick!: Button;
  @BindView() dTick!: Node;
  @BindView() jTick!: Node;
  @BindView() gTick!: Node;
  @BindView() sTick!: Node;
  @BindView() forceTick!: Node;
  @BindView() speedTick!: Node;
  @BindView() numTick!: Node;
  @BindView() speedLabel!: Node;

  private setting: TalentAutoSetting = { qua: 0, amount: 0, extra: "" };
  private selectors: PageSelectView[] = [];
  private qualities: number[] = [];
  /** The choices of a wanted attribute; the first is none. */
  private attributes: string[] = [];
  private wanted: string[] = [];

  private get classTicks(): Node[] {
    return [this.dTick, this.jTick, this.gTick, this.sTick];
  }

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.selectors = this.tog.children.flatMap((child) => child.getComponent(PageSelectView) ?? []);
    for (const [which, selector] of this.selectors.entries())
      selector.setSelectHandler(this, (index) => this.choose(which, index), this.btnPage);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.showCard, this);
    EventManager.Instance.on(EventConfig.TALENT_LEVEL_UPDATE, this.showCounts, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.btnStart.interactable = true;
    this.setting = deepClone(TalentPto.tSetting ?? this.setting);
    this.showQualities();
    this.showWanted();
    this.showCounts();
    for (const [i, tick] of this.classTicks.entries()) tick.active = !!TalentPto.getTick("type")[i];
    this.forceTick.active = !!TalentPto.getTick("zl")[0];
    this.numTick.active = !!TalentPto.getTick("dz")[0];
    this.speedTick.active = !!TalentPto.getTick("js")[0] && YuekaPto.isOpenForever;
    this.showCard();
  }

  private showQualities(): void {
    const weights = TalentPto.getTalentQua(TalentPto.warTalentInfo?.score ?? 0);
    this.qualities = allQualities().filter((quality) => !weights || weights[`weight${quality}`]);
    const index = Math.max(0, this.qualities.indexOf(this.setting.qua));
    this.choose(QUALITY, index);
    const options = this.qualities.map((quality) => ({
      str: `${Tools.getQualityName(quality)}以上`,
      color: Tools.getQualityColor(quality),
    }));
    this.selectors[QUALITY]!.setInfos(options, index);
  }

  private showWanted(): void {
    this.attributes = ["", ...Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_TALENT_PROPS) ?? {})];
    this.wanted = Array.from({ length: WANTED }, (_, i) => TalentPto.getTick("tapIdx")[i] ?? "");
    const options = this.attributes.map((id) => ({ str: GeneralPto.getBuffDescTabel(id)?.name ?? "未选择" }));
    for (const [i, id] of this.wanted.entries()) this.selectors[i + 1]!.setInfos(options, Math.max(0, this.attributes.indexOf(id)));
  }

  private showCounts(): void {
    const options = counts().map(({ count, lock }) =>
      lock > layer() ? { str: `${count}(Lv.${lock})`, color: "#fe4e37", lockType: 2, lock } : { str: `${count}`, color: "#FFFFFF" },
    );
    this.selectors[COUNT]!.setInfos(
      options,
      Math.max(
        0,
        counts().findIndex(({ count }) => count === this.setting.amount),
      ),
    );
  }

  private showCard(): void {
    this.speedLabel.active = !YuekaPto.isOpenForever;
  }

  private choose(which: number, index: number): void {
    if (which === QUALITY) this.setting.qua = this.qualities[index]!;
    else if (which === COUNT) this.setting.amount = counts()[index]!.count;
    else this.wanted[which - 1] = this.attributes[index]!;
  }

  private tickSpeed(): void {
    const locked = Tools.openLock(UnLockConfig.YKZSK);
    if (YuekaPto.isOpenForever) this.speedTick.active = !this.speedTick.active;
    else if (locked) TipsManager.Instance.showTips(locked);
    else void ViewManager.Instance.showView(ViewConfig.MONTH_CARD, CardType.FOREVER);
  }

  private tickCount(): void {
    const { count, lock } = counts()[0]!;
    if (layer() < lock) return TipsManager.Instance.showTips(`第${lock}层天赋解锁`);
    this.setting.amount = Math.max(this.setting.amount, count);
    this.numTick.active = !this.numTick.active;
  }

  private begin(): void {
    this.btnStart.interactable = false;
    this.setting.extra = JSON.stringify({
      type: this.classTicks.map((tick) => (tick.active ? "1" : "")),
      tapIdx: this.wanted,
      zl: ticked(this.forceTick),
      js: ticked(this.speedTick),
      dz: ticked(this.numTick),
    });
    this.closeView();
    TalentPto.sendTalentSetting(this.setting);
  }

  override onClickHandler(button: Button): void {
    const plain = [this.btnTickD, this.btnTickJ, this.btnTickG, this.btnTickS, this.btnForceTaick];
    const tick = [...this.classTicks, this.forceTick][plain.indexOf(button)];
    if (tick) tick.active = !tick.active;
    else if (button === this.btnSpeedTick) this.tickSpeed();
    else if (button === this.btnNumTick) this.tickCount();
    else if (button === this.btnStart) this.begin();
    else for (const selector of this.selectors) selector.setArrow(false);
    playClick();
  }
}
