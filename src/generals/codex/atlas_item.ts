/*
 * Draws one general of the codex and answers a tap on it. updateData combines three sources: the
 * template's table row for name and looks, the player's own general for the stars, and CardPto for
 * honor not yet claimed. What it shows then steers the tap, because a visible addNode means
 * claiming and a hidden one means opening the details.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { drawStars } from "#items/icons/star_row";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { GeneralDescView } from "../detail/general_desc_view";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";
import { CardPto } from "./card_pto";
import { tintOf } from "./codex_look";

/** A general in the codex; a tap claims the honor that waits, or else shows the details. */
@component("AtlasItem")
export class AtlasItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(Label) generalName!: Label;
  @BindView() starNode!: Node;
  @BindView() addNode!: Node;
  @BindView(Label) addLabel!: Label;
  @BindView(Button) btnClick!: Button;

  /** The template; guides find the cell by it. */
  _gid = 0;

  /**
   * The template must exist in the table of generals, as the row is used unchecked.
   */
  updateData(gTmpId: number): void {
    this._gid = gTmpId;
    const { name, fightType, quality } = GeneralPto.getGenTable(gTmpId)!;
    // Undefined when the player does not have this general; the head is then darkened and no star
    // is lit.
    const owned = GeneralPto.getGeneralInfoByTmpId(gTmpId);
    const pending = CardPto.getPendingHonor(gTmpId);
    this.generalName.text = name;
    showGeneralHead(this.generalImg, gTmpId);
    this.generalImg.color = tintOf(!!owned);
    this.typeImg.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    this.bg.loadSpriteFrame(Tools.getAtlasGenBg(quality), UrlConfig.QUALITY_ATLAS);
    drawStars(this.starNode, owned?.star ?? 0, true);
    this.addNode.active = pending > 0;
    this.addLabel.text = `+${pending}`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    // The tap goes by what the cell displays, not by a new calculation, so addNode must be kept up
    // to date by updateData. A general that is not owned opens with 0 stars.
    if (!this.addNode.active)
      return GeneralDescView.lookAt(
        this.node,
        this._gid,
        GeneralPto.getGeneralInfoByTmpId(this._gid)?.star ?? 0,
        BasicPto.playerInfo!.grade,
      );
    awaitAnswer(button, "rpc_client_card_general_update");
    // The request names no general: one tap claims the waiting honor of the whole codex, not just
    // that of this cell.
    CardPto.rpc_server_card_general_update();
  }
}
