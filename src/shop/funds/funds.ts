import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { FundType } from "./schema";

const Dot = RedDotConfig;

/** What opens each fund, its dots for a reward and for the first look, and the key that reports that look. */
export const FUNDS = {
  [FundType.LEVEL]: {
    unlock: UnLockConfig.JSCZLB,
    claimDot: Dot.ACTIVITY_DEVELOP0_GET,
    tipDot: Dot.ACTIVITY_DEVELOP0_TIP,
    tip: CommonTipsConfig.JS_RED,
  },
  [FundType.FORGE]: {
    unlock: UnLockConfig.DJTCZLB,
    claimDot: Dot.ACTIVITY_DEVELOP1_GET,
    tipDot: Dot.ACTIVITY_DEVELOP1_TIP,
    tip: CommonTipsConfig.DJT_RED,
  },
  [FundType.DEFENCE]: {
    unlock: UnLockConfig.ZGTSLB,
    claimDot: Dot.ACTIVITY_DEVELOP2_GET,
    tipDot: Dot.ACTIVITY_DEVELOP2_TIP,
    tip: CommonTipsConfig.ZG_RED,
  },
  [FundType.CAMPAIGN]: {
    unlock: UnLockConfig.ZXCZLB,
    claimDot: Dot.ACTIVITY_DEVELOP3_GET,
    tipDot: Dot.ACTIVITY_DEVELOP3_TIP,
    tip: CommonTipsConfig.ZX_RED,
  },
} as const;
