/*
 * Compares the codes and the jumps with the row keys of lock_lv, and the icons that both tables
 * name with the pictures of one atlas. Tables of the same name are read as one, and a name without
 * a table yields no rows. The codes are a parameter, so a test can pass its own short list.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { UnLockConfig } from "#core/data/unlock_config";
import type { LockRow } from "#core/tables/lock_lv";
import type { JumpRow } from "#main/jumps/tables/jump";
import type { Project } from "../checks";
import { pictureOf } from "../pictures";

/** Each unlock code has its row, for a code without one is open to everybody, and what unlocks and jumps show is drawn. */
export function checkUnlocks({ tables }: Pick<Project, "tables">, codes: readonly string[] = Object.values(UnLockConfig)): string[] {
  const rowsOf = <Row>(name: string) =>
    tables.filter((table) => table.name === name).flatMap(({ rows }) => Object.entries(rows as Record<string, Row>));
  const locks = rowsOf<LockRow>("lock_lv");
  const jumps = rowsOf<JumpRow>("jump");
  const locked = new Set(locks.map(([code]) => code));
  const advice = "so its feature is open to everybody: write one in src/core/tables/lock_lv.ts";
  // Rows without an icon stay in as undefined here and drop out in the filter below.
  const pictures = [
    ...locks.map(([code, { preViewIcon }]) => [`lock_lv "${code}"`, preViewIcon] as const),
    ...jumps.map(([id, { Icon }]) => [`jump "${id}"`, Icon] as const),
  ];
  // A code that lacks its row and is also a jump's openId appears twice, once for the catalogue
  // and once for the jump to mend.
  return [
    ...codes.filter((code) => !locked.has(code)).map((code) => `UnLockConfig: ${code} has no row, ${advice}`),
    ...jumps.flatMap(([id, { openId }]) =>
      openId && !locked.has(openId) ? `jump "${id}": its openId "${openId}" has no row, ${advice}` : [],
    ),
    ...pictures
      .filter(([, frame]) => frame && !pictureOf(`${UrlConfig.ARRAY_ATLAS}:${frame}`))
      .map(([where, frame]) => `${where}: the atlas "${UrlConfig.ARRAY_ATLAS}" has no frame "${frame}": draw it in a room's art/`),
  ];
}
