import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { fillAttRows } from "../attributes/attribute_values";
import { AtlasType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { AtlasItem } from "./atlas_item";
import { CardPto } from "./card_pto";
import { bonusRows, EMBLEMS } from "./codex_look";
import { bonusAt, thresholdsOf } from "./codex_rules";

const KIND = AtlasType.GENERAL;
const SCROLL_SECONDS = 0.5;
const FLIGHT_SECONDS = 0.3;

/** All generals there are, the honor that their stars have earned, and what it is worth. */
@component("GameAtlasView")
export class GameAtlasView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) generalList!: List;
  @BindView(ProgressBar) progressBar!: ProgressBar;
  @BindView(Label) proNum!: Label;
  @BindView(Label) totalNum!: Label;
  @BindView(Label) desc!: Label;
  @BindView() attNode!: Node;
  @BindView(Button) btnUp!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnArrt!: Button;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;
  @BindView() red!: Node;
  @BindView() actNode!: Node;
  @BindView() upAct!: Node;
  @BindView() topAct!: Node;
  @BindView(Skeleton) getAct!: Skeleton;
  @BindView() posNode!: Node;

  private generals: number[] = [];
  /** The level from which this screen has asked for an activation. */
  private raisedFrom?: number;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const quality = (id: number): number => GeneralPto.getGenTable(id)!.quality;
    this.generals = CardPto.codexGenerals.sort((a, b) => quality(b) - quality(a));
    this.generalList.onRender = (cell, i) => cell.getComponent(AtlasItem)!.updateData(this.generals[i]!);
    this.getAct.events.on(SkeletonEvent.COMPLETE, () => this.flyHonor());
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.CARD_UPDATE, (kind: AtlasType) => kind === KIND && this.showTotals(), this);
    events.on(EventConfig.ATLAS_NUM_UPDATE, () => this.generalList.refresh(), this);
    events.on(EventConfig.ATLAS_UP_UPDATE, this.onActivated, this);
    events.on(EventConfig.CARD_ACT, this.onClaimed, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const first = Math.max(
      0,
      this.generals.findIndex((id) => CardPto.getPendingHonor(id)),
    );
    this.generalList.count = this.generals.length;
    this.generalList.scrollTo(first);
    const announce = (): void => EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.generalList.node);
    if (first) this.scheduleOnce(announce, SCROLL_SECONDS);
    else announce();
    this.itemIcon.loadSpriteFrame(EMBLEMS[KIND], UrlConfig.GENERAL_ATLAS);
    this.desc.text = "【武将】图鉴进度加成";
    this.showTotals();
  }

  private showTotals(): void {
    const levels = CardPto.getLevels(KIND);
    const level = CardPto.getActiveLevel(KIND);
    const rows = bonusRows(bonusAt(levels, level));
    fillAttRows(
      this.attNode,
      this.attNode.children.map((_, i) => rows[i] ?? ["----", "----"]),
    );
    this.totalNum.text = `${level}级`;

    const canRise = CardPto.canLevelUp(KIND);
    this.red.active = this.upAct.active = canRise;
    this.btnUp.gray = !canRise;

    const thresholds = thresholdsOf(levels);
    const next = Math.min(level, thresholds.length - 1);
    const low = thresholds[next - 1] ?? 0;
    const [gained, span] = [(CardPto.getCardInfo(KIND)?.curHonor ?? 0) - low, thresholds[next]! - low];
    this.progressBar.progress = Math.min(1, gained / span);
    this.proNum.text = `${gained}/${span}`;
    this.topAct.active = !canRise && gained > 0;
    this.topAct.x = (this.progressBar.progress - 0.5) * this.progressBar.node.width;
  }

  private onActivated(): void {
    if (this.raisedFrom === undefined) return;
    EffectManager.Instance.showEft("tx_ui_tujian_03", 1, null, EffectType.ACTION, this.actNode);
    void ViewManager.Instance.showView(ViewConfig.ATLAS_UP, this.raisedFrom - 1);
  }

  /** The honor appears over the list, and then flies to the emblem. */
  private onClaimed(): void {
    const { node } = this.getAct;
    node.x = node.y = 0;
    node.active = true;
    this.getAct.play("newAnimation");
  }

  private flyHonor(): void {
    const { node } = this.getAct;
    tween(node)
      .to(FLIGHT_SECONDS, { x: this.posNode.x, y: this.posNode.y })
      .call(() => (node.active = false))
      .start();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.ATLAS);
    else if (button === this.btnArrt) void ViewManager.Instance.showView(ViewConfig.ATLAS_AWARD, KIND);
    else if (!CardPto.canLevelUp(KIND)) TipsManager.Instance.showTips("未达到激活条件");
    else {
      this.raisedFrom = CardPto.getActiveLevel(KIND);
      awaitAnswer(button, "rpc_client_card_active_attr");
      CardPto.rpc_server_card_active_attr(KIND);
    }
  }
}
