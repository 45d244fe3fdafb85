import { UrlConfig } from "#core/catalogues/url_config";
import { ink } from "#core/pieces/art";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** One step of a commander's bonus. */
@component("MilitaryAdditionItem")
export class MilitaryAdditionItem extends ListItem {
  @BindView(SpriteExtends) spLevel!: SpriteExtends;
  @BindView(Label) lblLevel!: Label;
  @BindView(Label) lblCondition!: Label;
  @BindView(Label) lblAddition!: Label;
  @BindView(Label) lblActive!: Label;

  setItemData(ordinal: number, condition: string, bonus: string, unlocked: boolean): void {
    this.spLevel.loadSpriteFrame(unlocked ? "bg_city_number01" : "bg_city_number02", UrlConfig.MILITARY);
    this.lblLevel.text = ordinal;
    this.lblCondition.text = condition;
    this.lblAddition.text = bonus;
    this.lblActive.text = unlocked ? "已解锁" : "未解锁";
    this.lblActive.color = unlocked ? ink.good : ink.plain;
  }
}
