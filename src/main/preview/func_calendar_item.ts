import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import type { Prediction } from "../schema";
import { SysOpenPto } from "./sys_open_pto";

/** A day of the calendar. */
export interface CalendarDate {
  /** 0 is Sunday. */
  week: number;
  /** 0 is January. */
  month: number;
  date: number;
  /** The server's number of the day. */
  day: number;
}

/** A date above the calendar; the first one is today. */
@component("FuncCalendarDateItem")
export class FuncCalendarDateItem extends ListItem {
  @BindView() imgCur!: Node;
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(Label) lblWeek!: Label;
  @BindView(Label) lblDate!: Label;

  updateData({ week, month, date }: CalendarDate, index: number): void {
    this.lblWeek.text = Tools.getWeek(week) ?? "";
    this.lblDate.text = `${month + 1}月${date}日`;
    this.imgCur.active = index === 0;
    this.imgBg.loadSpriteFrame(index === 0 ? "bg_function_05" : "bg_function_04", UrlConfig.FUNC_ATLAS);
  }
}

/** Frames of the bars by type: within the days shown, and beyond them. */
const frames: Record<number, [within: string, beyond: string]> = {
  1: ["frame_function_03", "frame_function_01"],
  2: ["frame_function_04", "frame_function_02"],
};

/** The bar of one run of an event, as long as the days that are left of it. */
@component("FuncCalendarItem")
export class FuncCalendarItem extends BaseComponent {
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  /** Where it takes place, behind its name. */
  @BindView(SpriteExtends) imgPlace!: SpriteExtends;
  @BindView(SpriteExtends) iconFunc!: SpriteExtends;

  updateData({ id, startDay, endDay }: Prediction, type: number, dayWidth: number, gap: number, beyond: boolean): void {
    this.imgBg.loadSpriteFrame(frames[type]?.[beyond ? 1 : 0], UrlConfig.FUNC_ATLAS);
    const days = endDay - Math.max(startDay, SysOpenPto.curDay) + 1;
    this.imgBg.node.width = days * dayWidth + (days - 1) * gap;
    this.imgPlace.loadSpriteFrame(`place_${id}`, UrlConfig.FUNC_ATLAS);
    this.iconFunc.loadSpriteFrame(TableManager.Instance.getTable(TableConfig.INFO_PREDICTION, id)?.icon, UrlConfig.ARRAY_ATLAS);
  }
}
