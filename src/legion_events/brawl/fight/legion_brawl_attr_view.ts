/*
 * Shows the player's force, the opening bonus in percent, the energy decay and a list of generals
 * with their attack and health. The upper part is filled at once from the record already held,
 * while the generals are asked for in initView and arrive through an event that showGenerals
 * handles. Until that answer comes the list isn't touched.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { parseNumbers } from "#core/data/json";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { GeneralPto } from "#generals/general_pto";
import { decayOf } from "../brawl_rules";
import { LegionBrawlPto } from "../legion_brawl_pto";
import type { LegionBrawlAttrEntry } from "../schema";

/** A general's class, with the attack and health that he has in this match. */
@component("LegionBrawlAttrItem")
export class LegionBrawlAttrItem extends ListItem {
  @BindView(SpriteExtends) imgClass!: SpriteExtends;
  @BindView(Label) lblGeneral!: Label;
  @BindView(Label) lblAttack!: Label;
  @BindView(Label) lblHp!: Label;

  updateData({ id, extra }: LegionBrawlAttrEntry): void {
    const row = GeneralPto.getGenTable(id);
    // Either number may be missing from the extra data and then counts as 0.
    const { hp = 0, attack = 0 } = parseNumbers(extra);
    // A general unknown to the table gets an empty frame name here and an empty name below.
    this.imgClass.loadSpriteFrame(row ? Tools.getTapFightByType(row.fightType) : "", UrlConfig.GENERAL_ATLAS);
    this.lblGeneral.text = row?.name ?? "";
    this.lblAttack.text = Tools.getNumberSimplify(attack);
    this.lblHp.text = Tools.getNumberSimplify(hp);
  }
}

/** Explains what the opening bonus and the spent energy make of the line-up. */
@component("LegionBrawlAttrView")
export class LegionBrawlAttrView extends BaseView {
  @BindView(Label) lblForce!: Label;
  @BindView(RichText) lblAttack!: RichText;
  @BindView(RichText) lblHp!: RichText;
  @BindView(Label) lblAttr!: Label;
  @BindView(Label) lblEnergy!: Label;
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_ATTR_UPDATE, this.showGenerals, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    LegionBrawlPto.rpc_server_legion_brawl_property();
    const { lbu, misc } = LegionBrawlPto;
    // Without a record the index falls back to -1, and no entry stands there, so the bonus becomes
    // 0. A chosen entry that begins with 1500 gives 1500 / 100, shown as +15%.
    const [bonus = 0] = misc.props[lbu?.selectPropIdx ?? -1] ?? [];
    const raised = `<color=#54a359>+${bonus / 100}%</color>`;
    this.lblAttr.text = "*当前属性=初始属性*（1+开场加成）*（1-精力衰减）";
    // Before the player's record is known the energy counts as full, so the decay is worked out
    // from initVigor.
    this.lblEnergy.text = `*精力衰减=${decayOf(misc, lbu?.vigor ?? misc.initVigor)}%（每减少${misc.vigorSubPer}点精力衰减1%）`;
    this.lblAttack.text = `<color=#E0D7BF>攻击</color>${raised}`;
    this.lblHp.text = `<color=#E0D7BF>血量</color>${raised}`;
    this.lblForce.text = Tools.getNumberSimplify(lbu?.force ?? 0);
  }

  private showGenerals(generals: LegionBrawlAttrEntry[]): void {
    // The renderer holds on to the array of this very answer, so it is replaced together with the
    // count; an old renderer with a new count could reach past its own array's end.
    this.list.onRender = (cell, index) => cell.getComponent(LegionBrawlAttrItem)!.updateData(generals[index]!);
    this.list.count = generals.length;
  }
}
