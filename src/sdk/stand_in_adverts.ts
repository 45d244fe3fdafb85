import { consoleCommands } from "#core/settings/console_commands";
import { GlobalSchedule } from "#core/time/global_schedule";
import { Graphics } from "#engine/drawing/graphics";
import { BlockInput } from "#engine/input/block_input";
import { Button, ButtonEvent } from "#engine/input/button";
import { Widget } from "#engine/layout/widget";
import { app } from "#engine/scene/app";
import { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { AdCallback, StandInAds } from "./sdk_imp";

const SECONDS = 5;
/** One that fails does so on the way. */
const SECONDS_TO_FAILURE = 2;

/**
 * Adverts for whoever develops the game: a plain screen for a few seconds. The debug console's "/adverts fail" and
 * "/adverts none" let the next ones fail or be missing, as happens with real ones.
 */
export class StandInAdverts implements StandInAds {
  private next = "play";

  constructor() {
    const list = { 广告正常播放: "play", 广告播放失败: "fail", 没有广告可播: "none" };
    consoleCommands.set("adverts", { list, run: (next) => void (this.next = next) });
  }

  initAd(): void {}
  preloadAds(): void {}

  placementOf(id: number): string {
    return `stand-in-${id}`;
  }

  showAd(_placement: string, callback: AdCallback): void {
    const { next } = this;
    if (next === "none") return callback(false, false, new Error("暂时没有广告，请稍后再试"));
    const end = (...result: Parameters<AdCallback>): void => {
      GlobalSchedule.Instance.unschedule(tick);
      screen.destroy();
      callback(...result);
    };
    let left = SECONDS;
    const tick = (): void => {
      left--;
      if (next === "fail" && left <= SECONDS - SECONDS_TO_FAILURE) end(false, false, new Error("广告播放失败"));
      else if (left <= 0) end(true, true);
      else countdown.text = countdownText(left);
    };
    const { screen, countdown, close } = makeScreen();
    countdown.text = countdownText(left);
    close.on(ButtonEvent.CLICK, () => end(true, false));
    GlobalSchedule.Instance.schedule(tick, 1);
  }
}

const countdownText = (left: number): string => `${left}秒后获得奖励`;

/** Above all that the game shows, as the advert of a platform. */
function makeScreen(): { screen: Node; countdown: Label; close: Node } {
  const screen = app.root.addChild(new Node("advert"));
  screen.persistent = true;
  Object.assign(screen.addComponent(Widget), { top: 0, bottom: 0, left: 0, right: 0 });
  screen.addComponent(BlockInput);
  screen.addComponent(Graphics).rect(-2000, -2000, 4000, 4000).fill("#1c120e");
  write(screen, { text: "广告", font: "title", size: 120, color: "#cdb38a" }).node.y = 100;
  const countdown = write(screen, { size: 36, color: "#ffe9c0" });
  countdown.node.y = -40;

  const close = screen.addChild(new Node("btnBreakOff"));
  close.setSize(240, 84);
  Object.assign(close.addComponent(Widget), { bottom: 200, centerX: 0 });
  close.addComponent(Graphics).rect(-120, -42, 240, 84, 42).stroke("#cdb38a", 3);
  close.addComponent(Button);
  write(close, { text: "关闭广告", size: 30, color: "#ffe9c0" });
  return { screen, countdown, close };
}

function write(parent: Node, look: Partial<Label>): Label {
  return Object.assign(parent.addChild(new Node("label")).addComponent(Label), look);
}
