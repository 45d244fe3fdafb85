import type { AtlasType } from "./general_const";

/** The codex. */
export class CardPto {
  /** Shows whether something of this part can be raised. */
  static redUpdate(_type: AtlasType): void {}
}
