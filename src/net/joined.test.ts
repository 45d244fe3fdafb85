import { expect, test } from "vitest";
import { joined } from "./joined";

class Purse {
  static owner = "nobody";
  private static _held = 0;
  static get held(): number {
    return this._held;
  }
  static earn(amount: number): void {
    this._held += amount;
  }
}

class Stable {
  private static _held = 10;
  static sell(): number {
    return --this._held;
  }
}

class Farm extends joined(Purse, Stable) {
  static sellHorse(): string {
    this.earn(50);
    return `${this.owner}: ${this.held}, ${this.sell()} left`;
  }
}

test("what is reached through the whole is the part's own, also where two parts keep something under one name", () => {
  Farm.owner = "Ma Teng";
  expect([Farm.sellHorse(), Purse.owner, Purse.held]).toEqual(["Ma Teng: 50, 9 left", "Ma Teng", 50]);
});
