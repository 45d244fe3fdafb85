import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { TouchEvent } from "#engine/input/touch";
import type { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import { centreCells } from "../horse_lists";
import { qualityRow } from "../horse_rules";
import type { HorsePassiveSkill } from "../schema";
import { colored } from "../skill_texts";

const effectRow = (id: string) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_BUFF, id);

/** One slot for a passive effect: locked, empty or filled. A touch explains the effect. */
@component("HorseSkillItem")
export class HorseSkillItem extends ListItem {
  @BindView(SpriteExtends) skillImg!: SpriteExtends;
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView() nodeEmpty!: Node;
  @BindView(Label) lblLv!: Label;
  @BindView() nodeLock!: Node;

  private effect?: HorsePassiveSkill;

  override onLoad(): void {
    super.onLoad();
    this.node.on(TouchEvent.END, this.explain, this);
  }

  updateData(effect?: HorsePassiveSkill, fontSize = 26): void {
    this.effect = effect;
    this.nodeLock.active = !effect;
    this.nodeEmpty.active = !!effect && !effect.id;
    for (const part of [this.bgImg, this.skillImg, this.lblLv]) part.node.active = !!effect?.id;
    // Layouts with room for it name the effect, or say how the slot gets one.
    const caption = this.node.childByName("lblEffect")?.getComponent(Label);
    if (caption) caption.text = effect?.id ? effectText(effect, "\n") : effect ? "融合获得" : "觉醒解锁";
    if (!effect?.id) return;
    const icon = effectRow(effect.id)?.icon;
    this.skillImg.loadSpriteFrame(icon && `${UrlConfig.SKILL_ICON}/${icon}`);
    this.bgImg.loadSpriteFrame(qualityRow(effect.qua)?.skillQuaBg, UrlConfig.QUALITY_ATLAS);
    this.lblLv.text = `Lv.${effect.lv}`;
    this.lblLv.size = fontSize;
  }

  private explain(): void {
    const { effect } = this;
    if (!effect?.id) return;
    playClick();
    const title = colored(`${effectRow(effect.id)?.name ?? ""}${effect.lv}级`, Tools.getQualityColor(effect.qua));
    const desc = `${title}\n${colored(effectText(effect), "#000000")}`;
    void ViewManager.Instance.showView(ViewConfig.BUFF_TIP, { desc, clickNode: this.node, x: -55, y: 20, maxWith: 278 });
  }
}

const effectText = ({ id, args }: HorsePassiveSkill, joint = ""): string =>
  `${effectRow(id)?.name ?? ""}${joint}+${percentText((args[0] ?? 0) / 100)}`;

export function showEffects(list: List, slots: readonly (HorsePassiveSkill | undefined)[], fontSize?: number, centred = true): void {
  list.onRender = (cell, i) => cell.getComponent(HorseSkillItem)!.updateData(slots[i], fontSize);
  if (centred) centreCells(list, slots.length);
  else list.count = slots.length;
}
