import { random } from "#engine/time/time";
import { type ClassRuneInfo, jiangyinCalls, type RuneRecord, type SealDevInfo } from "#growth/seals/schema";
import { engravingBonus, isStepDue, nextState, openRuneSlots, totalLevel } from "#growth/seals/seal_rules";
import { feature, type Player, wholeNumber } from "#server/feature";
import { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { countOf, take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { onOpening } from "#server/features/player/openings";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";

interface Seals {
  owned: Set<number>;
  used: number;
  dev: SealDevInfo;
  engravings: number;
  /** By class minus 1. */
  classes: ClassRuneInfo[];
}

const rules = () => serverTable("info_print_misc")[1]!;
const steps = () => serverTable("info_print_qulity");

function byWeight<Row extends { weight: number }>(rows: Readonly<Record<string, Row>>): [id: number, row: Row] {
  let at = random() * Object.values(rows).reduce((sum, { weight }) => sum + weight, 0);
  const [id, row] = Object.entries(rows).find(([, { weight }]) => (at -= weight) < 0)!;
  return [Number(id), row];
}

function engraved(slotIdx: number): RuneRecord {
  const [runeIdx, { attrVal }] = byWeight(serverTable("info_print_rune"));
  const [quality, { range }] = byWeight(attrVal);
  const val = range[0] + Math.floor(random() * (range[1] - range[0] + 1));
  return { slotIdx, runeIdx, val, quality, range: Math.round((10000 * val) / attrVal[9]!.range[1]) };
}

function sendSeals(owner: Player): void {
  const { owned, used, dev } = owner.of(seals);
  const jiangYinList = Object.keys(serverTable("info_print")).map((id) => ({ idx: Number(id), isUnlock: owned.has(Number(id)) ? 1 : 0 }));
  owner.push(jiangyinCalls, "rpc_client_jiangyin_total_info", { jiangYinList, devInfo: dev, useJiangyin: used });
}

function settle(owner: Player, isDone: boolean): number {
  if (!isDone) return 0;
  sendSeals(owner);
  sendPower(owner);
  return 1;
}

function boosts({ dev, used, engravings, classes }: Seals, fightType: number): Boost[] {
  const { baseAttrName, baseAttrVal } = rules();
  const { baseAttr, specialAttr } = serverTable("info_print_prop")[dev.step]!;
  const base = baseAttrName.map((id, i) => {
    const value = baseAttrVal[i]! + baseAttr[i]! * totalLevel(dev, steps());
    return boostOf({ [id]: Math.round(value * (1 + engravingBonus(i, engravings, rules()) / 100)) });
  });
  const runes = classes[fightType - 1]!.runes.map(({ runeIdx, val }) => ({ [serverTable("info_print_rune")[runeIdx]!.attrId]: val }));
  const rates = [...specialAttr, ...(serverTable("info_print")[used]!.specialAttr?.[dev.step] ?? []), ...runes];
  return [...base, ...rates.map((rate) => ({ ...boostOf(rate), force: Object.values(rate)[0]! }))];
}

/** The generals' seals and their runes. */
const seals = feature({
  name: "seals",
  calls: jiangyinCalls,
  state: ({ isVeteran }): Seals => ({
    owned: new Set(isVeteran ? [1, 2] : [1]),
    used: isVeteran ? 2 : 1,
    dev: isVeteran ? { step: 4, level: 25, exp: 8 } : { step: 1, level: 1, exp: 0 },
    engravings: 0,
    classes: [1, 2, 3, 4].map((fightType) => ({ fightType, runes: [] })),
  }),
  handlers: {
    rpc_server_jiangyin_total_info: ({ player }): void => sendSeals(player),
    rpc_server_jiangyin_upgrade({ player, send, state }, quick) {
      const { dev } = state;
      const missing = serverTable("info_print_level")[1000 * dev.step + dev.level]!.exp - dev.exp;
      const spent = Math.min(quick ? missing : 1, countOf(player, rules().upgradeItem));
      const allowed = !isStepDue(dev, steps()) && spent > 0 && take(player, { [rules().upgradeItem]: spent });
      if (allowed) {
        state.dev = spent < missing ? { ...dev, exp: dev.exp + spent } : nextState(dev, steps());
        advance(player, "JiangyinUpgradeTemplate");
      }
      send.rpc_client_jiangyin_upgrade(settle(player, allowed));
    },
    rpc_server_jiangyin_upstep({ player, send, state }) {
      const price = steps()[state.dev.step]!.upstepCost;
      const allowed = !!price && isStepDue(state.dev, steps()) && take(player, { [rules().upstepItem]: price });
      if (allowed) {
        state.dev = nextState(state.dev, steps());
        advance(player, "JiangyinUpgradeTemplate");
      }
      send.rpc_client_jiangyin_upstep(settle(player, allowed));
    },
    rpc_server_jiangyin_unlock({ player, send, state }, idx) {
      const price = serverTable("info_print")[idx]?.unlockCost;
      const allowed = !!price && !state.owned.has(idx) && take(player, price);
      if (allowed) state.owned.add(idx);
      send.rpc_client_jiangyin_unlock(settle(player, allowed));
    },
    rpc_server_jiangyin_use({ player, send, state }, idx) {
      if (state.owned.has(idx)) state.used = idx;
      send.rpc_client_jiangyin_use(idx, settle(player, state.used === idx));
    },
    rpc_server_jiagnyin_rune({ player, send, state }, fightType, locked) {
      const info = state.classes[fightType - 1];
      const slots = openRuneSlots(state.dev.step, rules());
      const allowed = !!info && locked.length < slots && take(player, rules().runeCost[locked.length]!);
      if (allowed) {
        info.runes = Array.from({ length: slots }, (_, slot) => (locked.includes(slot) && info.runes[slot]) || engraved(slot));
        send.rpc_client_jiangyin_rune_info(++state.engravings, state.classes);
        sendPower(player);
      }
      send.rpc_client_jiangyin_rune(fightType, allowed ? 1 : 0);
    },
  },
  strengthens: (owner, { fightType }): Boost[] => (isUnlocked(owner, "JY") ? boosts(owner.of(seals), fightType) : []),
  onEnter({ player, send, state }) {
    sendSeals(player);
    send.rpc_client_jiangyin_rune_info(state.engravings, state.classes);
  },
  commands: {
    seal: {
      list: { 将印可进阶: "4 60", 将印满级: "12 240" },
      run(owner, stepWord, levelWord = "1"): string | void {
        const step = wholeNumber(stepWord, 1, rules().maxStep);
        const level = step && wholeNumber(levelWord, 1, steps()[step]!.maxLevel);
        if (!step || !level) return "将印没有这样的阶数与等级";
        owner.of(seals).dev = { step, level, exp: 0 };
        settle(owner, true);
      },
    },
  },
});
export default seals;

// From then on they strengthen the generals.
onOpening("JY", sendPower);
