import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { CardType } from "../cards/schema";
import { YuekaPto } from "../cards/yueka_pto";
import { FUNDS } from "../funds/funds";
import { GiftGrowPto } from "../funds/gift_grow_pto";
import { FundType } from "../funds/schema";

/** A picture button of the purchase hub. */
export interface HubButton {
  image: string;
  unlock: string;
  toView: ViewEntry;
  param?: number;
}

const { ZXLB, CZLB, JRTQK, YK, YKZSK, IMPERIAL_SEAL, CZHKLB, JSCZLB, DJTCZLB, ZGTSLB, ZXCZLB } = UnLockConfig;

/** The red dot of a button, by its unlock code. */
export const HUB_DOTS: Readonly<Record<string, string>> = {
  [ZXLB]: RedDotConfig.ACTIVITY_ZXLB,
  [CZLB]: RedDotConfig.ACTIVITY_CZ,
  [YK]: RedDotConfig.ACTIVITY_MOUTH,
  [YKZSK]: RedDotConfig.ACTIVITY_FOREVER,
  [JSCZLB]: RedDotConfig.ACTIVITY_DEVELOP0,
  [DJTCZLB]: RedDotConfig.ACTIVITY_DEVELOP1,
  [ZGTSLB]: RedDotConfig.ACTIVITY_DEVELOP2,
  [ZXCZLB]: RedDotConfig.ACTIVITY_DEVELOP3,
  [CZHKLB]: RedDotConfig.ACTIVITY_FLJJ,
  [JRTQK]: RedDotConfig.ACTIVITY_FESTIVAL,
  [IMPERIAL_SEAL]: RedDotConfig.ACTIVITY_CGYX,
};

/** Does one of these buttons call the player? The marks of those that aren't listed can't be put out. */
export const isAnyRed = (buttons: readonly HubButton[]): boolean =>
  buttons.some(({ unlock }) => RedDotManager.Instance.isRedDot(HUB_DOTS[unlock]!));

/** Why a button can't be opened, if so. A fund that is bought is never locked. */
export function lockOf({ unlock, toView, param = 0 }: HubButton): string {
  return toView === ViewConfig.DEVELOP && GiftGrowPto.isBuy(param) ? "" : Tools.openLock(unlock) || "";
}

export function packButtons(): HubButton[] {
  const buttons: HubButton[] = [
    { image: "btn_activities_zxlb", unlock: ZXLB, toView: ViewConfig.GIFT_OPTIONAL },
    { image: "btn_activities_czlb", unlock: CZLB, toView: ViewConfig.CZ_GIFT, param: 1 },
    { image: "btn_activities_jrtq", unlock: JRTQK, toView: ViewConfig.MONTH_CARD, param: CardType.FESTIVAL },
    { image: "btn_activities_yk", unlock: YK, toView: ViewConfig.MONTH_CARD, param: CardType.MONTH },
    { image: "btn_activities_zsk", unlock: YKZSK, toView: ViewConfig.MONTH_CARD, param: CardType.FOREVER },
    { image: "btn_activities_yx", unlock: IMPERIAL_SEAL, toView: ViewConfig.BOX_EXP_UP },
  ];
  return buttons.filter((button) => (button.unlock === JRTQK ? YuekaPto.getMonthInfo(CardType.FESTIVAL) : !lockOf(button)));
}

export function fundButtons(): HubButton[] {
  const rebate: HubButton = { image: "btn_activities_fl", unlock: CZHKLB, toView: ViewConfig.GIFT_FEEDBACK };
  const funds = [FundType.FORGE, FundType.LEVEL, FundType.CAMPAIGN, FundType.DEFENCE]
    .filter((type) => GiftGrowPto.isGiftShow(type))
    .map((type): HubButton => ({
      image: GiftGrowPto.getEntranceImage(type),
      unlock: FUNDS[type].unlock,
      toView: ViewConfig.DEVELOP,
      param: type,
    }))
    // The forge's fund needs its unlock even when it is bought.
    .filter((button) => !(button.param === FundType.FORGE ? Tools.openLock(button.unlock) : lockOf(button)));
  return ClientConfig.isSupportPayment && !lockOf(rebate) ? [rebate, ...funds] : funds;
}
