import { getInt64, int64ToNumArr } from "#core/text/number_text";
import type { Int64Pair } from "#core/data/records";
import type { GeneralLookRecord } from "#generals/schema";
import type { MagicalRecord } from "#growth/schema";
import { type ViewedPlayer, viewCalls, visitCalls } from "#player/cards/schema";
import type { BuildingInfo, DefenceUnit } from "#pve/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { weaponsOf } from "#server/features/growth/forge";
import lineup from "#server/features/generals/lineup";
import lord, { rankOf } from "./lord";
import player from "./player";

const surnames = "赵钱孙李周吴郑王冯陈褚卫蒋沈韩杨";
const deeds = ["夜渡江", "守孤城", "不饮酒", "望北斗", "踏雪来", "听风雨", "卷长戈", "归故里"];
const hosts = ["7服 当阳", "8服 江夏", "9服 柴桑"];
/** The first is the player's own. */
const legions = [
  { legionId: "1", legionName: "虎牢义师", legionLv: 6, legionMemCnt: 18, legionIcon: "img_juntuanqz1" },
  { legionId: "2", legionName: "桃园盟", legionLv: 9, legionMemCnt: 21, legionIcon: "img_juntuanqz2" },
  { legionId: "3", legionName: "赤壁水师", legionLv: 3, legionMemCnt: 12, legionIcon: "img_juntuanqz2" },
];
const noLegion = { legionId: "", legionName: "", legionLv: 0, legionMemCnt: 0, legionIcon: "" };

/** A card with all that belongs to it. */
interface Card {
  player: ViewedPlayer;
  team: GeneralLookRecord[];
  /** By class minus 1. */
  weapons: MagicalRecord[][];
}

const pair = (value: number): Int64Pair => int64ToNumArr(Math.round(value));

/** The same number always gives the same player, a little above or below the one who asks. */
function stranger(uid: number, level: number): Card {
  let seed = uid * 2654435761;
  const draw = (below: number): number => {
    seed = (Math.imul(seed ^ (seed >>> 15), 2246822519) + 0x9e3779b9) >>> 0;
    return seed % below;
  };
  const grade = Math.max(5, level - 8 + draw(20));
  const lordLv = rankOf(grade);
  const all = Object.entries(serverTable("info_generals")).filter(([, { isAtlas }]) => isAtlas);
  const team = [1, 2, 3, 4].map((fightType, i): GeneralLookRecord => {
    const ofClass = all.filter(([, row]) => row.fightType === fightType);
    const [id, row] = ofClass[draw(ofClass.length)]!;
    // Some have nobody of the last class yet.
    if (i === 3 && draw(3) === 0) return { gid: "", gTmpId: 0, name: "", grade: 0, star: 0, headSkinId: 0, force: [0, 0] };
    const star = draw(22);
    return {
      gid: `r${uid}_${i}`,
      gTmpId: Number(id),
      name: "",
      grade,
      star,
      headSkinId: 1,
      force: pair(grade * row.quality * (900 + star * 60)),
    };
  });
  const weapons = team.map((_, c) =>
    [1, 2, 3].flatMap((kind): MagicalRecord[] => {
      if (draw(5) === 0) return [];
      const qua = 3 + draw(7);
      const extra = JSON.stringify({ attack: qua * grade, hp: qua * grade * 14, atkSpeed: 100 });
      return [
        {
          sbid: `${uid}_${c}${kind}`,
          sbTmpId: 240000 + (c + 1) * 1000 + kind,
          qua,
          grade,
          force: pair(qua * grade * 70),
          extra,
          isSkills: [],
        },
      ];
    }),
  );
  const name = surnames[draw(surnames.length)] + deeds[draw(deeds.length)]!;
  const looks = { avatar: `${draw(48)}`, avatarFrame: `${draw(3)}` };
  const legion = legions[draw(legions.length + 1)] ?? noLegion;
  const force = pair(sum(team) + grade * 15300);
  return { player: { uid, name, grade, lordLv, force, serverName: hosts[draw(hosts.length)]!, ...looks, ...legion }, team, weapons };
}

const sum = (team: readonly GeneralLookRecord[]): number => team.reduce((total, { force }) => total + getInt64(force), 0);

function own(owner: Player): Card {
  const { uid, name, grade, force, avatar, avatarFrame, hostName } = owner.of(player).info;
  return {
    player: { uid, name, grade, lordLv: owner.of(lord).lv, force, serverName: hostName, avatar, avatarFrame, ...legions[0]! },
    team: owner.of(lineup).team,
    weapons: [1, 2, 3, 4].map((fightType) => weaponsOf(owner, fightType)),
  };
}

/** The city that everyone has: the camp behind two rows of towers and a wall. */
const city: [tmpId: number, col: number, row: number][] = [
  [1001, 9, 31],
  [1002, 2, 27],
  [1003, 18, 27],
  [1004, 10, 26],
  [1005, 2, 18],
  [1006, 10, 18],
  [1007, 18, 18],
  ...Array.from({ length: 20 }, (_, i): [number, number, number] => [1000, i + 1, 16]),
];
const posts = [
  [5, 20],
  [13, 20],
  [5, 26],
  [13, 26],
];

/** What players see of each other: cards, and the city in a visit. */
const cards = feature({
  name: "cards",
  calls: [viewCalls, visitCalls],
  handlers: {
    rpc_server_view_info({ player: owner, send }, uid) {
      const card = cardOf(owner, uid);
      const worn = (kind: number): string[] => card.weapons.map((list) => list.find(({ sbTmpId }) => sbTmpId % 10 === kind)?.sbid ?? "");
      send.rpc_client_view_info(card.player);
      send.rpc_client_view_general_info(
        card.team.map(({ gid }) => gid),
        card.team,
        card.team.map(property),
      );
      send.rpc_client_view_magical_info(worn(1), worn(2), worn(3), card.weapons.flat());
      send.rpc_client_view_jiangyin_info("");
      send.rpc_client_view_horse_info([], []);
    },
    rpc_server_visit({ player: owner, send }, uid) {
      const { player: visited, team } = cardOf(owner, uid);
      const { grade } = visited;
      const buildings = [1000, 1001, 1002, 1003, 1004, 1005, 1006, 1007].map((tmpId): BuildingInfo => ({
        tmpId,
        grade,
        canUpGrade: 1,
        upCompleteTime: 0,
        achRec: [],
        extra: "{}",
      }));
      const units = [
        ...city.map(([tmpId, col, row], i): DefenceUnit => ({ bid: i + 1, tmpId, pos: [col, row], extraInfo: "" })),
        ...posts.map((pos, i): DefenceUnit => ({ bid: -(i + 1), tmpId: 0, pos, extraInfo: "" })),
      ];
      send.rpc_client_visit_player_info(visited);
      send.rpc_client_visit_general_info(uid, team, 0);
      send.rpc_client_visit_building_info(buildings, units);
    },
  },
});
export default cards;

const cardOf = (owner: Player, uid: number): Card =>
  uid === owner.of(player).info.uid ? own(owner) : stranger(uid, owner.of(player).info.grade);

const property = ({ grade, star }: GeneralLookRecord) => ({
  extra: JSON.stringify({ attack: grade * 36 + star * 40, hp: grade * 520 + star * 610 }),
});
