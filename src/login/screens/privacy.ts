import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { host } from "#host/host";

const AGREED_KEY = "user_private_check";

const link = (text: string, handler: string, param: string): string =>
  `<color=#2f7a3c><u><on click='${handler}' param='${param}'>${text}</on></u></color>`;

const QUESTION =
  `为保证您的个人隐私和安全，请仔细阅读并同意，您需要同意才能继续游玩本游戏${" ".repeat(13)}` +
  `${link("用户协议", "protocolClick", "protocol")} 和 ${link("隐私政策", "privateClick", "private")}。`;

/** Has the player agree to how data is used, once for each device; false when the player refuses. */
export function askForPrivacy(): Promise<boolean> {
  if (host().storage.get(AGREED_KEY)) return Promise.resolve(true);
  return new Promise((answer) => {
    void ViewManager.Instance.showView(ViewConfig.PRIVATE_CONFIRM_VIEW, {
      title: "用户协议和隐私政策",
      text: QUESTION,
      textHorizontal: "left",
      sureStr: "同意",
      cancelStr: "拒绝",
      btnCount: 2,
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => {
        host().storage.set(AGREED_KEY, "true");
        answer(true);
      },
      cancelFun: () => answer(false),
    });
  });
}
