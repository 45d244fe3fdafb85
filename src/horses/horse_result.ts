import { WindowCommonBg } from "#core/menus/window_common_bg";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Label } from "#engine/text/label";
import { showHorseName } from "./horse_look";
import type { HorseRecord } from "./schema";
import { HorseRender } from "./widgets/horse_render";

/** A horse before and after a change. */
export interface HorseChange {
  pre: HorseRecord;
  now: HorseRecord;
}

/** Base of the windows that tell how a horse has grown. */
export class HorseResult extends BaseView {
  @BindView(WindowCommonBg) bg!: WindowCommonBg;
  @BindView(HorseRender) horseItem!: HorseRender;
  @BindView(Label) lblName!: Label;

  protected showHead(title: string, horse: HorseRecord): void {
    this.bg.setTitleImg(title);
    this.horseItem.updateData(horse);
    showHorseName(this.lblName, horse, "");
  }
}
