import { setDot } from "#core/red_dots/red_dot_manager";
import { getInt64 } from "#core/text/number_text";
import { TEAM_SLOTS } from "../horse_const";
import { canLevel, slotDot } from "../horse_dots";
import { areHorsesOpen, gradeCost, horseMisc, kindQuality, kindRow } from "../horse_rules";
import type { HorseRecord } from "../schema";

/** Which horses the player has, in which team slots they stand and who is on patrol, with the dots of the team. */
export class HorseBagPto {
  /** The slot, 1 to 4, of each team horse. */
  static readonly formationMap = new Map<string, number>();
  /** The team horse of each kind. */
  static readonly formationTmpIdMap = new Map<number, string>();
  /** Who is on patrol. */
  static hookIds: string[] = [];
  /** Bag slots bought. */
  static extSize = 0;

  static readonly _horseMap = new Map<string, HorseRecord>();
  /** By class minus 1; an empty text where there is none. */
  private static _formationList?: string[];
  /** How many horses could be fed to each team horse. */
  private static readonly _fusionRedMap = new Map<string, number>();

  static readonly getHorseTmp = kindRow;
  static readonly getMisc = horseMisc;
  static readonly getGradeCost = gradeCost;

  static getHorseItem(hid: string): HorseRecord | undefined {
    return this._horseMap.get(hid);
  }
  /** In the order in which they first came. */
  static getHorseList(): HorseRecord[] {
    return [...this._horseMap.values()];
  }
  static getAllHorse(): HorseRecord[] {
    return this.getHorseList();
  }
  static getMaxLv(): number {
    return this.getMisc().maxLv;
  }
  /** The horses of the four slots; nothing until the server has sent them. */
  static getFormation(): readonly string[] | undefined {
    return this._formationList;
  }
  static setFormation(hids: string[]): void {
    this._formationList = hids;
    this.formationMap.clear();
    this.formationTmpIdMap.clear();
    for (const [i, hid] of hids.entries()) {
      const horse = this.getHorseItem(hid);
      if (hid) this.formationMap.set(hid, i + 1);
      if (horse) this.formationTmpIdMap.set(horse.tmpId, hid);
    }
  }
  /** The horse of a slot from 1 to 4; empty without one. */
  static getFormationHid(slot: number): string {
    return this._formationList?.[slot - 1] ?? "";
  }
  static isBagFulled(): boolean {
    return this._horseMap.size >= this.getMisc().initSlotCnt + this.extSize;
  }
  /** The horses that may be fed to this one. */
  static getFusionList(hid: string): HorseRecord[] {
    const kind = this.getHorseItem(hid)?.tmpId;
    const { maxQuaCanFree } = this.getMisc();
    return this.getBreakList(0).filter(
      (horse) => horse.tmpId === kind && horse.hid !== hid && horse.qua <= maxQuaCanFree && !this.hookIds.includes(horse.hid),
    );
  }
  /** The horses outside the team whose kind has this quality; 0 is every quality. */
  static getBreakList(quality: number): HorseRecord[] {
    return this.getHorseList().filter((horse) => !this.formationMap.has(horse.hid) && (!quality || kindQuality(horse) === quality));
  }
  /** The horses of a kind outside the team, the strongest first. */
  static getListByTmpId(tmpId: number): HorseRecord[] {
    return this.getBreakList(0)
      .filter((horse) => horse.tmpId === tmpId)
      .sort((a, b) => getInt64(b.force) - getInt64(a.force));
  }

  static get hasTeam(): boolean {
    return !!this._formationList && areHorsesOpen();
  }

  static checkHorseApplyRed(): void {
    if (!this.hasTeam) return;
    const hasNewKind = this.getHorseList().some(({ tmpId }) => !this.formationTmpIdMap.has(tmpId));
    for (const slot of TEAM_SLOTS) setDot(slotDot(slot, "apply"), !this.getFormationHid(slot) && hasNewKind);
  }

  static checkHorseLvRed(): void {
    for (const slot of TEAM_SLOTS) this.checkSingleHorseRed(slot - 1);
  }

  static checkSingleHorseRed(index: number): void {
    if (this.hasTeam) setDot(slotDot(index + 1, "lvup"), canLevel(this.getHorseItem(this.getFormationHid(index + 1))));
  }

  /** Counts the candidates anew, too. */
  static checkFusionRed(): void {
    this._fusionRedMap.clear();
    for (const hid of this.formationTmpIdMap.values()) this._fusionRedMap.set(hid, this.getFusionList(hid).length);
    if (!this.hasTeam) return;
    for (const slot of TEAM_SLOTS) {
      const horse = this.getHorseItem(this.getFormationHid(slot));
      setDot(slotDot(slot, "fusion"), !!horse && !!this._fusionRedMap.get(horse.hid) && horse.stars < this.getMisc().maxHorseStars);
    }
  }
}
