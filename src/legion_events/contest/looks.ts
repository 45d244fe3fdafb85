import { SpriteExtends } from "#core/resources/sprite_extends";
import { getInt64 } from "#core/text/number_text";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LegionBattlePto } from "../legion_battle_pto";
import { isFightState } from "./phases";
import type { LegionBattleLegionEntry, LegionBattleMemberEntry } from "./schema";

/** How far from the middle the cards of two legions stand. */
const CARD_X = 172;

/** Nobody stands against the legion, which wins the round without a fight. */
export const isBye = ({ lid, hostId }: LegionBattleLegionEntry): boolean => lid === "" && hostId === 0;

export const hasOpponent = (): boolean => !!LegionBattlePto.enemyLegion && !isBye(LegionBattlePto.enemyLegion);

/** The legion is fighting a real opponent. */
export const isUnderway = (): boolean => isFightState(LegionBattlePto.seasonInfo?.state) && hasOpponent();

/** "1/2" */
export const attacksText = (member: LegionBattleMemberEntry): string =>
  `${LegionBattlePto.attacksLeft(member)}/${LegionBattlePto.legionBattleMisc.atkCnt}`;

export function strongestFirst(members: LegionBattleMemberEntry[]): LegionBattleMemberEntry[] {
  const force = ({ uid }: LegionBattleMemberEntry): number => getInt64(LegionBattlePto.getPlayerByUid(uid)!.force);
  return members.sort((a, b) => force(b) - force(a));
}

export interface Face {
  avatar: string;
  avaFrame: number | string;
  name: string;
}

/** Somebody of whom the server has said nothing. */
const UNKNOWN: Face = { avatar: "0", avaFrame: 0, name: "" };

/** Draws head, frame and name; a cell that binds them passes itself. */
export function showFace(parts: { imgAvatar: SpriteExtends; imgFrame: SpriteExtends; lblName: Label }, face = UNKNOWN): void {
  parts.imgAvatar.loadHeadSpriteFrame(face.avatar);
  parts.imgFrame.loadAvatarFrame(Number(face.avaFrame) || 0);
  parts.lblName.text = face.name;
}

/** The own card alone in the middle, or at the left of the opponent's. */
export function placeCards(own: Node, mark: Node, enemy: Node, paired: boolean): void {
  mark.active = enemy.active = paired;
  own.x = paired ? -CARD_X : 0;
  enemy.x = CARD_X;
}
