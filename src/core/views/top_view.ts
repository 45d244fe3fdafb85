import type { Node } from "#engine/scene/node";
import { host } from "#host/host";
import { BaseView } from "./base_view";
import { GameConst } from "../settings/game_const";
import { ViewConfig, type ViewEntry } from "../catalogues/view_config";
import type { ViewLayers } from "./view_layers";

/** The kind of guide that only points and leaves the screen free. */
const POINTING_GUIDE = 1;

/** What lies on top of what: the questions that features ask before they open something by themselves. */
export class TopView {
  constructor(private readonly layers: ViewLayers) {}

  /** The newest dialog that isn't closing, else the full-screen view. */
  get any(): BaseView | null {
    const dialogs = this.layers.dialog.children.map((node) => node.getComponent(BaseView));
    return dialogs.findLast((view) => view && !view.viewInfo?.closing) ?? this.content;
  }

  get content(): BaseView | null {
    return this.layers.content.children.at(-1)?.getComponent(BaseView) ?? null;
  }

  /** Is the view shown with nothing above it but tips? */
  is(entry: ViewEntry): boolean {
    const { canvas, tips, force } = this.layers;
    const own = this.layers.of(entry.layer);
    for (const layer of canvas.children.toReversed()) {
      if (layer === tips || layer === force) continue;
      for (const node of layer.children.toReversed()) {
        if (layer === own && node.getComponent(BaseView)?.viewInfo?.viewName === entry.viewName) return node.active;
        if (covers(node)) return false;
      }
      if (layer === own) return false;
    }
    return false;
  }

  /** May the comparison of a new item open by itself now? */
  get allowsComparison(): boolean {
    if (GameConst.IS_IN_BATTLE || GameConst.IS_HOT_UPATE) return false;
    if (GameConst.SYS_GUIDE_BAN_OPENVS) {
      const trace = `指引阶段自动开箱打开界面_${GameConst.SYS_GUIDE_BAN_OPENVS}`;
      console.log("-------canShowVsView---", trace);
      host().storage.set(`guide_${host().storage.get("user_account_name") ?? ""}`, trace);
      return false;
    }
    const gain = ViewConfig.ITEM_GET_VIEW.viewName;
    const free = this.layers.dialog.children.every(
      (node) => node.name === "touchMask" || node.getComponent(BaseView)?.viewInfo?.viewName === gain,
    );
    return free && this.content?.viewInfo === ViewConfig.MAIN;
  }
}

/** The mask and the finger of a guide that only points don't count. */
function covers(node: Node): boolean {
  if (!node.active || node.name === "touchMask") return false;
  if (node.name !== "guide_finger_view") return true;
  const finger = node.getComponent("GuideFingerView") as { guideType?: number } | null;
  return finger?.guideType !== POINTING_GUIDE;
}
