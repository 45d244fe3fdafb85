import { ClientConfig } from "#core/settings/client_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SureTipView } from "#core/tips/sure_tip_view";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { openWebAddress } from "#host/address";
import { host } from "#host/host";
import type { PrivateDetailParams } from "#login/screens/private_detail_view";
import { SDK } from "#sdk/sdk";
import { CLUB_BUTTON, FuntionType, WxFunctionHandler } from "#sdk/wx_function_handler";

/** A button of the own card: opens a screen or does something itself. */
export interface ProfileButtonEntry {
  btnName: string;
  /** A frame of "ui/personal_info/atlas/personal_info". */
  btnImg: string;
  toView?: ViewEntry;
  params?: unknown;
  clickCallback?: () => void;
  /** The red dot that it shows. */
  red?: string;
}

/** The channels' apps have pages of their own for the agreements. */
function openAgreement(address: string | undefined, params: PrivateDetailParams): void {
  if (host().platform !== "android" && host().platform !== "ios")
    void ViewManager.Instance.showView(ViewConfig.PRIVATE_DETAIL_VIEW, params);
  else if (address) openWebAddress(address, (url) => SDK.openUrl(url));
}

/**
 * The platform opens the game's community only by its own button, which it draws over the game. So a dialog asks the
 * question and keeps the place free; it must not slide, or the two would not meet.
 */
function openGameCircle(): void {
  const dialog = ViewConfig.SURE_TIP;
  dialog.showEffect = 0;
  dialog.hideEffect = 0;
  const shown = ViewManager.Instance.showView(dialog, {
    title: "确认前往",
    text: "即将进入群雄逐鹿圈，是否前往？",
    btnCount: 0,
    showMask: true,
    closeFun: () => {
      WxFunctionHandler.excutWxFunction(FuntionType.HideClubButton);
      dialog.showEffect = 1;
      dialog.hideEffect = 1;
    },
  });
  shown.then(
    (node) => {
      const view = node?.getComponent(SureTipView);
      view?.hideSureBtn();
      view?.standAround(CLUB_BUTTON.y);
    },
    () => {},
  );
  WxFunctionHandler.excutWxFunction(FuntionType.ShowClubButton);
}

/** What the own card offers on this platform, in the order of the buttons. */
export function profileButtons(): ProfileButtonEntry[] {
  const list: ProfileButtonEntry[] = [{ btnName: "设置", btnImg: "icon_personal_set", toView: ViewConfig.SET_UP }];
  if (!ClientConfig.isVerify) list.push({ btnName: "礼包码", btnImg: "icon_personal_exchange", toView: ViewConfig.GIFT_EXCHANGE });
  if (ClientConfig.isShowPrivateBtn()) {
    list.push(
      {
        btnName: "隐私政策",
        btnImg: "icon_personal_privacy",
        clickCallback: () => openAgreement(ClientConfig.getChannelPrivateUrl(), { title: "隐私政策", type: "private" }),
      },
      {
        btnName: "用户协议",
        btnImg: "icon_personal_agreement",
        clickCallback: () => openAgreement(ClientConfig.getUserProtocolUrl(), { title: "用户协议", type: "protocol" }),
      },
    );
  }
  if (host().platform !== "wechat") return list;
  const { WMG_MINI_PROGERESS_GUIDE, WMG_DESKTOP_GUIDE, WMG_DIALY_SHARE } = RedDotConfig;
  const { WECHAT_SHORTCUT, WECHAT_SHARE, WECHAT_SUBSCRIPT_SETUP } = ViewConfig;
  list.push(
    { btnName: "游戏圈", btnImg: "icon_personal_game", clickCallback: openGameCircle },
    {
      btnName: "添加小程序",
      btnImg: "icon_personal_MiniProgram",
      toView: WECHAT_SHORTCUT,
      params: { type: 1 },
      red: WMG_MINI_PROGERESS_GUIDE,
    },
    { btnName: "添加桌面", btnImg: "icon_personal_add", toView: WECHAT_SHORTCUT, params: { type: 2 }, red: WMG_DESKTOP_GUIDE },
    { btnName: "分享", btnImg: "icon_personal_share", toView: WECHAT_SHARE, red: WMG_DIALY_SHARE },
    { btnName: "客服", btnImg: "icon_personal_service", clickCallback: () => SDK.openCustomerService() },
  );
  if (!Tools.openLock(UnLockConfig.DYSZ))
    list.push({ btnName: "消息订阅", btnImg: "icon_personal_remind", toView: WECHAT_SUBSCRIPT_SETUP });
  return list;
}
