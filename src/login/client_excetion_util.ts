import { escapeRichText } from "../engine/rich_text_markup";
import { app } from "../engine/app";
import { SureTipView } from "../core/sure_tip_view";
import { host } from "../host/host";
import { LoginHandler } from "./login_handler";

const NATIVE_EVENT = "native_exception_event";

/** Tells of errors that nobody has caught, and restarts the game. Nothing installs it; a build for testers may. */
export class ClientExcetionUtil {
  static init(): void {
    if (host().native) {
      host().native!.on(NATIVE_EVENT, this.handleErrorNative, this);
      return;
    }
    const page = globalThis as { onerror?: OnErrorEventHandler };
    const earlier = page.onerror;
    page.onerror = (...error: Parameters<OnErrorEventHandlerNonNull>) => {
      this.handleErrorBrowser(...error);
      return earlier?.call(globalThis as never, ...error) as unknown;
    };
  }

  static handleErrorBrowser(event: Event | string, source?: string, line?: number, column?: number, error?: Error): void {
    const message = typeof event === "string" ? event : (error?.message ?? "");
    this.handleException(message, `${source} (${line}, ${column})`, error?.stack ?? "");
  }

  static handleErrorNative(text: string): void {
    const { message, location, stack } = JSON.parse(text) as Record<"message" | "location" | "stack", string>;
    this.handleException(message, location, stack);
  }

  /** A page stops as it is, for whoever looks into it. An app asks the player, so its frames go on. */
  static handleException(message: string, location: string, stack: string): void {
    if (!host().native) {
      app.paused = true;
      return;
    }
    SureTipView.openSureTip({
      title: "游戏出错了",
      text: [message, location, stack].map(escapeRichText).concat("游戏将重启。").join("\n"),
      btnCount: 1,
      sureStr: "确定",
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => LoginHandler.ins.reloadGame(),
    });
  }
}
