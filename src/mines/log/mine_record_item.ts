/*
 * Turns one log entry into what a row shows: whose mine it was, a portrait, and a sentence with
 * its values. The entry's strTmp selects the template in INFO_MINE_LOG as well as the values, so
 * both have to agree in number and order.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TimeUtils } from "#core/time/time_utils";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { JOINER } from "#engine/text/text_layout";
import { LogFace } from "#families/log_face";
import { ItemPto } from "#items/item_pto";
import { pointRow } from "../mine_rows";
import type { MineLogEntry } from "../schema";

/** The kinds of entries; 4 and 6 are worded like 3 and 5. */
const ROBBED_OTHER = [3, 4];
const WAS_ROBBED = [5, 6];
const ATTACKED = 7;
const WAS_ATTACKED = 8;

/**
 * For kind 3 with 5 of one item the values are the other player's name, the point's name and
 * "item*5 "; kinds outside the lists start with the point's name.
 */
function valuesOf({ strTmp, mineTmp, rewards, oneId, name, targetOneId, targetOneName }: MineLogEntry): string[] {
  if (strTmp === ATTACKED || strTmp === WAS_ATTACKED) return [targetOneName, oneId === targetOneId ? targetOneName : "我"];
  // What was gained isn't torn apart at a line's end.
  const loot = rewards.map(({ itemId, num }) => `${[...`${ItemPto.getTable(itemId)?.name ?? ""}*${num}`].join(JOINER)} `).join("");
  const who = ROBBED_OTHER.includes(strTmp) ? [targetOneName] : WAS_ROBBED.includes(strTmp) ? [name] : [];
  return [...who, pointRow(mineTmp)?.name ?? "资源点", loot];
}

/** What happened in which mine, and how long ago. */
@component("MineRecordItem")
export class MineRecordItem extends ListItem {
  updateData(entry: MineLogEntry): void {
    const { strTmp, targetOneId, targetOneName, time } = entry;
    const isFight = strTmp === ATTACKED || strTmp === WAS_ATTACKED;
    // In a fight the kind tells whose mine it is; otherwise an empty targetOneId means the
    // player's own.
    const isOwn = isFight ? strTmp === ATTACKED : !targetOneId;
    this.getComponent(LogFace)!.show({
      head: isFight ? entry.targetOneIcon : entry.icon,
      frame: (isFight ? entry.targetAvaFrame : entry.avaFrame) || undefined,
      name: `${isOwn ? "我" : targetOneName}的矿场`,
      template: TableManager.Instance.getTable(TableConfig.INFO_MINE_LOG, strTmp)?.logText ?? "",
      values: valuesOf(entry),
      time,
      age: TimeUtils.CD2StrNoSec,
    });
  }
}
