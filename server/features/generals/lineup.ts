import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { generalCalls, type GeneralLookRecord, type GeneralRecord, lookKey } from "#generals/schema";
import { forceCalls } from "#player/power/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { frameOf, generalOf, generalsOf } from "./owned";
import { type Boost, boostOf, propertyOf, strengthAt, strengthOf } from "./strength";
import { upgradesOf } from "#server/features/pve/city/buildings";
import { levelsGained } from "../treasures/barracks";
import { followStanding } from "#server/features/missions/missions";
import player from "#server/features/player/player";

/** What buildings and soldiers are worth for each level of the player. */
const [BUILDING_FORCE, SOLDIER_FORCE] = [9200, 6100];
export const CITY_FORCE = BUILDING_FORCE + SOLDIER_FORCE;
/** What each upgrade of a building adds, and each level that a soldier gains. */
const [UPGRADE_FORCE, TRAINING_FORCE] = [500, 300];

const buildingForce = (owner: Player): number => owner.of(player).info.grade * BUILDING_FORCE + upgradesOf(owner) * UPGRADE_FORCE;
const soldierForce = (owner: Player): number => owner.of(player).info.grade * SOLDIER_FORCE + levelsGained(owner) * TRAINING_FORCE;

const slotFor = ({ gid, gTmpId, star }: GeneralRecord): GeneralLookRecord => ({
  gid,
  gTmpId,
  star,
  name: "",
  grade: 0,
  headSkinId: 1,
  force: [0, 0],
});

/** The four generals who fight for the player, and what they are worth. */
const lineup = feature({
  name: "lineup",
  calls: [generalCalls, forceCalls],
  order: 40,
  state: (owner): { team: GeneralLookRecord[] } => ({ team: generalsOf(owner).slice(0, 4).map(slotFor) }),
  handlers: {
    rpc_server_user_force_info: (session) => sendPower(session.player),
    rpc_server_general_set({ player: owner, send }, fightType, gid) {
      const general = generalOf(owner, gid);
      const allowed = !!general && serverTable("info_generals")[general.gTmpId]!.fightType === fightType;
      if (allowed) putInTeam(owner, [general]);
      send.rpc_client_general_set(fightType, allowed ? 1 : 0);
    },
    rpc_server_general_property({ player: owner, send }, gid) {
      const general = generalOf(owner, gid);
      if (!general) return;
      const { force, attributes } = strengthOf(owner, general);
      send.rpc_client_general_property(gid, int64ToNumArr(force), propertyOf(attributes));
    },
    rpc_server_general_property_custom({ player: owner, send }, gTmpId, star, grade) {
      // The player's own as he is now, with all that makes him stronger: the codex shows him beside the line-up.
      const own = generalsOf(owner).find((general) => general.gTmpId === gTmpId && general.star === star);
      const isPresent = own && grade === owner.of(player).info.grade;
      const { force, attributes } = isPresent ? strengthOf(owner, own) : strengthAt(gTmpId, star, grade);
      send.rpc_client_general_property_custom(lookKey(gTmpId, star, grade), int64ToNumArr(force), propertyOf(attributes));
    },
  },
  /** Members of the line-up have the highest bonus that their camp reaches. */
  strengthens(owner, { gid, home }): Boost[] {
    const fellows = teamOf(owner).filter(({ gTmpId }) => serverTable("info_generals")[gTmpId]?.home === home);
    const reached = Object.values(serverTable("info_general_team_buff")).findLast(
      (row) => row.homeCond === home && row.homeCondNum <= fellows.length,
    );
    return reached && fellows.some((fellow) => fellow.gid === gid) ? [boostOf(reached.buff)] : [];
  },
  standings: {
    GeneralInBattleTemplate: (owner, quality): number =>
      teamOf(owner).filter(({ gTmpId }) => (serverTable("info_generals")[gTmpId]?.quality ?? 0) >= quality).length,
    GeneralLevelCntTemplate: (owner, _, { extraData }): number =>
      teamOf(owner).filter(({ grade }) => grade >= (extraData?.level ?? 1)).length,
  },
  onEnter: (session) => sendPower(session.player),
});
export default lineup;

export const teamOf = (owner: Player): GeneralLookRecord[] => owner.of(lineup).team;

/** Each takes the place of its class. */
export function putInTeam(owner: Player, generals: readonly GeneralRecord[]): void {
  for (const general of generals) teamOf(owner)[serverTable("info_generals")[general.gTmpId]!.fightType - 1] = slotFor(general);
  sendPower(owner);
}

/** Works out what the generals and the player are worth now, for cards and missions; the client adds it up by itself. */
export function reckonPower(owner: Player): void {
  const team = teamOf(owner);
  const { info } = owner.of(player);
  for (const slot of team) {
    const general = generalOf(owner, slot.gid);
    if (!general) continue;
    Object.assign(slot, {
      grade: info.grade,
      star: general.star,
      headSkinId: frameOf(owner, slot.gid),
      force: int64ToNumArr(strengthOf(owner, general).force),
    });
  }
  info.force = int64ToNumArr(team.reduce((sum, { force }) => sum + getInt64(force), buildingForce(owner) + soldierForce(owner)));
  followStanding(owner);
}

/** Tells the player what generals, buildings and soldiers are worth now. */
export function sendPower(owner: Player): void {
  reckonPower(owner);
  const team = teamOf(owner);
  owner.push(generalCalls, "rpc_client_general_formation_info", team);
  owner.push(forceCalls, "rpc_client_user_force_info", {
    generalForceInfo: team.map(({ force }, i) => ({ fightType: i + 1, force })),
    buildingForceInfo: [{ fightType: 1, force: int64ToNumArr(buildingForce(owner)) }],
    soldierForceInfo: [{ fightType: 1, force: int64ToNumArr(soldierForce(owner)) }],
  });
}
