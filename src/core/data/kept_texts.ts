import { host } from "#host/host";
import { parseObject } from "./json";

/** Texts that each player keeps on this device, through broken lines and the game's end, in the order in which they came. */
export class KeptTexts {
  constructor(private readonly key: string) {}

  private keyOf(player: number): string {
    return `${player}_${this.key}`;
  }

  of(player: number): string[] {
    const list = parseObject(host().storage.get(this.keyOf(player)));
    return Array.isArray(list) ? list.map(String) : [];
  }

  /** False for one that is kept already. */
  add(player: number, text: string): boolean {
    const list = this.of(player);
    if (list.includes(text)) return false;
    host().storage.set(this.keyOf(player), JSON.stringify([...list, text]));
    return true;
  }

  remove(player: number, text: string): void {
    const rest = this.of(player).filter((other) => other !== text);
    if (rest.length) host().storage.set(this.keyOf(player), JSON.stringify(rest));
    else host().storage.remove(this.keyOf(player));
  }
}
