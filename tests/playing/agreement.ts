import { RedDotManager, type RedDotNode } from "#core/red_dots/red_dot_manager";
import type { Game } from "../game";

const modules = import.meta.glob(["../../src/**/*_pto.ts"], { eager: true });

/** What the server says arrives as these; whatever else a member holds works for the client. */
const RECORDS = new Set([undefined, "Object", "Array", "Map", "Set", "MissionObj"]);

/** What a play may leave otherwise than a login brings it. */
const MAY_DIFFER = [
  // Asked for, or asked for anew, when its screen opens.
  /^(Adventure|Market|Match|Mine|Rank|Trial)Pto\./,
  /^(Legion\w*Pto\.(_active|_bitems|_lbu|_lur|_matchInfo|_memberMap|bossInfo|memberList)|PvePto\.pveHookInfo|WeeklyActPto\.giftLists)/,
  /^(DungeonExplorePto\._sceneInfo|HorsePatrolPto\.curHad|SysOpenPto|TargetLotteryPto\.tcsInfo|ActivityVoucherPto\.isBought|FriendPto\.todayRewardNum)/,
  // An event that has ended, and one that has not been announced; the client's own note that it has heard of a turn.
  /^(ActivityHorsePto\.startTime|LegionBrawlPto\._hasTurn)$/,
  // Of an event: who draws it asks anew each day.
  /(ttInfo|Ts])\[dayNo]$/,
  // The server counts a guide's draw as soon as it is made, the client when its guide goes on.
  /^GuidePto\.finished\[\d+]\[step]$/,
  // Grows with time, and is brought up to date by the next request: strength for travels.
  /^ItemPto\._itemMap\[103016]/,
  // The order of mails, lines of chat, what was shown or chosen since the login.
  /^(Chat|Game|Gonggao|Login|Mail)Pto\.|^(Building|MissionPto).*(Time|direction)]|^UserCmdPto\._commonTipsMap/,
  /^\w+\.(_initInfo|_lastState|_giftRed|_?is[A-Z]\w*|exUnlockLv|hearsItems|lockNum|mineRwardsTag|pendingName|skillNum)$/,
  /^\w+\.(speed|starUpGid|state|tapFightType|\w*Flag|defenseRed|cdTime)$|^MagicBoxPto\.list/,
  // What is new is lit once; what has ended keeps its dots behind a button that is gone.
  /^dot Main\|(Chat|Mail|zhzs|draw|pjzj|Bag\|Gift|Copy\|AlienInvade|Acivity\|act\|festival|Welfare\|Shop)/,
  /^dot .*(refresh|Refresh|change|onhook\|reward|Auto\|Empty|Log)$/,
];

/** It may still be held when its deletion was lost: only its id leads to it, and nothing names that any more. */
const MAY_STAY = /^TalentPto\.talents\[/;

/** By the place where the client holds it: "ItemPto._itemMap[101000][amount]". */
export type Held = ReadonlyMap<string, string>;

/** All static state of the protocol classes, the red dots, and what the main screen says of the player. */
export function whatClientHolds(game: Game): Held {
  const held = new Map<string, string>();
  const inside = new Set<unknown>();
  const note = (place: string, value: unknown): void => {
    if (value === undefined || typeof value === "function") return;
    if (typeof value !== "object" || value === null) return void held.set(place, String(value));
    if (!RECORDS.has((value as object).constructor?.name) || inside.has(value)) return;
    inside.add(value);
    const entries = value instanceof Set ? [...value].map((one) => [one, "there"]) : value instanceof Map ? value : Object.entries(value);
    for (const [key, inner] of entries) note(`${place}[${typeof key === "object" ? JSON.stringify(key) : key}]`, inner);
    inside.delete(value);
  };
  for (const [name, thing] of Object.values(modules).flatMap((exports) => Object.entries(exports as object))) {
    if (typeof thing !== "function" || !name.endsWith("Pto")) continue;
    const { length: _length, name: _name, prototype: _prototype, ...members } = Object.getOwnPropertyDescriptors(thing);
    for (const [member, { value }] of Object.entries(members)) note(`${name}.${member}`, value);
  }
  const noteDots = (path: string, node: RedDotNode): void => {
    if (!node.children.size && node.redPointCnt) held.set(`dot ${path}`, String(node.redPointCnt));
    for (const [name, child] of node.children) noteDots(path ? `${path}|${name}` : name, child);
  };
  noteDots("", RedDotManager.Instance.root!);
  for (const part of ["top", "heroes", "equipment"]) held.set(`the main screen's ${part}`, game.text(`main_view/${part}`));
  return held;
}

/** Where the client disagrees with what a fresh login brings, a line each. */
export function disagreements(before: Held, fresh: Held): string[] {
  const memberOf = (place: string): string => /^\w+\.\w+/.exec(place)?.[0] ?? "";
  // What no login brings was asked for by a screen.
  const brought = new Set(["", ...[...fresh.keys()].map(memberOf)]);
  const places = [...new Set([...before.keys(), ...fresh.keys()])].filter((place) => brought.has(memberOf(place)));
  return places
    .filter((place) => before.get(place) !== fresh.get(place) && !MAY_DIFFER.some((pattern) => pattern.test(place)))
    .filter((place) => fresh.has(place) || !MAY_STAY.test(place))
    .map((place) => `${place}: ${before.get(place) ?? "nothing"}, after a fresh login ${fresh.get(place) ?? "nothing"}`);
}
