/* Which effects and sounds the two sides of the announced fight use. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { FightType, OuterBuildingMinTid, WALL_ID } from "../game_obj_const";
import type { FightGeneralInfo } from "../schema";
import { GamePto } from "./game_pto";
import { SfightUserPto } from "./sfight_user_pto";

type Names = Set<string>;

const named = (names: readonly (string | undefined)[]): Names => new Set(names.filter((name): name is string => !!name));

function effectsOf(keys: readonly string[]): Names {
  return named(
    keys.flatMap((key) => {
      const row = TableManager.Instance.getTable(TableConfig.INFO_EFFECT_CONFIG, key) ?? {};
      return [row.atkPerformEff, row.atkEff, row.atkHurtEff, row.skPerformEff, row.skEff, row.skHurtEff, row.extEff].flat();
    }),
  );
}

export const attackEffects = (): Names =>
  effectsOf([
    ...GamePto.getAttackGeneralDatas().map(({ gid }) => `wj${gid}`),
    ...GamePto.getAttackSoldierDatas().map(({ sid }) => `bz${sid}`),
  ]);

/** Only while the snapshot has not been applied. */
export const defenceEffects = (): Names =>
  effectsOf(
    SfightUserPto.getInitCreateData().flatMap(({ type, gid, tmpId = WALL_ID }) => {
      if (type === FightType.General) return `wj${gid}`;
      return type === FightType.Building && tmpId !== WALL_ID && tmpId < OuterBuildingMinTid ? `jz${tmpId}` : [];
    }),
  );

interface Sounds {
  bornSound?: string;
  atkSound?: string;
  dieSound?: string;
  hitSound?: string;
}

const soundsIn = (table: string, id: string | number = ""): Sounds => TableManager.Instance.getTable<Sounds>(table, id) ?? {};

function generalSounds({ gid }: FightGeneralInfo): (string | undefined)[] {
  const { bornSound, atkSound, dieSound } = soundsIn(TableConfig.INFO_GENERALS_RES, gid);
  const skill = TableManager.Instance.getTable(TableConfig.INFO_GENERALS, gid)?.skill;
  return [bornSound, atkSound, dieSound, soundsIn(TableConfig.INFO_SKILL, skill).hitSound];
}

export function attackSounds(): Names {
  const soldiers = GamePto.getAttackSoldierDatas().map(({ sid }) => soundsIn(TableConfig.INFO_CHARACTER, sid));
  return named([...GamePto.getAttackGeneralDatas().flatMap(generalSounds), ...soldiers.flatMap((row) => [row.bornSound, row.atkSound])]);
}

export function defenceSounds(): Names {
  const buildings = Object.values(TableManager.Instance.getWholeTable<Sounds>(TableConfig.INFO_BUILDING_RES) ?? {});
  return named([...GamePto.getDefenceGeneralDatas().flatMap(generalSounds), ...buildings.map((row) => row.atkSound)]);
}
