import { GeneralFightType } from "#core/data/tool_const";
import { AttackType } from "../battle_const";
import type { TilePair } from "../grid";

const { SHIELD, SWORD, BOW, FAN } = GeneralFightType;

/** The soldiers' place in the order of a formation; the generals' are their classes. */
export const SOLDIER_SLOT = -1;

const FIRST_COLUMN = 15;
const LAST_COLUMN = 6;

/** Where an army stands that is dropped at once: soldiers who fight from near in front, others behind the generals. */
export class Formation {
  private readonly melee: boolean;

  constructor(atkType: AttackType = AttackType.Near) {
    this.melee = atkType === AttackType.Near;
  }

  getSortArr(): number[] {
    return this.melee ? [SOLDIER_SLOT, SHIELD, SWORD, BOW, FAN] : [SHIELD, SWORD, BOW, FAN, SOLDIER_SLOT];
  }

  getGeneralDropPos(fightType: number): TilePair {
    const front = this.melee ? 5 : 8;
    return [fightType === SHIELD || fightType === BOW ? 8 : 13, fightType === SHIELD || fightType === SWORD ? front : front - 4];
  }

  /** The place after so many that were handed out. */
  getSoldierDropPos(count: number): TilePair {
    return [Math.max(LAST_COLUMN, FIRST_COLUMN - count), this.melee ? 8 : 1];
  }
}
