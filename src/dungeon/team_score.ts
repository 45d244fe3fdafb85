/** The item in which a team's score is counted. */
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { ItemPto } from "#items/item_pto";
import { miscRow } from "./dungeon_rules";

export const teamScoreName = (): string => ItemPto.getTable(miscRow().teamScoreItemId)?.name ?? "";

export const teamScoreText = (score: number): string => `${teamScoreName()}： ${score}`;

export function showTeamScoreIcon(icon: SpriteExtends): void {
  icon.loadSmallIcon(miscRow().teamScoreItemId);
}
