import { getInt64 } from "#core/text/number_text";
import type { FightSoldierInfo } from "#battle/schema";
import type { Player } from "../feature";
import { serverTable } from "../tables";
import { attributesOf } from "../features/generals/strength";
import { chosenSoldier } from "../features/treasures/barracks";
import { robot as castRobot } from "../world/cast";
import { dice } from "../world/dice";
import { type Person, personOf } from "../world/people";
import { type Army, type ArmyGeneral, forceOf, GUARD } from "./setup";

/** In tenths of a tile. */
const [GENERAL_RADIUS, BOSS_RADIUS] = [15, 30];

/** A general for a fight; his stars bring his breakthroughs. */
export function general(gid: number, force: number, more: Partial<ArmyGeneral> = {}): ArmyGeneral {
  const quality = serverTable("info_generals")[gid]?.quality ?? 0;
  return { gid, force, name: "", grade: 1, star: 3, headSkinId: 1, bodyRadius: GENERAL_RADIUS, quality, ...more };
}

/** The chosen soldiers of an account; the cast, and players who have chosen none, lead a levy. Their number grows with the level. */
function soldiersOf({ player, grade }: Person): FightSoldierInfo[] {
  const kind = (player && chosenSoldier(player)) ?? { sid: grade < 40 ? 101 : 107, grade };
  return [{ ...kind, cnt: Math.min(12, 4 + Math.floor(grade / 12)) }];
}

/** The line-up of a player or of anybody else, as strong as it is now. */
export function armyOf(who: Player | Person): Army {
  const person = "team" in who ? who : personOf(who);
  const { name, avatar, avatarFrame, force, grade, team } = person;
  return {
    user: { name, avatar, avaFrame: avatarFrame, totalForce: force, grade },
    generals: team
      .filter(({ gTmpId }) => gTmpId)
      .map((one) =>
        general(one.gTmpId, getInt64(one.force), {
          name: one.name,
          grade: one.grade,
          star: one.star,
          headSkinId: one.headSkinId,
          attributes: attributesOf(one, person.player),
        }),
      ),
    soldiers: soldiersOf(person),
  };
}

export interface RobotOptions {
  /** The same id gives the same name and generals. */
  id?: number;
  name?: string;
  grade?: number;
  /** Its generals, instead of those that the id gives. */
  gids?: readonly number[];
  /** How many guards defend with it. */
  guards?: number;
  /** What it brings to an attack. */
  soldiers?: FightSoldierInfo[];
}

/** An army whose generals are worth `force` together: `robot(forceOf(armyOf(player)))` is an even match. */
export function robot(force: number, { id = Math.round(force), name, grade = 50, gids, guards = 0, soldiers }: RobotOptions = {}): Army {
  const army = armyOf(castRobot(id, grade));
  const draw = dice("force", id);
  if (gids) army.generals = gids.map((gid) => general(gid, 90 + draw(21), { grade }));
  const scale = force / forceOf(army);
  return {
    user: { ...army.user, name: name ?? army.user.name, totalForce: Math.round(force) },
    generals: army.generals.map((one) => ({ ...one, force: Math.round(one.force * scale) })),
    soldiers: soldiers ?? (guards ? [{ sid: GUARD, grade, cnt: guards }] : army.soldiers),
  };
}

/** One general of twice the size. With three quarters of an army's force he beats it in about half a minute, if he can't fall. */
export function boss(gid: number, force: number, grade = 50): Army {
  const army = robot(force, { name: serverTable("info_generals")[gid]?.name, grade, gids: [gid], soldiers: [] });
  return { ...army, generals: army.generals.map((one) => ({ ...one, bodyRadius: BOSS_RADIUS })) };
}

/** About what somebody deals to such a boss in one fight, for the boards on which the cast stands without fighting. */
export const usualDamage = ({ force }: Person): number => Math.round(force * 0.13);
