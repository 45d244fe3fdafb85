/** The item in which a team's score is counted. */
import { UrlConfig } from "#core/catalogues/url_config";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { ItemPto } from "#items/item_pto";
import { miscRow } from "./dungeon_rules";

export const teamScoreName = (): string => ItemPto.getTable(miscRow().teamScoreItemId)?.name ?? "";

export const teamScoreText = (score: number): string => `${teamScoreName()}： ${score}`;

export function showTeamScoreIcon(icon: SpriteExtends): void {
  const [frame, atlas] = UrlConfig.getItemSmallIconById(miscRow().teamScoreItemId);
  icon.loadSpriteFrame(frame, atlas);
}
