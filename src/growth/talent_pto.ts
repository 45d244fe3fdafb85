import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { provideFacts } from "#core/data/facts";

/** The tabs of the talent screen. */
export enum TalentPage {
  TALENT = 0,
  WAR = 1,
  DRAW = 2,
}

/** How far the player has come with talents. */
export interface WarTalentInfo {
  /** The layer reached, from 1. */
  grade: number;
  /** All comprehensions so far. */
  totalDrawCnt?: number;
}

/** The player's talents. */
export class TalentPto {
  private static _isRepeat = false;
  /** Comprehension by itself has met its aim and waits. */
  static isEought = false;
  /** Nothing until the first message of the server. */
  static warTalentInfo?: WarTalentInfo;

  /** Comprehension goes on by itself. */
  static get isRepeat(): boolean {
    return this._isRepeat;
  }
  static set isRepeat(on: boolean) {
    this._isRepeat = on;
    EventManager.Instance.emit(EventConfig.TALENT_AUTO_UPDATE);
  }

  /** The first result that waits for the player; there are none yet. */
  static getDrawTalentId(): { id: string } | null {
    return null;
  }

  /** Shows whether this item, or any, lets the player go on. */
  static setBoxCnt(_itemId?: number): void {}
}

provideFacts({ talentLayer: () => TalentPto.warTalentInfo?.grade ?? 0 });
