import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GameConst } from "#core/settings/game_const";
import { getNumberSimplify } from "#core/text/number_text";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Sprite } from "#engine/drawing/sprite";
import { Button, ButtonEvent } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ResItem } from "#items/icons/res_item";
import { ItemPto } from "#items/item_pto";
import { CardType } from "#shop/cards/schema";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { TalentItem } from "./talent_item";
import { isRateAttribute, showTalentFrame } from "./talent_look";
import { OpenTalentState, TalentPto } from "./talent_pto";
import { FIGHT_TYPES } from "./talent_rules";

const { WAIT, CLICK, END, SELL } = OpenTalentState;
const RED_KEY = "red1";

const show = (entry: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(entry, params);
const toast = (text: string): void => TipsManager.Instance.showTips(text);
const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

/** Goes on at once, or after reminding a player who has jade of the potential. */
function afterJadeReminder(sureFun: () => void): void {
  if (!isLit(RedDotConfig.TALENT_LEVEL) || GameConst.IS_SYS_GUIDING) return sureFun();
  SureTipView.openSureTip({
    title: "提示",
    text: "当前潜能玉石数量充足，可先提升潜能提高领悟高品质天赋的概率，是否继续前往自动领悟?",
    sureStr: "确定",
    cancelStr: "取消",
    btnCount: 2,
    hideCloseBtn: true,
    showTickKey: "talent_click",
    sureFun,
  });
}

/** The twelve slots under the night sky, and the stone at which talents are comprehended. */
@component("TalentView")
export class TalentView extends BaseView {
  @BindView(Button) btnDraw!: Button;
  @BindView(Button) btnAuto!: Button;
  @BindView(Button) btnLevel!: Button;
  @BindView(Button) btnItem!: Button;
  @BindView(Button) btnCloseSeting!: Button;
  @BindView(TalentItem) drawItem!: TalentItem;
  @BindView() setAction!: Node;
  @BindView() clickAct!: Node;
  @BindView() talentNode!: Node;
  @BindView() typeIcon!: Node;
  @BindView() list1!: Node;
  @BindView() list2!: Node;
  @BindView() list3!: Node;
  @BindView() list4!: Node;
  @BindView(Label) lvLabel!: Label;
  @BindView(ProgressBar) pro!: ProgressBar;
  @BindView(Label) proNum!: Label;
  @BindView(ResItem) res!: ResItem;
  @BindView(SpriteExtends) resIcon!: SpriteExtends;
  @BindView(Label) resNum!: Label;
  @BindView() red!: Node;
  @BindView() red1!: Node;
  @BindView() actNode!: Node;

  override onLoad(): void {
    super.onLoad();
    this.setRedCb(RedDotConfig.TALENT_LEVEL, RED_KEY, () => (this.red.active = isLit(RedDotConfig.TALENT_LEVEL)));
    this.setRedCb(RedDotConfig.TALENT_GET, RED_KEY, () => (this.red1.active = isLit(RedDotConfig.TALENT_GET)));
    for (const [i, badge] of this.typeIcon.children.entries())
      badge.on(ButtonEvent.CLICK, () => {
        show(ViewConfig.TALENT_BUFF, i + 1);
        playClick();
      });
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.TALENT_UPDATE, this.showSlots, this);
    events.on(EventConfig.TALENT_ITEM_SHOW, this.showPending, this);
    events.on(EventConfig.TALENT_CHANGE, this.showPending, this);
    events.on(EventConfig.TALENT_VS_UPDATE, this.tryCompare, this);
    events.on(EventConfig.TALENT_SETTING_UPDATE, this.showAuto, this);
    events.on(EventConfig.TALENT_PROP_UPDATE, this.showTotals, this);
    events.on(EventConfig.TALENT_ACT_UPDATE, this.playEffect, this);
    events.on(EventConfig.TALENT_LEVEL_UPDATE, this.showLayer, this);
    events.on(EventConfig.ITEM_COUNTS_UPDATE, this.showStones, this);
    events.on(EventConfig.TALENT_CLICK, this.showHint, this);
    events.on(EventConfig.TALENT_EQUIP_CHANGE, this.flashSlot, this);
    events.on(EventConfig.TALENT_SELL_ACT, this.playSale, this);
  }

  override initView(): void {
    super.initView();
    const stone = TalentPto.talentMisc.actTalentCost;
    this.res.setResType(stone);
    this.res.hidePlusBtn();
    this.resIcon.loadSmallIcon(stone);
    this.showPending();
    for (const fightType of FIGHT_TYPES) this.showTotals(fightType);
    this.showAuto();
    if (!TalentPto.isRepeat || TalentPto.isTalentTrue()) this.tryCompare();
    this.showLayer();
    this.showSlots();
    this.showStones();
  }

  private showSlots(): void {
    for (const [i, group] of this.talentNode.children.entries()) {
      const tids = TalentPto.getEquipTalents(i + 1);
      for (const [slot, cell] of group.children.entries()) cell.getComponent(TalentItem)!.updateData(tids[slot], true);
      const quality = TalentPto.getBuffNum(i + 1);
      const badge = this.typeIcon.children[i]!;
      group.getComponent(Sprite)!.color = quality ? Tools.getQualityColor(quality) : "#373638";
      showTalentFrame(badge.childByName("frame")!.getComponent(SpriteExtends)!, badge.childByName("star")!, quality);
      badge.childByName("quaImg")!.active = quality > 0;
    }
  }

  private showTotals(fightType: number): void {
    const labels = [this.list1, this.list2, this.list3, this.list4][fightType - 1]?.children ?? [];
    for (const [i, id] of TalentPto.getAutoProp(fightType).entries()) {
      const value = TalentPto.getTalentProp(fightType)[id] ?? 0;
      const label = labels[i]?.getComponent(Label);
      if (label) label.text = isRateAttribute(id) ? `${value / 100}%` : getNumberSimplify(value);
    }
  }

  private showLayer(): void {
    const { grade = 1, exp = 0 } = TalentPto.warTalentInfo ?? {};
    const cost = grade < TalentPto.talentMisc.maxLv ? TalentPto.getTalentLevel(grade)?.costExp : 0;
    this.lvLabel.text = `第${grade}层`;
    this.proNum.text = cost ? `${exp}/${cost}` : "";
    this.pro.progress = cost ? exp / cost : 0;
  }

  private showStones(): void {
    this.resNum.text = getNumberSimplify(ItemPto.getItemCounts(TalentPto.talentMisc.actTalentCost));
  }

  private showPending(): void {
    const result = TalentPto.state === CLICK ? undefined : TalentPto.getDrawTalentId();
    this.btnItem.node.active = !!result;
    if (result) this.drawItem.updateData(result.openId);
    this.showHint();
  }

  private showAuto(): void {
    this.setAction.active = TalentPto.isRepeat;
    this.showHint();
  }

  private showHint(shown = !TalentPto.isRepeat && !TalentPto.getDrawTalentId() && TalentPto.state !== CLICK): void {
    this.clickAct.active = shown;
  }

  private playEffect(name: string, count: number, type: EffectType.ACTION, onEnd?: () => void, speed = 1): void {
    if (ViewManager.Instance.checkIsInTalent())
      AudioManager.ins.playSound(name === "tx_ui_tf_chou" ? AudioConfig.TALENT_ACT : AudioConfig.BTN_EQUIP);
    EffectManager.Instance.showEft(name, count, onEnd, type, this.actNode).speed = speed;
  }

  private flashSlot(fightType: number, slot: number): void {
    EffectManager.Instance.showEft(
      "tx_ui_tf_tihuan",
      1,
      null,
      EffectType.ACTION,
      this.talentNode.children[fightType - 1]?.children[slot - 1],
    );
  }

  private playSale(): void {
    // Who sells by hand does so in the comparison, which closes only now.
    this.scheduleOnce(() => {
      if (!TalentPto.isRepeat || ViewManager.Instance.checkIsInTalent()) AudioManager.ins.playSound(AudioConfig.TALENT_SELL);
    });
  }

  private tryCompare(): void {
    const busy = TalentPto.state === CLICK || TalentPto.state === SELL;
    if (!busy && TalentPto.getDrawTalentId() && !GameConst.SYS_GUIDE_BAN_OPEN_TALENT_VS) show(ViewConfig.TALENT_VS);
  }

  private onDraw(): void {
    if (!TalentPto.getDrawTalentId())
      afterJadeReminder(() => {
        TalentPto.talentClick();
        if (this.isValid) this.showHint();
      });
    else if (TalentPto.state === END || TalentPto.state === WAIT) this.tryCompare();
  }

  private onAuto(): void {
    if (TalentPto.isRepeat) this.stopAuto();
    else if (!YuekaPto.isOpenForever && !YuekaPto.isOpenAct) {
      const festival = !!YuekaPto.getMonthInfo(CardType.FESTIVAL);
      show(ViewConfig.MONTH_CARD, festival ? CardType.FESTIVAL : CardType.FOREVER);
      toast(festival ? "购买节日特权或终身卡开启" : "购买终身卡开启");
    } else if (TalentPto.getDrawTalentId()) toast("请先处理当前天赋");
    else afterJadeReminder(() => show(ViewConfig.TALENT_AUTO));
  }

  private stopAuto(): void {
    TalentPto.isRepeat = false;
    toast("自动结束了");
    this.showAuto();
    // The stone below the stop would draw.
    tapGuard.screenChanged();
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnDraw) this.onDraw();
    else if (button === this.btnAuto) this.onAuto();
    else if (button === this.btnLevel) show(ViewConfig.TALENT_LEVEL);
    else if (button === this.btnCloseSeting) this.stopAuto();
    else if (TalentPto.state === SELL) return;
    else this.tryCompare();
    playClick();
  }
}
