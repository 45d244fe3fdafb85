import { getInt64, int64ToNumArr } from "#core/text/number_text";
import type { Int64Pair } from "#core/data/records";
import { generalCalls, type GeneralLookRecord } from "#generals/schema";
import { horseCalls, type HorseRecord } from "#horses/schema";
import { forceCalls } from "#player/power/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { weaponsOf } from "#server/features/growth/forge";
import { smithyForce } from "../growth/weapons";
import { rankFactor } from "#server/features/player/lord";
import player, { notePower } from "#server/features/player/player";

/** 典韦, 关羽, 孙尚香 and 貂蝉, each with stars. */
const generals = [
  [201008, 12],
  [202012, 17],
  [203006, 9],
  [204010, 14],
] as const;
/** 绝影, 赤兔, 惊帆 and an empty stall. */
const stable = [
  [250503, 5, 46],
  [250501, 8, 61],
  [250402, 4, 33],
] as const;

/** What buildings and soldiers are worth for each level of the player. */
const [BUILDING_FORCE, SOLDIER_FORCE] = [9200, 6100];
export const CITY_FORCE = BUILDING_FORCE + SOLDIER_FORCE;

const pair = (value: number): Int64Pair => int64ToNumArr(Math.round(value));

/** What a general is worth without weapons, horse and the lord's rank. */
export const bareForce = (gTmpId: number, star: number, grade: number): number =>
  grade * (serverTable("info_generals")[gTmpId]?.quality ?? 4) * (900 + star * 60);

/** A newcomer's general of a class: the first of the lowest quality. */
function plainest(fightType: number): number {
  const ofClass = Object.entries(serverTable("info_generals")).filter(([, row]) => row.isAtlas && row.fightType === fightType);
  return Number(ofClass.sort(([, a], [, b]) => a.quality - b.quality)[0]![0]);
}

/** The four generals who fight for the player, with their horses and what they are worth. */
const lineup = feature({
  name: "lineup",
  calls: [generalCalls, horseCalls, forceCalls],
  order: 40,
  state: ({ isVeteran }) => ({
    team: generals.map(([gTmpId, star], i): GeneralLookRecord => ({
      gid: `g${i + 1}`,
      gTmpId: isVeteran ? gTmpId : plainest(i + 1),
      name: "",
      grade: 0,
      star: isVeteran ? star : 0,
      headSkinId: 1,
      force: [0, 0],
    })),
    horses: (isVeteran ? stable : []).map(([tmpId, qua, lv], i): HorseRecord => ({
      ...{ hid: `h${i + 1}`, tmpId, qua, lv, stars: i + 1, atk: lv * 60, hp: lv * 55, force: pair(lv * qua * 900), awakenLv: 0, hookTs: 0 },
      ...{ activeSkills: [], passiveSkills: [], lockSkills: [], washedSkills: [] },
    })),
  }),
  handlers: {
    rpc_server_user_force_info: (session) => sendPower(session.player),
    rpc_server_general_property_custom(session, gTmpId, star, grade) {
      session.send.rpc_client_general_property_custom("", pair(bareForce(gTmpId, star, grade)), { extra: "{}" });
    },
  },
  onEnter(session) {
    const { horses } = session.state;
    session.send.rpc_client_horse_list(horses);
    session.send.rpc_client_horse_formation(Array.from({ length: 4 }, (_, i) => horses[i]?.hid ?? ""));
    sendPower(session.player);
  },
});
export default lineup;

export const teamOf = (owner: Player): GeneralLookRecord[] => owner.of(lineup).team;

/** Works out what the generals and the player are worth now. */
export function reckonPower(owner: Player): void {
  const { team, horses } = owner.of(lineup);
  const { grade } = owner.of(player).info;
  for (const [i, general] of team.entries()) {
    const carried = [...weaponsOf(owner, i + 1), ...horses.slice(i, i + 1)];
    general.grade = grade;
    general.force = pair(
      carried.reduce((sum, { force }) => sum + getInt64(force), bareForce(general.gTmpId, general.star, grade) * rankFactor(owner)) +
        smithyForce(owner, i + 1),
    );
  }
  notePower(
    owner,
    team.reduce((sum, { force }) => sum + getInt64(force), grade * CITY_FORCE),
  );
}

/** Tells the player what generals, buildings and soldiers are worth now. */
export function sendPower(owner: Player): void {
  reckonPower(owner);
  const team = teamOf(owner);
  const { grade } = owner.of(player).info;
  owner.push(generalCalls, "rpc_client_general_formation_info", team);
  owner.push(forceCalls, "rpc_client_user_force_info", {
    generalForceInfo: team.map(({ force }, i) => ({ fightType: i + 1, force })),
    buildingForceInfo: [{ fightType: 1, force: pair(grade * BUILDING_FORCE) }],
    soldierForceInfo: [{ fightType: 1, force: pair(grade * SOLDIER_FORCE) }],
  });
}
