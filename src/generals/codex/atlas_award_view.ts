/*
 * Lists the levels of one part of the codex with the honor that each needs and the bonus that it
 * gives. The view turns the level table into thresholds and hands each cell its threshold, the
 * kind and the level number; the cell then asks CardPto whether that level is active. An honor
 * record for the same kind redraws the list while the window is open.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { AtlasType } from "../general_const";
import { CardPto } from "./card_pto";
import { bonusRows, EMBLEMS } from "./codex_look";
import { thresholdsOf } from "./codex_rules";

/** One level of the codex. */
@component("AtlasAwardItem")
export class AtlasAwardItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(Label) arrtDesc!: Label;
  @BindView(Label) lv!: Label;
  /** Marks a level that is active. */
  @BindView() lock!: Node;

  updateData(threshold: number, kind: AtlasType, level: number): void {
    // Compared with the honor at the last activation, not with the current total: at 25 honor
    // activated at 10, a level that needs 20 still counts as not reached. Without a record, 0 is
    // assumed.
    const reached = (CardPto.getCardInfo(kind)?.lastAttrHonor ?? 0) >= threshold;
    this.lv.text = `${level}级`;
    this.lock.active = reached;
    if (reached) this.bg.loadSpriteFrame("bg_position01", UrlConfig.CAPTURE_OFFICAIL_PATH);
    else this.bg.loadSpriteFrame("frame_common_extend01", UrlConfig.COMMON_ATLAS);
    this.arrtDesc.color = reached ? "#90ff5f" : "#484848";
    this.arrtDesc.outlineWidth = reached ? 2 : 0;
    // A threshold without a row gives an empty text.
    this.arrtDesc.text = bonusRows(CardPto.getCardTabel(kind, threshold)?.attr ?? {})
      .map(([name, num]) => `${name}+${num} `)
      .join("");
  }
}

/** All levels of one part of the codex. */
@component("AtlasAwardView")
export class AtlasAwardView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) awardList!: List;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) totalNum!: Label;

  private kind = AtlasType.GENERAL;

  override onEnable(): void {
    // The event is sent for every kind, so records of the other parts are ignored here.
    EventManager.Instance.on(EventConfig.CARD_UPDATE, (kind: AtlasType) => kind === this.kind && this.showLevels(), this);
  }

  override initView(viewInfo: ViewEntry, kind: AtlasType): void {
    super.initView(viewInfo, kind);
    // Must be set before showLevels, which reads it, and it also decides which later events count.
    this.kind = kind;
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.img.loadSpriteFrame(EMBLEMS[kind], UrlConfig.GENERAL_ATLAS);
    this.showLevels();
  }

  private showLevels(): void {
    const { kind } = this;
    this.totalNum.text = CardPto.getCardInfo(kind)?.curHonor ?? 0;
    const thresholds = thresholdsOf(CardPto.getLevels(kind));
    // Cells are numbered from 1, while the thresholds are indexed from 0. The renderer is set
    // before the count, so cells filled for the new count already use these thresholds.
    this.awardList.onRender = (cell, i) => cell.getComponent(AtlasAwardItem)!.updateData(thresholds[i]!, kind, i + 1);
    this.awardList.count = thresholds.length;
    // Brings the active level into sight: level 3 is the cell at index 2. At level 0 the index
    // would be -1, hence the lower bound.
    this.awardList.scrollTo(Math.max(0, CardPto.getActiveLevel(kind) - 1));
  }
}
