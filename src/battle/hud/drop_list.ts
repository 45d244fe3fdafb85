/*
 * Keeps the units that a player can still send into battle, one entry per general followed by one
 * per kind of soldier, and hands out the chosen unit with a place on the grid. `setDropListData`
 * has to fill it first. A drop then takes two calls: `getCurDropItem` gives the unit and its
 * place, and `onDropItemFinish` takes it off the counts and moves the choice on when the entry is
 * used up. The choice is changed through the list widget, whose select callback writes the
 * `curSelect` fields, so touch and code take the same path.
 */
import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { FightType } from "../game_obj_const";
import type { Tile, TilePair } from "../grid";
import type { FightGeneralInfo, FightSoldierInfo } from "../schema";
import { BattleUiDropItem } from "./battle_ui_drop_item";
import { Formation, SOLDIER_SLOT } from "./formation";
import { classOf } from "./heads";

/** A unit to drop, with its place in the formation. */
export type DropItem = (FightGeneralInfo | FightSoldierInfo) & { dropPos: TilePair };

export interface SoldierDrop {
  centerTile: Tile;
  soldier: FightSoldierInfo;
}

type Share = [value: number, most: number];

/** What a general's card shows of him; cells are reused, so it is kept here. */
interface Condition {
  hp?: Share;
  energy?: Share;
  dead?: boolean;
}

/** The army at the foot of the screen: what is left to drop, what is chosen, and how the dropped generals fare. */
export class DropList {
  curSelectType?: FightType;
  totalDropLeftCount = 0;

  private generalData: FightGeneralInfo[] = [];
  private soldierDatas: FightSoldierInfo[] = [];
  private readonly gid2Index = new Map<number, number>();
  /**
   * Runs parallel to the entries of the list: with two generals, index 1 is the second general and
   * index 2 the first kind of soldier. A general starts at 1, a kind of soldier at its `cnt`.
   */
  private dropPosLeftCount: number[] = [];
  /** The entry that holds each slot of the formation. */
  private readonly dropGeneralPos = new Map<number, number>();
  private conditions: Condition[] = [];
  private curSelectIndex = 0;
  private curSelectItem?: FightGeneralInfo | FightSoldierInfo;
  /**
   * Counts the places asked for, not the drops finished, so each call of `setDropItemPos` for a
   * soldier moves on to the next column.
   */
  private soldierDropCount = 0;
  private formation = new Formation();

  constructor(private readonly list: List) {
    list.onRender = (cell, index) => this.onDropListRender(cell, index);
    list.onSelect = (_cell, index, _previous, byTouch) => this.onDropListSelect(index, byTouch);
  }

  setDropListData(generals: readonly FightGeneralInfo[], soldiers: readonly FightSoldierInfo[]): void {
    this.clear();
    // Entries with gid 0 have to go before the indices are given out, since one index serves the
    // data, the counts, the conditions and the cells alike.
    this.generalData = generals.filter(({ gid }) => gid !== 0);
    this.soldierDatas = [...soldiers];
    for (const [index, { gid }] of this.generalData.entries()) {
      this.gid2Index.set(gid, index);
      // Two generals of one class share a slot, and the later one keeps it. A search by order then
      // reaches the earlier one only through the fallback in `gotoCanDropPosition`.
      this.dropGeneralPos.set(classOf(gid), index);
    }
    this.conditions = this.generalData.map(() => ({}));
    this.dropPosLeftCount = [...this.generalData.map(() => 1), ...soldiers.map(({ cnt }) => Math.max(0, cnt))];
    this.totalDropLeftCount = this.dropPosLeftCount.reduce((sum, left) => sum + left, 0);
    if (soldiers[0]) {
      // With several kinds of soldiers the slot points to the last kind, while the first kind
      // decides how the formation stands.
      this.dropGeneralPos.set(SOLDIER_SLOT, this.dropPosLeftCount.length - 1);
      this.formation = new Formation(TableManager.Instance.getTable(TableConfig.INFO_CHARACTER, soldiers[0].sid)?.atkType);
    }
    // The data has to be complete by now, because the render callback reads it by index.
    this.list.count = this.dropPosLeftCount.length;
    this.select(0);
  }

  clear(): void {
    this.generalData = [];
    this.soldierDatas = [];
    this.dropPosLeftCount = [];
    this.conditions = [];
    this.gid2Index.clear();
    this.dropGeneralPos.clear();
    this.curSelectIndex = this.totalDropLeftCount = this.soldierDropCount = 0;
    this.curSelectItem = this.curSelectType = undefined;
    this.formation = new Formation();
    this.list.count = 0;
  }

  /** Null when the whole army is out; nothing when only the chosen entry is used up. */
  getCurDropItem(autoAdvance: boolean): DropItem | null | undefined {
    if (!this.hasLeft(this.curSelectIndex)) {
      if (this.totalDropLeftCount <= 0) return null;
      if (!autoAdvance) return undefined;
      // Relies on the select callback having run when this returns, as `setDropItemPos` reads the
      // new `curSelectItem`.
      this.gotoCanDropPosition(false);
    }
    return this.setDropItemPos();
  }

  /** The soldiers of the chosen kind after the one that was just asked for. */
  getSoldiers(): SoldierDrop[] {
    if (this.curSelectType !== FightType.Solder) return [];
    // One less than what is left, because the unit from `getCurDropItem` hasn't been taken off the
    // count yet: with 12 left this gives 11 more.
    return Array.from({ length: this.dropPosLeftCount[this.curSelectIndex]! - 1 }, () => {
      const soldier = this.setDropItemPos();
      const [col, row] = soldier.dropPos;
      return { centerTile: { col, row }, soldier: soldier as FightSoldierInfo };
    });
  }

  onDropItemFinish(isDropAll: boolean): void {
    const index = this.curSelectIndex;
    if (!this.hasLeft(index)) return;
    this.totalDropLeftCount--;
    const left = --this.dropPosLeftCount[index]!;
    if (this.curSelectType === FightType.General) this.cellAt(index)?.onDropGeneral();
    else this.cellAt(index)?.setItemLeft(left);
    if (left > 0) return;
    if (this.totalDropLeftCount > 0) this.gotoCanDropPosition(isDropAll);
    else this.cellAt(index)?.selectChange(false);
  }

  /** Chooses the first entry with drops left: in the order of the formation, or else after the chosen one. */
  gotoCanDropPosition(byOrder: boolean): void {
    const count = this.dropPosLeftCount.length;
    // Without the order, the search starts behind the chosen entry and wraps around: with 4
    // entries and index 2 chosen it tries 3, 0, 1, 2.
    const candidates = byOrder
      ? this.formation.getSortArr().flatMap((slot) => this.dropGeneralPos.get(slot) ?? [])
      : Array.from({ length: count }, (_, i) => (this.curSelectIndex + 1 + i) % count);
    // Entries that hold no slot are missing from the search by order, so it can fall back to 0
    // while drops remain elsewhere; `getCurDropItem` with `autoAdvance` then goes on by index.
    this.select(candidates.find((index) => this.hasLeft(index)) ?? 0);
  }

  onGeneralPerformSkill(gid: number): void {
    this.cellAt(this.gid2Index.get(gid) ?? -1)?.onGeneralPerformSkill();
  }

  /** Notes what has changed for a general, and shows it. */
  updateGeneral(gid: number, change: Condition): void {
    const index = this.gid2Index.get(gid);
    if (index === undefined) return;
    // The merge keeps what earlier changes set. It happens even when no cell shows the general, so
    // that a later render can catch up.
    const condition = Object.assign(this.conditions[index]!, change);
    const cell = this.cellAt(index);
    if (cell) showCondition(cell, condition);
  }

  private hasLeft(index: number): boolean {
    return (this.dropPosLeftCount[index] ?? 0) > 0;
  }

  private cellAt(index: number): BattleUiDropItem | undefined {
    return this.list.cellAt(index)?.getComponent(BattleUiDropItem) ?? undefined;
  }

  private select(index: number): void {
    this.list.selectedIndex = index;
    // Leaves up to two entries in view before the chosen one: index 5 scrolls to 3, index 1 to 0.
    if (this.list.maxScrollX > 0) this.list.scrollTo(Math.max(0, index - 2), 0.2);
  }

  private setDropItemPos(): DropItem {
    const item = this.curSelectItem!;
    const { formation } = this;
    const dropPos = "gid" in item ? formation.getGeneralDropPos(classOf(item.gid)) : formation.getSoldierDropPos(this.soldierDropCount++);
    return { ...item, dropPos };
  }

  private onDropListRender(node: Node, index: number): void {
    const cell = node.getComponent(BattleUiDropItem)!;
    const general = this.generalData[index];
    const left = this.dropPosLeftCount[index]!;
    if (general) {
      // A reused cell may still show another entry, so the basic data is set first and the used-up
      // mark and the condition are laid over it.
      cell.setItemData(false, 1, general);
      if (!left) cell.onDropGeneral();
      showCondition(cell, this.conditions[index]!);
    } else {
      const soldier = this.soldierDatas[index - this.generalData.length]!;
      cell.setItemData(true, soldier.cnt, soldier);
      cell.setItemLeft(left);
    }
  }

  private onDropListSelect(index: number, byTouch: boolean): void {
    if (byTouch) playClick();
    const general = this.generalData[index];
    this.curSelectIndex = index;
    this.curSelectItem = general ?? this.soldierDatas[index - this.generalData.length];
    this.curSelectType = general ? FightType.General : FightType.Solder;
  }
}

function showCondition(cell: BattleUiDropItem, { hp, energy, dead }: Condition): void {
  if (hp) cell.onHpUpdate(...hp);
  if (energy) cell.onEnergyUpdate(...energy);
  // Death goes last, since it has to win over the hit points and the energy that were noted
  // earlier and have just been shown again.
  if (dead) cell.onGeneralDie();
}
