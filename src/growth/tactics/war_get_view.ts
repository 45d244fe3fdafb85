/*
 * Presents the results of a research, with an opening effect first unless the player has ticked to
 * skip it. `initView` may run again for the next research, so it cancels timers, returns old cells
 * to the pool and hides the controls before it starts. The effect's end and a timer both lead to
 * `reveal`, which acts only once per result. `reveal` fills the cells, slides them in and brings
 * the controls back.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { BasicPto } from "#player/basic_pto";
import { ResearchView } from "./research_view";

/** The number of the effects of a quality. */
const rankOf = (quality = 0): number => ({ 3: 2, 4: 3, 5: 4, 8: 5 })[quality] ?? 1;

/** The fragments that one research has brought. */
@component("WarDrawItem")
export class WarDrawItem extends ListItem {
  @BindView(SpriteExtends) iconRes!: SpriteExtends;
  @BindView(SpriteExtends) bgQua!: SpriteExtends;
  @BindView(Label) lblFragment!: Label;
  @BindView(Label) warName!: Label;
  @BindView() nodeEft!: Node;

  updateData(itemId: number, amount: number): void {
    // An item without a table row still gets a cell, with an empty name and quality 0.
    const { name = "", quality = 0 } = ItemPto.getTable(itemId) ?? {};
    this.iconRes.loadSpriteFrame(UrlConfig.getItemIconById(itemId));
    // Moves the suffix 碎片 to a second line; `$&` stands for the matched text. Names that don't end
    // with it stay on one line.
    this.warName.text = name.replace(/碎片$/, "\n$&");
    this.lblFragment.text = amount;
    this.bgQua.loadSpriteFrame(
      TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)?.trasureRecruitBg,
      UrlConfig.TREASURE_RECRUIT_PATH,
    );
    // The rank is part of the effect's name: quality 5 has rank 4 and gives "tx_ui_bw_ck_04".
    EffectManager.Instance.showEft(`tx_ui_bw_ck_0${rankOf(quality)}`, 0, null, EffectType.ACTION, this.nodeEft);
  }
}

/** Reveals what a research has brought, and offers the next. */
@component("WarGetView")
export class WarGetView extends ResearchView {
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;
  @BindView() effNode!: Node;
  @BindView() itemNode!: Node;
  @BindView() titleImg!: Node;
  @BindView() touchNode!: Node;
  /** The layout of a result. */
  item!: PrefabAsset;

  /**
   * The factory reads `item` only when a cell is needed, since the layout isn't assigned yet when
   * this field is initialised.
   */
  private readonly cells = new NodePool(() => instantiate(this.item));
  private results: RewardEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    this.touchNode.on(TouchEvent.END, this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ZHANFA_CNT_UPDATE, this.showFree, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    // Pooled cells are outside the scene tree, so destroying this view's node doesn't reach them.
    this.cells.clear();
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, results: RewardEntry[] = []): void {
    super.initView(viewInfo, results);
    this.results = results;
    this.showButtons();
    this.tick.active = BasicPto.isZhanfaAct;
    // Drops the timers of the previous result. Otherwise its delayed step could enable closing by
    // touch in the middle of the new effect.
    this.unscheduleAll();
    // Works on a copy, because handing cells to the pool changes the list of children during the
    // loop.
    for (const cell of [...this.itemNode.children]) {
      EffectManager.Instance.onViewDestroy(cell);
      this.cells.put(cell);
    }
    // Hiding the title also resets the mark by which `reveal` knows that it has run.
    for (const node of [this.one.node, this.five.node, this.touchNode, this.titleImg]) node.active = false;
    if (this.tick.active) return this.reveal();
    AudioManager.ins.playSound(AudioConfig.ZHANFA_DRAW);
    // The best item decides the opening effect. With no results the maximum is -Infinity, which
    // `rankOf` turns into 1.
    const best = Math.max(...results.map(({ id }) => ItemPto.getTable(id)?.quality ?? 0));
    // An effect may end after the view is destroyed or after a newer research has replaced the
    // results. Comparing the arrays by identity keeps an old effect from revealing the new result
    // early.
    const onEnd = (): void => void (this.isValid && this.results === results && this.reveal());
    EffectManager.Instance.showEft(`tx_ui_zf_ck_g_0${rankOf(best)}`, 1, onEnd, EffectType.ACTION, this.effNode);
    // The screen can't be left before the reveal, so that must come even when the effect fails to load.
    this.scheduleOnce(onEnd, 3);
  }

  private reveal(): void {
    // The visible title means that this result is already revealed, so whichever of the effect and
    // the timer comes second does nothing.
    if (this.titleImg.active) return;
    AudioManager.ins.playSound(AudioConfig.BTN_EQUIP);
    // The row starts to the right, at x 750, and the tween below brings it to 0.
    this.itemNode.setPosition(750, 75);
    for (const [i, { id, amount }] of this.results.entries()) {
      const cell = this.itemNode.addChild(this.cells.get()!);
      cell.getComponent(WarDrawItem)!.updateData(id, amount);
      if (this.results.length === 1) cell.setPosition(0, 0);
      else cell.setPosition(140 * i - 280, -17);
    }
    tween(this.itemNode).to(0.1, { x: 0 }).start();
    for (const node of [this.one.node, this.five.node, this.titleImg]) node.active = true;
    // Closing by touch starts a little later, so that a tap made during the reveal doesn't close
    // the result at once.
    this.scheduleOnce(() => (this.touchNode.active = true), 0.3);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.toggleSkip(this.tick);
    // Sent after the toggle, so listeners that read the setting find its new value.
    EventManager.Instance.emit(EventConfig.ZHANFA_TICK_UPDATE);
  }
}
