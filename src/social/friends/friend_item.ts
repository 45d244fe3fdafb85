import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { PersonCell } from "./person_cell";
import type { FriendRecord } from "./schema";

/** A friend's place, without buttons; the first three have a flag. */
@component("FriendItem")
export class FriendItem extends PersonCell<FriendRecord> {
  @BindView(SpriteExtends) rankBg0!: SpriteExtends;
  @BindView() rankBg1!: Node;
  @BindView(Label) lblRank!: Label;

  updateDate(friend: FriendRecord, rank: number): void {
    this.showPerson(friend);
    this.lblRank.text = `${rank}`;
    this.rankBg1.active = rank > 3;
    this.rankBg0.node.active = rank <= 3;
    if (rank <= 3) this.rankBg0.loadSpriteFrame(`img_qxzb_flag0${rank}`, UrlConfig.COPY_ATLAS);
  }
}
