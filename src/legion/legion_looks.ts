import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { PlayerType } from "#player/cards/player_type";
import type { LegionSummary } from "./schema";

export const levelRow = (lv: number) => TableManager.Instance.getTable(TableConfig.INFO_LEGION_LV, lv);

type Sized = Pick<LegionSummary, "lv" | "totalMember">;

export const capacityOf = ({ lv, totalMember }: Sized): number => levelRow(lv)?.memberAmount ?? totalMember;

/** "17/20" */
export const countText = (legion: Sized): string => `${legion.totalMember}/${capacityOf(legion)}`;

export const showEmblem = (image: SpriteExtends, icon: string): void => image.loadSpriteFrame(UrlConfig.getLegionIcon(icon));

export function openCard(uid: number): void {
  playClick();
  void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid, type: PlayerType.RANK });
}

/** An arrow that has nowhere to go is grey. */
export function setLive(button: Button, live: boolean): void {
  button.interactable = live;
  button.gray = !live;
}
