import { escapeRichText } from "#engine/text/rich_text_markup";
import { app } from "#engine/scene/app";
import { parseObject } from "#core/data/json";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { host } from "#host/host";
import { LoginHandler } from "../flow/login_handler";

const NATIVE_EVENT = "native_exception_event";
/** Characters that the dialog has room for; its button must stay on the screen. */
const ROOM = { message: 100, location: 60, frame: 60 };
const MOST_FRAMES = 4;

const inBrowser = (): boolean => ["desktop", "mobile"].includes(host().platform);

/** A text as one line of rich text of at most so many characters. */
function line(text: string, most: number): string {
  const letters = [...text.replace(/\s+/g, " ").trim()];
  return escapeRichText(letters.length > most ? `${letters.slice(0, most - 1).join("")}…` : letters.join(""));
}

/** Tells of errors that nobody has caught, and restarts the game. Nothing installs it; a build for testers may. */
export class ClientExcetionUtil {
  /** The first error is the cause; what follows from it must not take its place in the dialog. */
  private static told = false;

  static init(): void {
    host().native?.on(NATIVE_EVENT, this.handleErrorNative, this);
    if (!inBrowser()) return;
    const page = globalThis as { onerror?: OnErrorEventHandler };
    const earlier = page.onerror;
    page.onerror = (...error: Parameters<OnErrorEventHandlerNonNull>) => {
      this.handleErrorBrowser(...error);
      return earlier?.call(globalThis as never, ...error) as unknown;
    };
  }

  static handleErrorBrowser(event: Event | string, source?: string, row?: number, column?: number, error?: Error): void {
    const message = typeof event === "string" ? event : (error?.message ?? "");
    this.handleException(message, `${source} (${row}, ${column})`, error?.stack ?? "");
  }

  /** A report that is no JSON object is shown as it came. */
  static handleErrorNative(text: string): void {
    const { message, location, stack } = parseObject<Record<string, unknown>>(text) ?? { message: text };
    this.handleException(String(message ?? ""), String(location ?? ""), String(stack ?? ""));
  }

  /** A page stops as it is, for whoever looks into it. Elsewhere the player is asked, so the frames go on. */
  static handleException(message: string, location: string, stack: string): void {
    if (inBrowser()) {
      app.paused = true;
      return;
    }
    if (this.told) return;
    this.told = true;
    const frames = stack.split("\n", MOST_FRAMES).map((frame) => line(frame, ROOM.frame));
    const details = [line(location, ROOM.location), ...frames].filter(Boolean).map((detail) => `<size=20>${detail}</size>`);
    // A guide would lie above the dialog.
    EventManager.Instance.emit(EventConfig.GUIDE_CANCEL);
    SureTipView.openSureTip({
      title: "游戏出错了",
      text: [line(message, ROOM.message), ...details, "游戏将重启。"].join("\n"),
      textHorizontal: "left",
      btnCount: 1,
      sureStr: "确定",
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => LoginHandler.ins.reloadGame(),
      closeFun: () => (this.told = false),
    });
  }
}
