import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import type { MinePoint } from "./schema";

export const isMineOpen = (): boolean => !Tools.openLock(UnLockConfig.KQ);

/** While the mines are locked, none of their dots changes. */
export function setMineDots(on: boolean, ...paths: string[]): void {
  if (isMineOpen()) for (const path of paths) setDot(path, on);
}

export const isUnseenRobbery = ({ robNum, robOneId, redList }: MinePoint): boolean => robNum > 0 && !redList.includes(robOneId);
