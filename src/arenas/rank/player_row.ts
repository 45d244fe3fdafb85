import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { TouchEvent } from "#engine/input/touch";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { PlayerType } from "#player/cards/player_type";
import { Rank_Type } from "./rank_type";
import type { RankEntry } from "./schema";

export const isOwnEntry = ({ uid }: RankEntry): boolean => uid !== undefined && uid === BasicPto.playerInfo?.uid;

export function openPlayerCard({ uid }: Pick<RankEntry, "uid">): void {
  playClick();
  void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid, type: PlayerType.RANK });
}

/** The drill's score has a sign before it, no other has. */
export function showDrillIcon(img: SpriteExtends, kind: Rank_Type | 0): void {
  img.node.active = kind === Rank_Type.MANEUVER;
  if (img.node.active) img.loadSpriteFrame("btn_Practicing_challenge01", UrlConfig.PRACTICING);
}

/** Base of the cells that show a player in a `RankRow`: name and head, and a touch on the head opens the player's card. */
export abstract class PlayerRow extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblName!: Label;

  protected _data?: RankEntry;

  override onLoad(): void {
    super.onLoad();
    this.headImg.node.on(TouchEvent.END, this.onClickHead, this);
  }

  protected showPlayer(entry: RankEntry): void {
    this._data = entry;
    this.lblName.text = entry.name ?? "";
    this.headImg.loadHeadSpriteFrame(entry.avatar);
    this.imgFrame.loadAvatarFrame(entry.avaFrame || 0);
  }

  onClickHead(): void {
    if (this._data) openPlayerCard(this._data);
  }
}
