import { host } from "#host/host";
import { parseObject } from "./json";

/** A list that each player keeps on this device, so that it outlives a broken line and the end of the game. */
export class KeptList<T> {
  constructor(private readonly key: string) {}

  private keyOf(player: number): string {
    return `${player}_${this.key}`;
  }

  of(player: number): T[] {
    const kept = parseObject<T[]>(host().storage.get(this.keyOf(player)));
    return Array.isArray(kept) ? kept : [];
  }

  set(player: number, list: readonly T[]): void {
    if (list.length) host().storage.set(this.keyOf(player), JSON.stringify(list));
    else host().storage.remove(this.keyOf(player));
  }
}
