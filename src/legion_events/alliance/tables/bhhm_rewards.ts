/*
 * Supplies the event's gift packs and the rewards by place for players and legions, and adds the
 * three tables to the typed table list.
 */
import { table } from "#content/table";
import { type TypedGiftRow, usualGifts } from "#draws/typed_gift_row";
import { type RankTierRow, rankTiers } from "../../rank_tiers";

declare module "#core/data/table_manager" {
  interface TableRows {
    bhhm_gift: TypedGiftRow;
    bhhm_player_rank: RankTierRow;
    bhhm_legion_rank: RankTierRow;
  }
}

/**
 * The id is the one called PLANK in bhhm.ts, the cost of a build; change both together.
 */
const planks = (amount: number) => ({ 103023: amount });

export default [
  table("bhhm_gift", usualGifts({ name: "会盟", free: planks(1), advert: [18, planks(1)], ingots: [2500, planks(5)], products: "bhhm" })),
  table("bhhm_player_rank", rankTiers([1, 2, 3, 4, 6, 11, 21, 51, 101], { 101000: 400, 103000: 60, 103010: 2, 105905: 0.4 })),
  table("bhhm_legion_rank", rankTiers([1, 2, 3, 4, 6, 11, 21], { 101000: 300, 103002: 300, 109005: 0.6 })),
];
