import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { YuekaPto } from "#shop/cards/yueka_pto";

/** The trial of the named generals. */
export class TrialMingjiangPto {
  /** The level to fight next. */
  static curLevel = 1;
  /** Quick fights of today. */
  static curMopUpCnt = 0;

  /** The most quick fights of a day. */
  static getMaxSwap(): number {
    const misc = TableManager.Instance.getTable(TableConfig.INFO_TRIAL_MINGJIANG_MISC, 1);
    if (!misc) return 0;
    const most = Math.max(0, ...Object.keys(misc.mopUpCostMap).map(Number));
    return YuekaPto.isOpenMonth ? most : Math.min(most, misc.maxNormalMopCnt);
  }
}
