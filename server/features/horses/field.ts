/*
 * Draws horses by weighted quality and then by kind, and hands them out from a list of shown
 * offers or unseen for lassos. Handlers that charge do so before a horse is drawn or granted, and
 * sendField then pushes the whole state to the client. Refreshes and catches both go through
 * drawKind, so they share one countdown to the wished horse. A horse that is won enters the stable
 * through grantHorse, and the hid it gets there marks its offer as taken.
 */
import { GeneralQuality } from "#core/data/tool_const";
import { random } from "#engine/time/time";
import { CATCH_PRICES, catchCalls, CatchType, NEW_OFFERS, RefreshKind } from "#horses/catch/schema";
import { REFRESH_AD, TAMED } from "#horses/horse_const";
import type { HorseCatchInfo } from "#horses/schema";
import { onAdvert } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { hasCard } from "#server/features/shop/cards";
import { tell } from "#server/features/social/channels";
import { serverTable } from "#server/tables";
import { CardType } from "#shop/cards/schema";
import { horseMisc, kindOf, makeHorse } from "./breeding";
import { countOne, grantHorse, isBagFull } from "./stable";

const { ORANGE } = GeneralQuality;
const LASSO = 106001;

type Field = Omit<HorseCatchInfo, "listUpdate">;

/**
 * The empty array adds nothing to a flatMap, so rows of other qualities drop out. The table's keys
 * are strings, hence the Number.
 */
const kindsOf = (quality: number): number[] =>
  Object.entries(serverTable("info_horse")).flatMap(([id, row]) => (row.quality === quality ? Number(id) : []));

/** The taming field: three offers, their refreshes with the guarantee and the wish, and the catch unseen. */
const field = feature({
  name: "horse_field",
  calls: catchCalls,
  state: ({ isVeteran }): Field => ({
    wishTmpId: 0,
    wishTrigLeft: horseMisc().wishTriggerTimes,
    freeCnt: 0,
    paiedCnt: isVeteran ? 12 : 0,
    adCnt: 0,
    // The guide tames the first: it is cheap, and nobody owns it yet.
    hList: (isVeteran ? [250203, 250402, 250506] : [250203, 250301, 250202]).map((tmpId) => makeHorse(tmpId)),
  }),
  handlers: {
    rpc_server_horse_catch_info: ({ player }) => sendField(player),
    rpc_server_horse_catch_list_refresh({ player, send, state }, kind) {
      const free = kind === RefreshKind.FREE;
      // A freeCnt above 0 refuses the free refresh until newDay clears it. The cost is taken only
      // for the other kinds, in the condition itself.
      if (free ? state.freeCnt : !take(player, horseMisc().refreshCost)) return send.rpc_client_horse_catch_list_refresh(0);
      if (free) state.freeCnt++;
      send.rpc_client_horse_catch_list_refresh(1);
      refresh(player, !free);
    },
    rpc_server_horse_accquire({ player, send, state }, number) {
      const offer = state.hList[number - 1];
      // Offers are numbered from 1, and one with a hid is already tamed. The bag is checked before
      // take, so a full bag costs nothing.
      const open = offer && !offer.hid && !isBagFull(player);
      if (!open || !take(player, serverTable("info_horse_quality")[kindOf(offer).quality]!.pickCost))
        return send.rpc_client_horse_accquire(0);
      advance(player, "HorseAccquireTemplate");
      send.rpc_client_horse_accquire(1);
      // grantHorse stores a copy, so the offer stays in the list with only its hid filled in,
      // which blocks a second purchase.
      offer.hid = grantHorse(player, offer, TAMED);
      countOne(player, "accquireCnt");
      sendField(player);
    },
    rpc_server_horse_catch_set({ player, send, state }, tmpId) {
      if (!kindsOf(ORANGE).includes(tmpId)) return send.rpc_client_horse_catch_set(0);
      // The countdown in wishTrigLeft carries over when the wish changes.
      state.wishTmpId = tmpId;
      send.rpc_client_horse_catch_set(1);
      sendField(player);
    },
    rpc_server_horse_catch({ player, send, state }, type) {
      const price = CATCH_PRICES[type as CatchType];
      if (!price || isBagFull(player) || !take(player, { [LASSO]: price })) {
        tell(player, isBagFull(player) ? "当前坐骑背包已满" : `${serverTable("info_items")[LASSO]!.name}不足`);
        return send.rpc_client_horse_catch(0, type, "");
      }
      const hid = grantHorse(player, makeHorse(drawKind(state, drawQuality(type === CatchType.ADVANCED))), "horse.catch");
      // Splitting compares whole entries: "1_2" counts a catch of type 1, while "12" does not.
      advance(player, "HorseCatchTemplate", 1, ({ extraData }) => !!extraData?.types?.split("_").includes(`${type}`));
      send.rpc_client_horse_catch(1, type, hid);
      sendField(player);
    },
  },
  commands: {
    offers: {
      list: { 驯马场出现名驹: "250501 250502 250504" },
      run(player, ...ids): string | void {
        // Exactly three, because a refresh redraws as many offers as the list holds.
        if (ids.length !== 3 || !ids.every((id) => Object.hasOwn(serverTable("info_horse"), id!))) return "name three kinds of horses";
        player.of(field).hList = ids.map((id) => makeHorse(Number(id)));
        sendField(player);
      },
    },
  },
  newDay: (state) => void (state.freeCnt = state.adCnt = 0),
});
export default field;

function sendField(player: Player): void {
  const { wishTmpId, wishTrigLeft, freeCnt, paiedCnt, hList, adCnt } = player.of(field);
  player.push(catchCalls, "rpc_client_horse_catch_info", wishTmpId, wishTrigLeft, freeCnt, paiedCnt, NEW_OFFERS, hList, adCnt);
}

function drawQuality(advanced: boolean): number {
  // Each row takes its weight off the throw, and the first to bring it below 0 wins. With weights
  // 6000 and 4000, a throw of 7000 leaves 1000 and then falls to the second row. The weights must
  // add up to 10000, or a high throw finds no row.
  let at = random() * 10000;
  const rows = Object.entries(serverTable("info_horse_quality"));
  return Number(rows.find(([, row]) => (at -= advanced ? row.premiumPickWeight : row.normalPickWeight) < 0)![0]);
}

/** Each legendary horse that is not the wished one brings that closer. */
function drawKind(state: Field, quality: number): number {
  const kinds = kindsOf(quality);
  const drawn = kinds[Math.floor(random() * kinds.length)]!;
  if (quality !== ORANGE || !state.wishTmpId) return drawn;
  // At 0 left the wish replaces the draw. With 1 left, another legendary horse brings it to 0 and
  // the next one is the wish; drawing the wish by luck also restarts the count.
  const kind = state.wishTrigLeft ? drawn : state.wishTmpId;
  state.wishTrigLeft = kind === state.wishTmpId ? horseMisc().wishTriggerTimes : state.wishTrigLeft - 1;
  return kind;
}

/** With the lifetime card, advanced refreshes count towards a legendary offer. */
function refresh(player: Player, advanced: boolean): void {
  const state = player.of(field);
  // The order of the conditions matters: paiedCnt grows only for an advanced refresh with the
  // card. It is raised before the comparison, so the refresh that reaches the limit is itself the
  // sure one.
  const sure = advanced && hasCard(player, CardType.FOREVER) && ++state.paiedCnt >= horseMisc().safeTriggerTimes;
  if (sure) state.paiedCnt = 0;
  // The guarantee goes to the middle offer, which still passes through drawKind and so counts for
  // the wish.
  state.hList = state.hList.map((_, i) => makeHorse(drawKind(state, sure && i === 1 ? ORANGE : drawQuality(advanced))));
  advance(player, "HorseRefreshTemplate");
  countOne(player, "refreshCnt");
  sendField(player);
}

onAdvert((player, id) => {
  if (id !== REFRESH_AD) return;
  player.of(field).adCnt++;
  refresh(player, false);
});
