import {
  MINE_DIS_FROM,
  MINE_DIS_RET,
  type MineDispatchOrder,
  type MineDispatchResult,
  type MineInfo,
  type MineMatchEntry,
  type MineMatchInfo,
  PointKind,
} from "../schema";
import type { CollectionRow } from "../tables/mine";
import { type MineAutoSelect, wantedItems } from "./auto_select";

const { OWN, ROB, COLLECTING } = MINE_DIS_FROM;
const { DIS_RET_SUCC, DIS_RET_CAN_SEE } = MINE_DIS_RET;
const MOST_RETRIES = 5;

interface AutoMineCandidate {
  ownerOneId: string;
  mineType: number;
  idx: number;
  itemId: number;
  tmpLv: number;
  mineTmpId: number;
  /** The player's miners that are there already. */
  haveDispathNum: number;
}

interface AutoDispatchEntry {
  dis: MineDispatchOrder;
  mineTmpId: number;
}

/** What a pass knows and whom it asks. */
export interface PassWorld {
  area(): Pick<MineInfo, "ownerOneId" | "publicMines" | "disInfos"> | undefined;
  matches(): MineMatchInfo | undefined;
  freeMiners(): number;
  selection(): MineAutoSelect;
  rowOf(mineTmp: number): CollectionRow | undefined;
  mayRefresh(matches: MineMatchInfo): boolean;
  sendAutoMatchInfo(): void;
  refreshMatches(): void;
  dispatch(orders: MineDispatchOrder[]): void;
  /** Has `checkIsHasEmptyMiner` called in a moment. */
  delayCheckMiner(): void;
}

const doSort = (a: AutoMineCandidate, b: AutoMineCandidate): number => b.tmpLv - a.tmpLv || a.idx - b.idx;

/** One round of the overseer: free miners go to own points, then to other areas, then to where others of them work. */
export class AutoPass {
  private _autoLeftMiner: number;
  private _sendArr: AutoDispatchEntry[] = [];
  /** By kind, the best first; a kind is absent until it has been searched. */
  private candidates: Partial<Record<MINE_DIS_FROM, AutoMineCandidate[]>> = {};
  private _retryTimes = 0;
  /** The own area has come. The answers to an earlier pass reach this one too, and must not place its miners twice. */
  private begun = false;

  constructor(private readonly world: PassWorld) {
    this._autoLeftMiner = world.freeMiners();
  }

  /** The free miners that no waiting order needs. */
  private get room(): number {
    return this._autoLeftMiner - this._sendArr.length;
  }

  /** The own area has come. */
  getAutoMineInfo(): void {
    const area = this.world.area();
    if (!area || this.begun) return;
    this.begun = true;
    this._autoLeftMiner = Math.min(this._autoLeftMiner, this.world.freeMiners());
    const found = area.publicMines.flatMap(({ isEnd, dispatchNum, mineTmp }, idx) =>
      isEnd || dispatchNum ? [] : this.checkMineIsSel(area.ownerOneId, idx, mineTmp, 0),
    );
    this.candidates[OWN] = found.sort(doSort);
    this._sendArr.push(...this.ordersOf(OWN));
    if (this.room > 0) this.world.sendAutoMatchInfo();
    else this.sendDisRpc();
  }

  /** The other areas have come. */
  getAutoMatchInfo(): void {
    const matches = this.world.matches();
    if (!matches || !this.begun) return;
    const enemies = matches.antiInfos.filter(({ oneId }) => !matches.infos.some((near) => near.oneId === oneId));
    const found = this.siftMineInMatchList([...matches.infos, ...enemies]);
    if (found.length) {
      this.candidates[ROB] = found.sort(doSort);
      this._sendArr.push(...this.ordersOf(ROB));
    }
    if (this._sendArr.length) this.sendDisRpc();
    else if (!found.length) this.trySendRobFresh();
  }

  onResults(results: readonly MineDispatchResult[]): void {
    if (!this.begun) return;
    if (results.every(({ ret }) => ret === DIS_RET_SUCC)) return void (this.candidates = {});
    for (const { from, ret, oneId, mineType, idx, num } of results) {
      const kind = from as MINE_DIS_FROM;
      const tried = this.candidates[kind]?.find((c) => c.ownerOneId === oneId && c.mineType === mineType && c.idx === idx);
      const wholeArea = kind === ROB && (ret === DIS_RET_SUCC || ret === DIS_RET_CAN_SEE);
      this.candidates[kind] = this.candidates[kind]?.filter((c) => (wholeArea ? c.ownerOneId !== oneId : c !== tried));
      if (tried && ret === DIS_RET_SUCC) this._autoLeftMiner -= num - tried.haveDispathNum;
    }
    if (this._retryTimes >= MOST_RETRIES) return;
    this._retryTimes++;
    this.world.delayCheckMiner();
  }

  /** Places the miners of failed orders elsewhere. */
  checkIsHasEmptyMiner(): void {
    this._autoLeftMiner = Math.min(this._autoLeftMiner, this.world.freeMiners());
    if (this._autoLeftMiner <= 0) return;
    this.candidates[ROB] = this.candidates[ROB]?.filter(({ ownerOneId }) => !this.isBusy(ownerOneId));
    for (const kind of [OWN, ROB, COLLECTING]) this._sendArr.push(...this.ordersOf(kind));
    if (this._sendArr.length) this.sendDisRpc();
    else if (this.candidates[ROB]) this.trySendRobFresh();
    else this.world.sendAutoMatchInfo();
  }

  private checkMineIsSel(ownerOneId: string, idx: number, mineTmpId: number, haveDispathNum: number): AutoMineCandidate[] {
    const row = this.world.rowOf(mineTmpId);
    if (!row) return [];
    return wantedItems(row, this.world.selection()).map((itemId) => ({
      ownerOneId,
      mineType: PointKind.PUBLIC,
      idx,
      itemId,
      tmpLv: row.lv,
      mineTmpId,
      haveDispathNum,
    }));
  }

  private isBusy(oneId: string): boolean {
    return !!this.world.area()?.disInfos.some((dispatch) => dispatch.oneId === oneId);
  }

  private capOf(mineTmp: number): number {
    return this.world.rowOf(mineTmp)?.dispatchMiner ?? 0;
  }

  private siftMineInMatchList(areas: readonly MineMatchEntry[]): AutoMineCandidate[] {
    return areas
      .filter(({ oneId }) => !this.isBusy(oneId))
      .flatMap(({ oneId, mineTmp }) =>
        mineTmp.flatMap(({ isEnd, hasCollect, ownerColl, tmpId }, idx) =>
          isEnd || hasCollect || ownerColl ? [] : this.checkMineIsSel(oneId, idx, tmpId, 0),
        ),
      );
  }

  /** One more miner for each of a kind's best candidates, as far as there is room; one robbery in each area. */
  private ordersOf(from: MINE_DIS_FROM): AutoDispatchEntry[] {
    return (this.candidates[from] ?? [])
      .filter((c, i, all) => from !== ROB || all.findIndex(({ ownerOneId }) => ownerOneId === c.ownerOneId) === i)
      .slice(0, Math.max(0, this.room))
      .map(({ ownerOneId: oneId, mineType, idx, haveDispathNum, mineTmpId }) => ({
        dis: { oneId, mineType, idx, num: haveDispathNum + 1, from },
        mineTmpId,
      }));
  }

  private reinforcements(): AutoDispatchEntry[] {
    const short = this.world.area()?.disInfos.filter(({ num, mineTmp }) => num < this.capOf(mineTmp)) ?? [];
    this.candidates[COLLECTING] = short
      .flatMap(({ oneId, idx, mineTmp, num }) => this.checkMineIsSel(oneId, idx, mineTmp, num))
      .sort(doSort);
    return this.ordersOf(COLLECTING);
  }

  private trySendRobFresh(): void {
    const matches = this.world.matches();
    if (!matches) return this.world.sendAutoMatchInfo();
    if (this.world.mayRefresh(matches)) return this.world.refreshMatches();
    this._sendArr.push(...this.reinforcements());
    this.sendDisRpc(false);
  }

  /** Shares out the spare miners, one to each order in turn, and sends. */
  private sendDisRpc(mayReinforce = true): void {
    const entries = this._sendArr;
    if (!entries.length) return;
    if (mayReinforce && this.room > 0 && !entries.some(({ dis }) => dis.from === COLLECTING))
      entries.unshift(...this.reinforcements().reverse());
    for (let spare = this.room; spare > 0;) {
      const takers = entries.filter(({ dis, mineTmpId }) => dis.num < this.capOf(mineTmpId)).slice(0, spare);
      if (!takers.length) break;
      for (const { dis } of takers) dis.num++;
      spare -= takers.length;
    }
    this._sendArr = [];
    this.world.dispatch(entries.map(({ dis }) => dis));
  }
}
