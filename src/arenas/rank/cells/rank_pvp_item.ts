import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ItemId } from "#items/item_const";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player by the merit won in sieges. */
@component("RankPvpItem")
export class RankPvpItem extends OwnRankCell {
  @BindView(Label) lblScore!: Label;
  @BindView(SpriteExtends) img!: SpriteExtends;

  protected override showValue({ score = 0 }: RankEntry): void {
    this.lblScore.text = `${score}`;
    this.img.node.active = true;
    this.img.loadSpriteFrame(UrlConfig.getItemIconById(ItemId.zhangong));
  }
}
