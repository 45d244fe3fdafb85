/*
 * Draws one member of a bond, be it a general, a horse, a treasure or a tactic, and opens its
 * description when tapped. updateData remembers the kind and id, asks BondPto for the level and
 * picks the pictures from the tables of that kind. The tap handler works from the remembered pair
 * and reads the level anew.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ZhanfaPto } from "#growth/tactics/zhanfa_pto";
import { HorsePto } from "#horses/horse_pto";
import { drawStars } from "#items/icons/star_row";
import { BasicPto } from "#player/basic_pto";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import { GeneralDescView } from "../detail/general_desc_view";
import { CollectType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";
import { BondPto } from "./bond_pto";

/** One member of a bond. */
@component("CollectItem")
export class CollectItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView() starNode!: Node;
  @BindView() starNodeBg!: Node;
  @BindView(Label) lvLabel!: Label;
  /** Marks a member that has not been collected. */
  @BindView() isHave!: Node;
  @BindView(Button) btnClick!: Button;

  private kind = CollectType.General;
  private memberId = 0;

  /**
   * Each marker is set whether it applies or not, so that a cell used again for another member
   * keeps nothing of the one before.
   */
  updateData(kind: CollectType, id: number): void {
    this.kind = kind;
    this.memberId = id;
    const level = BondPto.getItemLv(kind, id);
    // getItemLock is true for a collected member, hence the negation. It is asked separately
    // because level 0 alone does not say that a member is missing.
    this.isHave.active = !BondPto.getItemLock(kind, id);
    // Only generals show stars, and only from the first star on; a collected general with none
    // shows neither stars nor the strip behind them.
    this.starNode.active = this.starNodeBg.active = kind === CollectType.General && level > 0;
    this.lvLabel.node.active = kind === CollectType.Treasure || kind === CollectType.War;
    // A treasure at 3 reads "3阶", a tactic at 3 just "3", and level 0 leaves the label empty.
    this.lvLabel.text = level ? `${level}${kind === CollectType.Treasure ? "阶" : ""}` : "";
    if (kind === CollectType.General) {
      showGeneralHead(this.generalImg, id);
      // A general without a table row gets the background of quality 0.
      this.bg.loadSpriteFrame(Tools.getAtlasGenBg(GeneralPto.getGenTable(id)?.quality ?? 0), UrlConfig.QUALITY_ATLAS);
      drawStars(this.starNode, level);
    } else if (kind === CollectType.Horse) {
      const row = HorsePto.getHorseTmp(id);
      if (row) this.showThing(UrlConfig.getItemIconById(row.itemId), row.quality);
    } else if (kind === CollectType.Treasure) {
      const row = TreasureMainPto.getTable(id);
      if (row) this.showThing(UrlConfig.getTreasureIcon(row.icon), row.quality);
    } else {
      this.generalImg.loadSpriteFrame(ZhanfaPto.getZhanfaTable(id)?.icon, UrlConfig.ZHANFA_ATLAS);
      this.bg.loadSpriteFrame("");
    }
  }

  /**
   * Shared by horses and treasures, which both have a picture of their own and a rim by quality.
   * getQualityFrame returns the arguments for loadSpriteFrame, so they are spread.
   */
  private showThing(picture: string, quality: number): void {
    this.generalImg.loadSpriteFrame(picture);
    this.bg.loadSpriteFrame(...UrlConfig.getQualityFrame(quality));
  }

  override onClickHandler(_button: Button): void {
    playClick();
    const { kind, memberId: id, node } = this;
    // Read at the tap, so a member that has risen since it was drawn opens with its present level.
    const level = BondPto.getItemLv(kind, id);
    const views = ViewManager.Instance;
    // The last argument is the player's grade for a collected general and 1 for a missing one, so
    // both can be looked at.
    if (kind === CollectType.General)
      GeneralDescView.lookAt(node, id, level, BondPto.getItemLock(kind, id) ? BasicPto.playerInfo!.grade : 1);
    else if (kind === CollectType.Horse) void views.showView(ViewConfig.HORSE_DESC, { hid: id, itemId: null, star: level, lv: 1 });
    else {
      // The item tip needs an item id: a tactic gives that of its fragments, while a treasure's
      // own id serves as one.
      const itemId = kind === CollectType.War ? ZhanfaPto.getZhanfaTable(id)?.fragItemId : id;
      void views.showView(ViewConfig.ITEM_COMMON_TIPS, {
        id: itemId,
        counts: 1,
        pos: node.worldPosition,
        itemH: node.height * node.scaleY,
      });
    }
  }
}
