/*
 * Works out how a frame stands with a general and draws one cell of the frame list from it.
 * frameState joins the frame table, the general's stars and the worn frame; the cell and the
 * screen around it both use it, so they agree on what is locked or worn.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";
import { isUnlockedAt } from "./frame_rules";
import { GeneralFramePto } from "./general_frame_pto";
import type { GeneralHeadRow } from "./tables/general_head";

/** How a frame stands with a general. */
export function frameState(frameId: number, gid: string): { row?: GeneralHeadRow; unlocked: boolean; worn: boolean } {
  const row = GeneralPto.getGeneralHeadTabel(frameId);
  // A general who is not found counts as having 0 stars, so only frames without a star condition
  // are unlocked.
  const unlocked = !!row && isUnlockedAt(row, GeneralPto.getGeneralInfoById(gid)?.star ?? 0);
  // A worn frame must also be unlocked: frame 5 needs 10 stars, so at 9 it does not count as worn
  // even if the map still names it.
  return { row, unlocked, worn: unlocked && frameId === GeneralFramePto.getFrameIdByType(gid) };
}

/** A general's head in one of its frames. */
@component("GeneralStyleItem")
export class GeneralStyleItem extends ListItem {
  @BindView(SpriteExtends) spHeadBg!: SpriteExtends;
  @BindView(SpriteExtends) spHead!: SpriteExtends;
  @BindView(Sprite) Bar!: Sprite;
  @BindView() lock!: Node;
  @BindView(Label) desc!: Label;
  /** The name of a frame that is had: `desc` names the others. */
  @BindView(Label) lblName!: Label;
  @BindView() tick!: Node;

  /**
   * The frame must be in the table and the general must be owned; both lookups are used without a
   * check.
   */
  updateData(frameId: number, gid: string): void {
    const { row, unlocked, worn } = frameState(frameId, gid);
    this.spHeadBg.loadSpriteFrame(`${UrlConfig.GENERAL_HEAD_BG_PATH}/${row!.icon}`);
    showGeneralHead(this.spHead, GeneralPto.getGeneralInfoById(gid)!.gTmpId);
    this.Bar.gray = this.spHead.gray = this.lock.active = !unlocked;
    // Two labels share the description: one has the text and the other is empty, depending on the
    // lock.
    this.desc.text = unlocked ? "" : row!.desc;
    this.lblName.text = unlocked ? row!.desc : "";
    this.tick.active = worn;
  }
}
