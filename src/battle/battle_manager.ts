import { BATTLE_BUNDLE, BUILDING_BUNDLE, ResLoader } from "#core/resources/res_loader";
import type { BattleType } from "./battle_const";
import type { ExitFightOpenView } from "./battle_modes";

/** Runs battles; started when the main screen has shown for the first time. */
export class BattleManager {
  private static instance?: BattleManager;
  static get Instance(): BattleManager {
    return (BattleManager.instance ??= new BattleManager());
  }

  private battleType?: BattleType;
  /** What the main screen opens when it shows again: screens one after the other, or a row of the jump table. */
  exitFightOpenViews: ExitFightOpenView[] = [];
  goId = 0;
  /** The number of the frame that was played last. */
  battleFrame = 0;

  /** The kind of the current or the last battle. */
  getBattleType(): BattleType | undefined {
    return this.battleType;
  }

  /** Prepares what battles show; nobody waits for it. */
  init(): void {
    for (const bundle of [BATTLE_BUNDLE, BUILDING_BUNDLE]) ResLoader.preLoadDir(bundle, "/", null);
  }
}
