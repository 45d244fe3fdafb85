import type { Component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { playBtnEft, removeBtnEft } from "../widgets/button_glow";
import * as maps from "./map_tools";
import * as numbers from "../text/number_text";
import { qualityTools } from "./quality_tools";
import { ServerClock } from "../time/server_clock";
import * as times from "../time/time_texts";
import { facts } from "./facts";
import { TableConfig } from "./table_config";
import { TableManager } from "./table_manager";

/** The empty text when the feature is open, otherwise what the player still needs, to be shown as a toast. */
function openLock(code: string): string {
  const row = TableManager.Instance.getTable(TableConfig.INFO_LOCK_LV, code);
  if (!row) return "";
  const { unlockCondition: level, unlockMission: mission, unlockWorldDay: day } = row;
  const missing = (mission ?? 0) - facts.mainMission();
  const parts: string[] = [];
  // Level and day are named also when they are reached; a reached mission isn't.
  if (level) parts.push(`等级达到${level}级`);
  if (mission && missing > 0) parts.push(`再完成${missing}个主线任务`);
  if (day) parts.push(`开服第${ServerClock.worldDay}/${day}天`);
  const closed = (level && facts.playerLevel() < level) || (mission && missing > 0) || (day && ServerClock.worldDay < day);
  return closed ? `${parts.join("且")}开启` : "";
}

/** The bits of an integer from 0 to 31. */
const getNVal = (value: number, n: number): boolean => ((value >> n) & 1) === 1;
const setNVal = (value: number, n: number, bit: number): number => (bit ? value | (1 << n) : value & ~(1 << n));

/** The length of a text in which characters beyond U+00FF, such as Chinese ones, count twice. */
function bytesCount(text: string): number {
  let count = 0;
  for (let i = 0; i < text.length; i++) count += text.charCodeAt(i) > 0xff ? 2 : 1;
  return count;
}

/** The node's component of a type, added when it is missing. */
function getNodeComByScript<T extends Component>(node: Node, type: new () => T): T | undefined {
  try {
    return node.getComponent(type) ?? node.addComponent(type);
  } catch (error) {
    console.error(`The component can't be added to the node "${node.name}":`, error);
    return undefined;
  }
}

/** The raw value of an address's query parameter, the empty text without one. Upper and lower case count as equal. */
function getUrlParam(url: string, name: string): string {
  const query = /\?([^#]*)/.exec(url)?.[1] ?? "";
  const start = `${name.toLowerCase()}=`;
  const found = query.split("&").find((pair) => pair.toLowerCase().startsWith(start));
  return found?.slice(start.length) ?? "";
}

/** The helpers that every feature uses: short texts for numbers and times, how qualities look, maps, unlocks. */
export const Tools = {
  ...numbers,
  ...maps,
  ...qualityTools,
  ...times,
  openLock,
  getNVal,
  setNVal,
  bytesCount,
  getNodeComByScript,
  getUrlParam,
  playBtnEft,
  removeBtnEft,
};
