import { getInt64, int64ToNumArr } from "#core/text/number_text";
import type { GeneralLookRecord } from "#generals/schema";
import type { MagicalRecord } from "#growth/schema";
import { CITY_FORCE } from "../features/generals/lineup";
import { bareForce } from "../features/generals/strength";
import { factorOfRank, rankOf } from "../features/player/lord";
import { serverTable } from "../tables";
import { homeCity } from "./city";
import { dice } from "./dice";
import { FAR_HOSTS, type Host, NEW_HOST, OLD_HOST } from "./hosts";
import type { Person } from "./people";

/** Above the numbers of accounts. */
const FIRST_UID = 1000001;

/** How many of the cast live on each host, and their highest and lowest level. */
const homes: [host: Host, count: number, highest: number, lowest: number][] = [
  [OLD_HOST, 60, 124, 62],
  [NEW_HOST, 30, 42, 2],
  [FAR_HOSTS[0], 15, 136, 88],
  [FAR_HOSTS[1], 15, 128, 80],
];
const CAST_SIZE = homes.reduce((sum, [, count]) => sum + count, 0);

/**
 * Names have up to seven characters, the most that a player may choose, so that boards and lists show them. The lengths of both
 * lists share no divisor, so that many numbers in a row give different names.
 */
interface Names {
  readonly places: readonly string[];
  readonly callings: readonly string[];
}

const CAST_NAMES: Names = {
  places: "江畔 定军 卧龙 白马 西凉 青梅 长坂 邺城 汉中 荆襄 辽东 南郡 官渡".split(" "),
  callings: "采薇 老将 闲云野鹤客 义从 铁骑 煮酒论英雄 夜行客 小都督 听雨楼主人 神射手 布衣".split(" "),
};
/** Enough for a whole ladder, and none that one of the cast bears: a friend stands on each board once. */
const OTHER_NAMES: Names = {
  places: (
    "洛阳 许昌 建业 成都 襄阳 江陵 寿春 下邳 宛城 陈留 濮阳 琅琊 平原 常山 涿郡 " +
    "渔阳 安定 武威 敦煌 天水 陇西 剑阁 江州 永安 零陵 桂阳 武陵 会稽 庐江"
  ).split(" "),
  callings: (
    "游侠 剑客 书生 隐士 郎中 渔翁 樵夫 牧童 琴师 棋客 酒仙 故人 归客 旅人 布衣 老将 义从 铁骑 " +
    "铸剑师 守夜人 摆渡人 卖油翁 少年郎 读书郎 小都督 神射手 夜行客 采莲人 看花客 种梅人 不归客 听雪楼主 踏雪寻梅 一剑霜寒 把酒临风"
  ).split(" "),
};

function nameOf(id: number): string {
  const { places, callings } = id >= FIRST_UID && id < FIRST_UID + CAST_SIZE ? CAST_NAMES : OTHER_NAMES;
  return places[id % places.length]! + callings[id % callings.length]!;
}

let cast: readonly Person[] | undefined;

/** The players whom the server plays, the same at every start; on each host the highest levels come first. */
export function theCast(): readonly Person[] {
  let uid = FIRST_UID;
  return (cast ??= homes.flatMap(([host, count, highest, lowest]) =>
    Array.from({ length: count }, (_, i) => robot(uid++, Math.round(highest - ((highest - lowest) * i) / (count - 1)), host)),
  ));
}

/** Somebody of this level; the same id always gives the same one. Outside the cast it is on no board and in no legion. */
export function robot(id: number, grade: number, host: Host = OLD_HOST): Person {
  const draw = dice(id);
  const lordLv = rankOf(grade);
  const weapons = [1, 2, 3, 4].map((fightType) =>
    [1, 2, 3].flatMap((kind) =>
      kind === 1 || draw(5) ? [weapon(id, 240000 + fightType * 1000 + kind, Math.min(9, 1 + draw(4) + Math.floor(grade / 22)), grade)] : [],
    ),
  );
  const roster = Object.entries(serverTable("info_generals")).filter(([, { isAtlas }]) => isAtlas);
  const team = weapons.map((carried, i): GeneralLookRecord => {
    const ofClass = roster.filter(([, { fightType }]) => fightType === i + 1);
    const gTmpId = Number(ofClass[draw(ofClass.length)]![0]);
    // Some beginners have nobody of the last class yet.
    if (i === 3 && grade < 30 && !draw(3)) return { gid: "", gTmpId: 0, name: "", grade: 0, star: 0, headSkinId: 0, force: [0, 0] };
    const star = Math.min(21, Math.floor(grade / 10) + draw(2 + Math.floor(grade / 12)));
    const force = Math.round(bareForce(gTmpId, star, grade) * factorOfRank(lordLv)) + forceOf(carried);
    return { gid: `r${id}_${i}`, gTmpId, name: "", grade, star, headSkinId: 1, force: int64ToNumArr(force) };
  });
  return {
    uid: id,
    name: nameOf(Math.abs(id)),
    grade,
    lordLv,
    force: forceOf(team) + grade * CITY_FORCE,
    avatar: `${draw(48)}`,
    avatarFrame: `${draw(2)}`,
    host,
    team,
    weapons,
    city: homeCity(grade, Math.abs(id)),
    awayFor: draw(3) ? 60 * (5 + draw(64) ** 2) : 0,
  };
}

/** The same person with a share of the generals' power. */
export function weaker(person: Person, share: number): Person {
  const team = person.team.map((general) => ({ ...general, force: int64ToNumArr(Math.round(getInt64(general.force) * share)) }));
  return { ...person, team, force: forceOf(team) + person.grade * CITY_FORCE };
}

const forceOf = (all: readonly (GeneralLookRecord | MagicalRecord)[]): number => all.reduce((sum, { force }) => sum + getInt64(force), 0);

function weapon(owner: number, sbTmpId: number, qua: number, grade: number): MagicalRecord {
  const extra = JSON.stringify({ attack: qua * grade * 2, hp: qua * grade * 30, atkSpeed: 100 });
  return { sbid: `${owner}_${sbTmpId}`, sbTmpId, qua, grade, force: int64ToNumArr(qua * (20 + grade) * 70), extra, isSkills: [] };
}
