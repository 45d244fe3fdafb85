import { s2c } from "#net/decorators";
import type { giftNewbieCalls } from "./schema";

/** The newcomers' gifts that the player hasn't bought. */
export class GiftNewbiePto {
  static unboughtList: number[] = [];

  @s2c<typeof giftNewbieCalls>()
  static rpc_client_gift_newbie_info(ids: number[]): void {
    this.unboughtList = ids.toSorted((a, b) => a - b);
  }

  static get isBuyNewGift(): boolean {
    return !this.unboughtList.length;
  }
}
