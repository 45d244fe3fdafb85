import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GameForcePto } from "#player/power/game_force_pto";
import { GeneralPto } from "../general_pto";
import type { GeneralLookRecord, GeneralPropertyRecord } from "../schema";
import { type AttributeValues, valuesOf } from "./attribute_values";
import { type AttributeGroup, GeneralAllAttListItem } from "./general_all_att_list_item";

/** The gid of an owned general, or any general with its attributes. */
export type AllAttParams = string | { gen: GeneralLookRecord; att: GeneralPropertyRecord };

const CONTROL_RULES = 32;

/** All attributes of a general, in their groups. */
@component("GeneralAllAtt")
export class GeneralAllAtt extends BaseView {
  @BindView(Label) warNum!: Label;
  @BindView(Label) fightName!: Label;
  @BindView(SpriteExtends) fightImg!: SpriteExtends;
  @BindView(Button) btnInfo!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(List) list!: List;
  /** One row. */
  itemPre!: PrefabAsset;

  private values: AttributeValues = {};
  private groups: AttributeGroup[] = [];
  /** Rows that no group needs just now. */
  private readonly pool: Node[] = [];

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, i) =>
      cell.getComponent(GeneralAllAttListItem)!.updateData(this.groups[i]!, this.values, this.pool, this.itemPre);
  }

  override initView(viewInfo: ViewEntry, params: AllAttParams): void {
    super.initView(viewInfo, params);
    this.list.count = 0;
    this.fill(params);
  }

  override refill(): void {
    this.fill(this.viewParams as AllAttParams);
  }

  private fill(params: AllAttParams): void {
    const row = typeof params === "string" ? GeneralPto.templateOf(params) : GeneralPto.getGenTable(params.gen.gTmpId);
    const fightType = row?.fightType ?? 0;
    this.fightName.text = `${Tools.getFightName(fightType) ?? "武"}将属性`;
    this.fightImg.loadSpriteFrame(Tools.getTroopsFightByType(fightType), UrlConfig.COMMON_ATLAS);
    if (typeof params !== "string") return this.show(params.att, params.gen.force);
    const classForce = GeneralPto.isInTeam(params) ? GameForcePto.getGenForceByFight(fightType) : undefined;
    this.warNum.text = classForce === undefined ? "" : Tools.getNumberSimplify(classForce);
    GeneralPto.getGenAttInfo(params, (property) => {
      if (this.isValid && this.viewParams === params) this.show(property, classForce ?? property.force);
    });
  }

  private show(property: GeneralPropertyRecord, force: Int64Pair | number): void {
    this.warNum.text = Tools.getNumberSimplify(force);
    this.values = valuesOf(property);
    const rows = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_BUFF_ATT) ?? {});
    this.groups = [...new Set(rows.map(({ type }) => type))].map((type) => ({ type, list: GeneralPto.getBuffAttInfos(type) }));
    // The answer after a refill leaves the reader where he is.
    const isNew = !this.list.count;
    this.list.count = this.groups.length;
    if (isNew) this.list.scrollTo(0);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnInfo) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, CONTROL_RULES);
    else this.closeView();
  }

  override onDestroy(): void {
    for (const row of this.pool.splice(0)) row.destroy();
  }
}
