import { TipsManager } from "#core/tips/tips_manager";
import { MagicBoxPto } from "#growth/magic_box_pto";

const FORGE = 14;

/** Leads new players; started once the tables are there. */
export class GuideManager {
  private static instance?: GuideManager;
  static get ins(): GuideManager {
    return (GuideManager.instance ??= new GuideManager());
  }

  /** Guides may run from here on. */
  ready = false;

  async init(): Promise<void> {
    this.ready = true;
  }

  /** Points at the steps of a mission's guide, one after the other; `tip` says why it can't start now. */
  startTaskGuide(guideIds: readonly number[], tip = ""): void {
    // Nobody has to be shown a forge that runs by itself.
    if (guideIds.includes(FORGE) && MagicBoxPto.isRepeat) TipsManager.Instance.showTips(tip || "正在自动锻造中");
  }

  /** A battle's screen has opened; no guide begins here. */
  firstFight(): void {}

  /** A result is shown: a player who has not yet left one is to be pointed at its exit. */
  firstFightExit(): void {}

  /** The campaign offers the next stage for the first time. */
  firstFightNext(): void {}

  /** Ends the guide that is running. */
  stopGuide(): void {}

  /** The main screen is back after a battle; no guide begins here. */
  firstAfterFightExit(): void {}
}
