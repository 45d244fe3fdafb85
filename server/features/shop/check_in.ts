import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { onOpening } from "#server/features/player/openings";
import { grantFrame } from "#server/features/player/avatars";
import { serverTable } from "#server/tables";
import { checkInCalls } from "#shop/fourteen_days/schema";

const DAYS = 14;
/** After the first page of days comes a frame around the head. */
const FRAME = "1";

/** The sign-in of the first two weeks: each day grants one more, and they are taken in order. */
const checkIn = feature({
  name: "check_in",
  calls: checkInCalls,
  state: ({ isVeteran }) => ({ taken: isVeteran ? [1, 2] : [], granted: isVeteran ? 3 : 1 }),
  handlers: {
    rpc_server_day_check_in({ player, state }) {
      const day = state.taken.length + 1;
      if (day <= state.granted) {
        state.taken.push(day);
        give(player, "checkIn.reward", serverTable("info_sign_in")[day]!.reward);
        if (day === serverTable("info_sign")[1]!.pageDayNum) grantFrame(player, FRAME);
        advance(player, "SignTemplate");
      }
      tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  newDay: (state, _, days) => void (state.granted = Math.min(DAYS, state.granted + days)),
  onDay: ({ player }) => tell(player),
});
export default checkIn;

function tell(player: Player): void {
  const { taken, granted } = player.of(checkIn);
  player.push(checkInCalls, "rpc_client_check_in_info", taken, granted);
}

onOpening("HD", tell);
