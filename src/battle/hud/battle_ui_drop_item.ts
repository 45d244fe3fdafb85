/*
 * Draws one card of the drop list. setItemData fills it for a general or for soldiers and puts
 * back whatever an earlier use may have changed, so a cell can be filled again. After that the
 * small update methods change single parts: the number left, the bars, the selection, the skill
 * effect and the grey look of a card that is used up. Soldiers show a count, generals show their
 * class, and the bars appear once the general is dropped.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { FightGeneralInfo, FightSoldierInfo } from "../schema";
import { classOf, showGeneralHead, showQuality } from "./heads";
import { playEffect } from "./play_effect";

/** How far a card rises to make room for its bars. */
const RISE = 18;

/** A general or a kind of soldiers in the drop list. A dropped general's card shows how he fares. */
@component("BattleUiDropItem")
export class BattleUiDropItem extends ListItem {
  @BindView() content!: Node;
  @BindView(SpriteExtends) imgHeadBg!: SpriteExtends;
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView(SpriteExtends) quaFrame!: SpriteExtends;
  @BindView() imgSelect!: Node;
  @BindView(Label) leftCount!: Label;
  @BindView() typeNode!: Node;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(ProgressBar) barHp!: ProgressBar;
  @BindView(ProgressBar) barEnergy!: ProgressBar;
  @BindView() performEff!: Node;

  /**
   * The number at the start, kept as the right-hand part of the count.
   */
  private totalNum = 0;

  setItemData(isSoldier: boolean, count: number, record: FightGeneralInfo | FightSoldierInfo): void {
    this.totalNum = count;
    // Needs totalNum from the line above, and also clears or sets the grey look left by the cell's
    // last use.
    this.setItemLeft(count);
    this.barHp.progress = 1;
    this.barEnergy.progress = 0;
    this.showBars(false);
    this.selectChange(false);
    this.performEff.active = false;
    this.leftCount.node.active = isSoldier;
    this.typeNode.active = !isSoldier;
    // Only a soldier's record has a sid, so this check tells the two kinds apart for the compiler
    // as well.
    if ("sid" in record) {
      const row = TableManager.Instance.getTable(TableConfig.INFO_CHARACTER, record.sid);
      this.imgHead.loadSpriteFrame(row?.head.replace("%d", "1"), UrlConfig.BATTLE_UI_ATALS_PATH);
      // A soldier missing from the table is shown with quality 1.
      showQuality(this.imgHeadBg, this.quaFrame, row?.quality ?? 1);
    } else {
      showGeneralHead(this.imgHead, record.gid);
      showQuality(this.imgHeadBg, this.quaFrame, record.quality);
      this.typeImg.loadSpriteFrame(Tools.getTroopsFightByType(classOf(record.gid)), UrlConfig.COMMON_ATLAS);
    }
  }

  setItemLeft(left: number): void {
    this.leftCount.text = `${left}/${this.totalNum}`;
    // With 2 of 5 left the text is "2/5" and the card stays in colour; at 0 it turns grey.
    this.setSpent(left <= 0);
  }

  onDropGeneral(): void {
    this.showBars(true);
  }

  onHpUpdate(hp: number, max: number): void {
    this.barHp.progress = hp / max;
  }

  onEnergyUpdate(energy: number, max: number): void {
    this.barEnergy.progress = energy / max;
  }

  /**
   * Greys the card and empties both bars but leaves them visible, so the card stays raised.
   */
  onGeneralDie(): void {
    this.setSpent(true);
    this.barHp.progress = this.barEnergy.progress = 0;
  }

  onGeneralPerformSkill(): void {
    playEffect(this.performEff);
  }

  selectChange(selected: boolean): void {
    this.imgSelect.active = selected;
  }

  /**
   * The list's own selection and direct calls of selectChange lead to the same mark.
   */
  override itemChoose(selected: boolean): void {
    this.selectChange(selected);
  }

  private setSpent(spent: boolean): void {
    this.imgHead.gray = this.imgHeadBg.gray = this.quaFrame.gray = spent;
  }

  private showBars(shown: boolean): void {
    // The effect moves with the content, so that it still lies over the raised card.
    this.content.y = this.performEff.y = shown ? RISE : 0;
    this.barHp.node.active = this.barEnergy.node.active = shown;
  }
}
