import { int64ToNumArr } from "#core/text/number_text";
import { random } from "#engine/time/time";
import { type BoxGradeInfo, type BoxOpenResult, type BoxSettingInfo, magicBoxCalls } from "#growth/forge/schema";
import type { MagicalBonusSkill, MagicalRecord } from "#growth/schema";
import { magicalCalls } from "#growth/weapons/schema";
import { listed } from "#missions/mission_rules";
import { onDeed } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";
import { sendPower } from "#server/features/generals/lineup";
import { generalsOf } from "#server/features/generals/owned";
import { withAura } from "#server/features/legion_events/tent";
import { advance, followStanding } from "#server/features/missions/missions";
import player from "#server/features/player/player";
import { countSpent, withBonus } from "./merit";
import { isUnlocked } from "#server/unlocks";

const FORGE_ITEM = 103000;
const [COINS, MERIT] = [101001, 102000];
/** For any sale: so the steel that the main line pays is enough for the levels that it asks. */
const LEAST_MERIT = 10;
/** What a veteran's classes carry from the start: the qualities of weapon, armour and accessory. */
const first = [
  [7, 5, 4],
  [8, 6, 5],
  [5, 4, 6],
  [9, 5, 3],
];

interface Forge {
  grade: BoxGradeInfo;
  magicals: Map<string, MagicalRecord>;
  /** Ids in use, by kind and class. */
  used: string[][];
  results: BoxOpenResult[];
  last: number;
  setting: BoxSettingInfo;
  /** What the client has been told of forging by itself. */
  isSettingOpen: boolean;
  /** How many weapons have been forged, by quality. */
  obtained: Map<number, number>;
}

/** Purple weapons have one extra attribute, pink and better ones two. */
function skillsOf(qua: number, luck: number): MagicalBonusSkill[] {
  return [4, 6].flatMap((from, slot) => {
    const ids = Object.entries(serverTable("info_ma_skill")).flatMap(([id, { slotIndex }]) => (slotIndex === slot + 1 ? id : []));
    const id = ids[(qua + Math.floor(luck * 997 * (slot + 1))) % ids.length]!;
    return qua < from ? [] : { id, args: [Math.round(qua * (30 + luck * 30))] };
  });
}

/** A divine weapon; its numbers follow from quality, level and luck (0 to 1). */
function forged(state: Forge, { sbTmpId, qua, grade, luck }: Record<"sbTmpId" | "qua" | "grade" | "luck", number>): MagicalRecord {
  const strength = (0.85 + luck * 0.3) * qua * (20 + grade);
  const sbid = `sb${++state.last}`;
  const extra = JSON.stringify({ attack: Math.round(strength * 2), hp: Math.round(strength * 30), atkSpeed: 100 });
  const magical = {
    sbid,
    sbTmpId,
    qua,
    grade,
    force: [...int64ToNumArr(Math.round(strength * 70))] as [number, number],
    extra,
    isSkills: skillsOf(qua, luck),
  };
  state.magicals.set(sbid, magical);
  return magical;
}

const template = (fightType: number, kind: number): number => 240000 + fightType * 1000 + kind;

function newForge(owner: Player): Forge {
  const grade = owner.isVeteran
    ? { grade: 24, stage: 1, endTime: owner.server.now() + 5400, legionHelpFlag: 0, upStageGameCnt: 23 }
    : { grade: 1, stage: 0, endTime: 0, legionHelpFlag: 0, upStageGameCnt: 0 };
  const state: Forge = {
    grade,
    magicals: new Map(),
    used: [1, 2, 3].map(() => ["", "", "", ""]),
    results: [],
    last: 0,
    // A beginner's commission sells nothing that is better than what is worn, or than an empty slot.
    setting: owner.isVeteran ? { qua: 0, openAmount: 1, extra: "" } : { qua: 1, openAmount: 1, extra: '{"zl":["1"]}' },
    isSettingOpen: false,
    obtained: new Map(),
  };
  if (!owner.isVeteran) return state;
  for (const [c, qualities] of first.entries()) {
    for (const [k, qua] of qualities.entries())
      state.used[k]![c] = forged(state, { sbTmpId: template(c + 1, k + 1), qua, grade: 91 + ((c * 3 + k * 2) % 8), luck: 0.5 }).sbid;
  }
  return state;
}

/** One quality, by the rates of the forge's level. */
function draw(grade: number): number {
  let at = random() * 10000;
  return serverTable("info_box_lv")[grade]!.qualityRate.find(([rate]) => (at -= rate) < 0)?.[1] ?? 1;
}

/** The first two of a newcomer are for one slot, the second the better: the guides teach equipping and replacing with them. */
function forgeOne(owner: Player, state: Forge): MagicalRecord {
  const count = [...state.obtained.values()].reduce((sum, amount) => sum + amount, 0);
  const isLesson = !owner.isVeteran && count < 2;
  const sbTmpId = isLesson ? template(2, 1) : template(1 + Math.floor(random() * 4), 1 + Math.floor(random() * 3));
  const grade = Math.max(1, owner.of(player).info.grade - Math.floor(random() * 5));
  const qua = isLesson ? count + 1 : draw(state.grade.grade);
  state.obtained.set(qua, (state.obtained.get(qua) ?? 0) + 1);
  return forged(state, { sbTmpId, qua, grade, luck: random() });
}

function sendObtained(owner: Player): void {
  const weapons = [...owner.of(forge).obtained].map(([qua, amount]) => ({ itemType: "SB", qua, amount }));
  const generals = generalsOf(owner).map(({ gTmpId }) => ({
    itemType: "WJ",
    qua: serverTable("info_generals")[gTmpId]!.quality,
    amount: 1,
  }));
  owner.push(magicBoxCalls, "rpc_client_mbox_quality_item_amount", [...weapons, ...generals]);
}

function sell(owner: Player, indices: readonly number[]): void {
  const state = owner.of(forge);
  const extras = Object.values(serverTable("info_box_sell_rand_reward")).filter(({ openLevel }) => openLevel <= state.grade.grade);
  const gain = { [COINS]: 0, [MERIT]: 0 };
  for (const result of state.results.filter(({ index }) => indices.includes(index))) {
    const sold = state.magicals.get(result.swapId || result.openId)!;
    const worth = sold.qua * (10 + sold.grade);
    state.magicals.delete(sold.sbid);
    gain[COINS]! += worth * 12;
    gain[MERIT]! += withAura(owner, withBonus(owner, LEAST_MERIT + Math.floor(worth / 40)));
    owner.push(magicalCalls, "rpc_client_magical_delete", sold.sbid);
    advance(owner, "SellMagicalTemplate");
    advance(owner, "BoxSellTemplates", 1, (row) => listed(row.extraData?.itemType).includes("SB"));
    const extra = extras[Math.floor(random() * 50)];
    if (extra) give(owner, "mbox.sellRandReward", extra.reward);
  }
  state.results = state.results.filter(({ index }) => !indices.includes(index));
  if (gain[COINS]) give(owner, "mbox.sell", gain);
  owner.push(magicBoxCalls, "rpc_client_mbox_info", { mis: state.results });
  owner.push(magicBoxCalls, "rpc_client_mbox_sell", [...indices], gain[COINS] ? 1 : 0);
}

function sendSettingOpen(owner: Player): void {
  const isOpen = (owner.of(forge).isSettingOpen = isUnlocked(owner, "WT"));
  owner.push(magicBoxCalls, "rpc_client_mbox_setting_open", isOpen ? 1 : 0);
}

/** The drum of the main screen: forges divine weapons, sells them and puts them to use. */
const forge = feature({
  name: "forge",
  calls: [magicBoxCalls, magicalCalls],
  order: 30,
  state: newForge,
  handlers: {
    rpc_server_mbox_open({ player: owner, send, state }, count) {
      const allowed = count > 0 && !state.results.length && take(owner, { [FORGE_ITEM]: count });
      send.rpc_client_mbox_open(count, allowed ? 1 : 0);
      if (!allowed) return;
      for (let i = 0; i < count; i++) {
        const magical = forgeOne(owner, state);
        send.rpc_client_magical_add(magical);
        state.results.push({ index: ++state.last, openId: magical.sbid, swapId: "" });
      }
      send.rpc_client_mbox_info({ mis: state.results });
      for (const tracker of ["OpenBoxTemplate", "MagicalAddTemplate"]) advance(owner, tracker, count);
      countSpent(owner, count);
      sendObtained(owner);
    },
    rpc_server_mbox_sell: ({ player: owner }, indices): void => sell(owner, indices),
    rpc_server_mbox_uncondition_sell: ({ player: owner }, indices): void => sell(owner, indices),
    rpc_server_mbox_setting({ send, state }, setting) {
      send.rpc_client_mbox_setting((state.setting = setting));
      send.rpc_client_mbox_setting_ret(1);
    },
    rpc_server_mbox_swap(session, index) {
      const { player: owner, send, state } = session;
      const result = state.results.find((other) => other.index === index);
      if (result) {
        const row = serverTable("info_magicals")[state.magicals.get(result.openId)!.sbTmpId]!;
        const slots = state.used[row.kind - 1]!;
        const before = slots[row.fightType - 1] ?? "";
        const taken = before === result.openId;
        slots[row.fightType - 1] = taken ? result.swapId : result.openId;
        result.swapId = taken ? "" : before;
        if (!taken && !before) state.results.splice(state.results.indexOf(result), 1);
        const [weapons, armours, accessories] = state.used as [string[], string[], string[]];
        send.rpc_client_magical_formation(weapons, armours, accessories);
        sendPower(owner);
        followStanding(owner);
      }
      send.rpc_client_mbox_info({ mis: state.results });
      send.rpc_client_mbox_swap(result ? 1 : 0);
    },
  },
  standings: {
    BoxSettingTemplate: (owner): number => Number(isUnlocked(owner, "WT")),
    MagicalInBattleTemplate: (owner, least): number =>
      [1, 2, 3, 4].flatMap((fightType) => weaponsOf(owner, fightType)).filter(({ qua }) => qua >= least).length,
  },
  onStanding(owner): void {
    if (owner.of(forge).isSettingOpen !== isUnlocked(owner, "WT")) sendSettingOpen(owner);
  },
  onEnter({ player: owner, send, state }) {
    send.rpc_client_magical_list([...state.magicals.values()]);
    const [weapons, armours, accessories] = state.used as [string[], string[], string[]];
    send.rpc_client_magical_formation(weapons, armours, accessories);
    send.rpc_client_mbox_grade(state.grade);
    send.rpc_client_mbox_setting(state.setting);
    sendSettingOpen(owner);
    sendObtained(owner);
    send.rpc_client_mbox_info({ mis: state.results });
  },
});
export default forge;

onDeed((owner, { tracker }) => tracker === "GeneralAddTemplate" && sendObtained(owner));

/** The weapons that a class carries. */
export function weaponsOf(owner: Player, fightType: number): MagicalRecord[] {
  const { magicals, used } = owner.of(forge);
  return used.flatMap((slots) => magicals.get(slots[fightType - 1] ?? "") ?? []);
}
