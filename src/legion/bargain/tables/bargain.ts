import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

interface BargainMiscRow {
  /** The item in which the merchant is paid. */
  itemId: number;
  /** What he calls out. */
  desc: string[];
}

/** The goods of one day. Members of every level are offered them: most of a pack must be of use from level 14 on. */
interface BargainProductRow {
  /** Before anybody has bargained. */
  price: number;
  /** One item in each. */
  reward: RewardMap[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_bargaining_misc: BargainMiscRow;
    legion_bargaining_product: BargainProductRow;
  }
}

export default [
  table<BargainMiscRow>("legion_bargaining_misc", {
    1: {
      itemId: 101000,
      desc: [
        "西域来的稀罕货，\n过了今日可就没啦！",
        "人多好商量，\n叫上弟兄们一起来！",
        "小本买卖，\n将军手下留情啊！",
        "货真价实，童叟无欺，\n价钱好说！",
      ],
    },
  }),
  table<BargainProductRow>("legion_bargaining_product", {
    1: { price: 20888, reward: [{ 103010: 20 }, { 108003: 20 }, { 106001: 300 }, { 103000: 500 }] },
    2: { price: 6888, reward: [{ 103000: 300 }, { 108001: 10 }, { 101001: 200000 }] },
    3: { price: 8888, reward: [{ 103001: 100 }, { 103005: 10 }, { 101001: 300000 }] },
    4: { price: 10888, reward: [{ 104001: 10 }, { 104000: 300 }, { 103003: 2000 }] },
    5: { price: 12888, reward: [{ 103010: 15 }, { 104001: 6 }, { 105007: 10 }] },
    6: { price: 16888, reward: [{ 106001: 300 }, { 106000: 1500 }, { 103011: 20 }, { 101001: 500000 }] },
    7: { price: 18888, reward: [{ 103010: 30 }, { 200100: 5 }, { 108003: 10 }, { 103000: 300 }] },
  }),
];
