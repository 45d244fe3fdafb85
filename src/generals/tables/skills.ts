/*
 * Builds the rows of the active and passive skills from the tuples of the roster and the chiefs.
 * `resolve` gives the text, the flags and, for a known kind, the icon. An active skill also gets
 * its look in battle: defaults first, then the entry of the general's id or else that of the kind.
 * The numbers per level are not part of these rows, as the arguments that `resolve` returns are
 * left aside here. All of this runs once, when the module loads.
 */
import { table } from "#content/table";
import { actives, passives, resolve } from "./roster/general";
import { chiefs } from "./roster/others";
import { classOf, roster } from "./roster/roster";

/** An active skill: what it says and how the battle shows it. */
export interface SkillRow {
  name: string;
  /** Rich text with a "%s" for each number. */
  desc: string;
  /** For each place 1 when the number is shown divided by 100. */
  descTag: number[];
  /** A picture in "char/skill". */
  icon: string;
  /** Effect of the casting. */
  performEffect: string;
  /** Seconds and kind of a charge before the skill. */
  singSecs?: number;
  performAction?: number;
  /** How the caster moves: 1 shoots, 2 grows and shrinks, 3 swings, 4 pounds the ground, 6 rushes. */
  hitAction: number;
  /** A `SkillEffectType`. */
  effectType?: number;
  /** Repeated effects: how often, and the frames between them. */
  effectParams?: { interval: number; times: number };
  skillEffect?: string;
  hurtEffect?: string;
  hitSound?: string;
  /** Tiles per second. */
  flySpeed: number;
}

/**
 * Merges `skill` into the interface of that module for the type checker; it does nothing at run
 * time.
 */
declare module "#core/data/table_manager" {
  interface TableRows {
    skill: SkillRow;
  }
}

/**
 * Partial, so an entry states only what differs from the defaults in the row below. The four
 * fields left out come from the tuple and `resolve`, and a look can't override them.
 */
type Show = Partial<Omit<SkillRow, "name" | "desc" | "descTag" | "icon">>;

/** How the kinds of skills look in battle. */
const shows: Record<string, Show> = {
  taunt: { effectType: 1, skillEffect: "tx_jn_ty_nuhou" },
  guard: { effectType: 3, skillEffect: "tx_jn_ty_huzhen" },
  smash: { hitAction: 3, effectType: 1, skillEffect: "tx_jn_ty_zhongji", hurtEffect: "tx_jn_ty_sj_01" },
  quake: { hitAction: 4, effectType: 1, skillEffect: "tx_jn_ty_zhendi", hurtEffect: "tx_jn_ty_sj_01" },
  sweep: { hitAction: 3, effectType: 1, skillEffect: "tx_jn_ty_hengsao", hurtEffect: "tx_jn_ty_dao_sj" },
  thrust: { hitAction: 1, effectType: 1, skillEffect: "tx_jn_ty_tuci_dan", hurtEffect: "tx_jn_ty_tuci_sj" },
  charge: { hitAction: 1, effectType: 1, skillEffect: "tx_jn_ty_chongzhen", hurtEffect: "tx_jn_ty_dao_sj" },
  combo: {
    hitAction: 1,
    effectType: 7,
    effectParams: { interval: 6, times: 3 },
    skillEffect: "tx_jn_ty_tuci_dan",
    hurtEffect: "tx_jn_ty_tuci_sj",
  },
  arrow: { hitAction: 1, effectType: 9, skillEffect: "tx_jn_ty_jian_pro", hurtEffect: "tx_jn_ty_jian_pro_sj" },
  volley: {
    hitAction: 1,
    effectType: 10,
    effectParams: { interval: 6, times: 3 },
    skillEffect: "tx_jn_ty_jian_pro",
    hurtEffect: "tx_jn_ty_jian_pro_sj",
  },
  rain: { hitAction: 1, effectType: 3, skillEffect: "tx_jn_ty_luojian" },
  heal: { effectType: 3, skillEffect: "tx_jn_ty_huichun" },
  inspire: { effectType: 3, skillEffect: "tx_jn_ty_guwu" },
  rage: { effectType: 3, skillEffect: "tx_jn_buff_nuqi" },
  blaze: { effectType: 3, skillEffect: "tx_jn_ty_lieyan" },
  confuse: { effectType: 3, skillEffect: "tx_jn_ty_hunluan" },
  thunder: { effectType: 3, skillEffect: "tx_jn_ty_tianlei" },
};

/** Skills with a presentation of their own. */
const arrowHit = "tx_jn_ty_jian_pro_sj";
/**
 * An entry replaces the look of the kind and isn't merged with it: 201001 casts "taunt", but with
 * { hitAction: 2 } it has none of the `skillEffect` of `shows.taunt`. To keep the rest, spread the
 * kind and change a part, as 203006 does to get 4 arrows instead of 3. The spreads read `shows`
 * while the module loads, so it has to be declared first.
 */
const own: Record<number, Show> = {
  201001: { hitAction: 2 },
  201008: { hitAction: 2, effectType: 1, skillEffect: "tx_jn_ty_jinguang" },
  202002: { effectType: 2, skillEffect: "tx_jn_ty_xuanfeng" },
  202003: { hitAction: 1, effectType: 1, skillEffect: "tx_jn_ty_shan_huo", hurtEffect: "tx_jn_ty_dao_sj" },
  202004: {
    hitAction: 3,
    performAction: 2,
    singSecs: 1,
    performEffect: "tx_jn_ty_shifa2",
    effectType: 1,
    skillEffect: "tx_jn_pkz_dao",
    hurtEffect: "tx_jn_ty_dao_sj",
  },
  202006: { ...shows.combo, effectParams: { interval: 6, times: 5 } },
  202007: { ...shows.combo, effectParams: { interval: 6, times: 4 } },
  202008: { hitAction: 3, effectType: 1, skillEffect: "tx_jn_bz_hb_kan" },
  202009: { hitAction: 6, effectType: 1, skillEffect: "tx_jn_ty_tuci_dan", hurtEffect: "tx_jn_ty_tuci_sj" },
  202011: { ...shows.combo, effectParams: { interval: 6, times: 7 } },
  202012: { hitAction: 1 },
  203001: { hitAction: 1 },
  203003: { hitAction: 1, effectType: 1, skillEffect: "tx_jn_ty_jian_jm", hurtEffect: arrowHit },
  203004: { hitAction: 1 },
  203005: { hitAction: 1, effectType: 9, skillEffect: "tx_jn_ty_jian_gc", hurtEffect: arrowHit },
  203006: { ...shows.volley, effectParams: { interval: 6, times: 4 } },
  203007: { hitAction: 1, effectType: 7, effectParams: { interval: 6, times: 3 }, skillEffect: "tx_jn_ty_jian_jm", hurtEffect: arrowHit },
  203009: { hitAction: 1, effectType: 9, skillEffect: "tx_jn_ty_jian_bing", hurtEffect: "tx_jn_ty_bing_bao" },
  203010: { hitAction: 1 },
  203011: { ...shows.volley, effectParams: { interval: 6, times: 5 } },
  203012: { hitAction: 1 },
  204003: { effectType: 11, flySpeed: 18, skillEffect: "tx_jn_ty_hulang_zd", hurtEffect: "tx_jn_ty_hulang_sj" },
  204008: { effectType: 6, skillEffect: "tx_jn_ty_dongfeng" },
  204010: { effectType: 15, skillEffect: "tx_jn_ty_lianhuan_xian" },
  900002: { hitAction: 2, effectType: 3, skillEffect: "tx_boss_yfl_xz" },
};

/**
 * The look is spread last so that it wins over the defaults: 204003 gets its `flySpeed` of 18 that
 * way, though its class would give 1. A skill with a text of its own finds nothing in `shows`, so
 * without an entry in `own` it keeps the defaults.
 */
export default table<SkillRow>(
  "skill",
  Object.fromEntries(
    [...roster, ...chiefs].map((general): [string, SkillRow] => {
      const { id, active } = general;
      // A misspelt kind fails here at load, since `resolve` takes it for a text and throws when it
      // has no places.
      const { desc, descTag, icon } = resolve(active, actives);
      // Chiefs carry their class; for the others it comes from the id, as 203004 gives 203 % 10 =
      // 3, an archer.
      const archer = ("fightType" in general ? general.fightType : classOf(id)) === 3;
      return [
        `jn${id}`,
        {
          name: active[0],
          desc,
          descTag,
          icon: icon ?? `skill_${id}`,
          performEffect: "tx_jn_ty_shifa",
          hitAction: 2,
          flySpeed: archer ? 18 : 1,
          ...(own[id] ?? shows[active[1]]),
        },
      ];
    }),
  ),
);

/**
 * Pairs of key and row, three for each general, flattened into one list: 202011 gives "TP202011_1"
 * to "TP202011_3".
 */
export const passiveRows = [...roster, ...chiefs].flatMap(({ id, passives: three }) =>
  three.map((passive, i): [string, { name: string; desc: string; descTag: number[]; icon: string }] => {
    // Pass `passives` itself, not a copy merged with `actives`: the kind is looked up in it, and
    // `resolve` chooses the prefix of the icon by comparing the object with `actives`.
    const { desc, descTag, icon } = resolve(passive, passives);
    return [`TP${id}_${i + 1}`, { name: passive[0], desc, descTag, icon: icon ?? `talent_${id}_${i + 1}` }];
  }),
);
