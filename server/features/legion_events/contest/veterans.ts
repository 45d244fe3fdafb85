import { legionBattleCalls } from "#legion_events/contest/schema";
import { feature } from "#server/feature";
import { legionOf } from "#server/world/legions";
import { personOf } from "#server/world/people";
import { join } from "./season";

/** A veteran who logs in for the first time has been in his legion for months, so he fights in the round that is going on. */
export default feature({
  name: "contest_veterans",
  calls: legionBattleCalls,
  handlers: {},
  // After all that makes him a veteran.
  order: 200,
  newPlayer(player): void {
    const { server, uid } = player;
    const legion = legionOf(server, uid);
    if (legion) join(server, legion, personOf(player));
  },
});
