import type { ViewEntry } from "#core/catalogues/view_config";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { periodText } from "./period_text";

export interface ServerPreviewParams {
  serverNames: readonly string[];
  /** Server seconds; without a start no period is shown. */
  startTime?: number;
  endTime?: number;
}

/** The servers that take part in an event, and its period; the dungeon and the legion events open it. */
@component("ServerPreviewView")
export class ServerPreviewView extends FramedView {
  @BindView(List) list!: List;
  @BindView(Label) lblTime!: Label;

  override initView(viewInfo: ViewEntry, params?: ServerPreviewParams): void {
    super.initView(viewInfo, params);
    const { serverNames = [], startTime, endTime = 0 } = params ?? {};
    this.list.onRender = (cell, index) => (cell.find("lblName")!.getComponent(Label)!.text = serverNames[index]!);
    this.list.count = serverNames.length;
    this.lblTime.text = startTime ? periodText(startTime, endTime) : "";
  }
}
