import { int64ToNumArr } from "#core/text/number_text";
import { random } from "#engine/time/time";
import { type BoxGradeInfo, type BoxOpenResult, magicBoxCalls, type MagicalRecord } from "#growth/schema";
import { magicalCalls } from "#growth/weapons/schema";
import { listed } from "#missions/mission_rules";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";
import { sendPower } from "#server/features/generals/lineup";
import { advance } from "#server/features/missions/missions";
import player from "#server/features/player/player";

const FORGE_ITEM = 103000;
const [COINS, MERIT] = [101001, 102000];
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
    isSkills: [],
  };
  state.magicals.set(sbid, magical);
  return magical;
}

const template = (fightType: number, kind: number): number => 240000 + fightType * 1000 + kind;

function newForge(owner: Player): Forge {
  const grade = owner.isVeteran
    ? { grade: 24, stage: 0, endTime: owner.server.now() + 5400, legionHelpFlag: 0, upStageGameCnt: 23 }
    : { grade: 1, stage: 0, endTime: 0, legionHelpFlag: 0, upStageGameCnt: 0 };
  const state: Forge = { grade, magicals: new Map(), used: [1, 2, 3].map(() => ["", "", "", ""]), results: [], last: 0 };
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

/** The drum of the main screen: forges divine weapons, sells them and puts them to use. */
const forge = feature({
  name: "forge",
  calls: [magicBoxCalls, magicalCalls],
  order: 30,
  state: newForge,
  handlers: {
    rpc_server_mbox_grade: ({ send, state }) => send.rpc_client_mbox_grade(state.grade),
    rpc_server_mbox_open(session, count) {
      const { player: owner, send, state } = session;
      const allowed = count > 0 && !state.results.length && take(owner, { [FORGE_ITEM]: count });
      send.rpc_client_mbox_open(count, allowed ? 1 : 0);
      if (!allowed) return;
      for (let i = 0; i < count; i++) {
        const sbTmpId = template(1 + Math.floor(random() * 4), 1 + Math.floor(random() * 3));
        const grade = Math.max(1, owner.of(player).info.grade - Math.floor(random() * 5));
        const magical = forged(state, { sbTmpId, qua: draw(state.grade.grade), grade, luck: random() });
        send.rpc_client_magical_add(magical);
        state.results.push({ index: ++state.last, openId: magical.sbid, swapId: "" });
      }
      send.rpc_client_mbox_info({ mis: state.results });
      for (const tracker of ["OpenBoxTemplate", "MagicalAddTemplate"]) advance(owner, tracker, count);
    },
    rpc_server_mbox_sell(session, indices) {
      const { player: owner, send, state } = session;
      let worth = 0;
      for (const result of state.results.filter(({ index }) => indices.includes(index))) {
        const sold = state.magicals.get(result.swapId || result.openId)!;
        state.magicals.delete(sold.sbid);
        worth += sold.qua * (10 + sold.grade);
        send.rpc_client_magical_delete(sold.sbid);
        advance(owner, "SellMagicalTemplate");
        advance(owner, "BoxSellTemplates", 1, (row) => listed(row.extraData?.itemType).includes("SB"));
      }
      state.results = state.results.filter(({ index }) => !indices.includes(index));
      if (worth) give(owner, "mbox.sell", { [COINS]: worth * 12, [MERIT]: Math.ceil(worth / 40) });
      send.rpc_client_mbox_info({ mis: state.results });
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
      }
      send.rpc_client_mbox_info({ mis: state.results });
    },
  },
  onEnter({ player: owner, send, state }) {
    send.rpc_client_magical_list([...state.magicals.values()]);
    const [weapons, armours, accessories] = state.used as [string[], string[], string[]];
    send.rpc_client_magical_formation(weapons, armours, accessories);
    send.rpc_client_mbox_grade(state.grade);
    send.rpc_client_mbox_setting_open(owner.isVeteran ? 1 : 0);
    send.rpc_client_mbox_info({ mis: state.results });
  },
});
export default forge;

/** The weapons that a class carries. */
export function weaponsOf(owner: Player, fightType: number): MagicalRecord[] {
  const { magicals, used } = owner.of(forge);
  return used.flatMap((slots) => magicals.get(slots[fightType - 1] ?? "") ?? []);
}
