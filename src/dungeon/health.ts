import { parseNumbers } from "#core/data/json";
import { WHOLE } from "./dungeon_const";
import type { HealthMap } from "./schema";

/** What a side has left, from 0 to 1; nothing of a side without fighters. */
export function healthOf(health: HealthMap | string | undefined): number {
  const parts = Object.values((typeof health === "string" ? parseNumbers(health) : health) ?? {});
  return parts.length ? parts.reduce((sum, part) => sum + part, 0) / (WHOLE * parts.length) : 0;
}

/** Rounded up, so that the living never show "0%"; but not by the error of a division. */
export const percentOf = (share: number): string => `${Math.max(0, Math.ceil(share * WHOLE - 1e-6)) / 100}%`;

/** A player of another server. */
export const withServer = (server: unknown = "", name: unknown = ""): string => `【${server}】${name}`;
