import { feature, type Player } from "#server/feature";
import { isUnlocked } from "#server/unlocks";

type Tell = (player: Player) => void;

const listeners = new Map<string, Tell[]>();

/** Calls back when the feature of this unlock code opens during play: some red dots only follow a message that comes after it. */
export function onOpening(code: string, tell: Tell): void {
  listeners.set(code, [...(listeners.get(code) ?? []), tell]);
}

const openFor = (player: Player): Set<string> => new Set([...listeners.keys()].filter((code) => isUnlocked(player, code)));

const openings = feature({
  name: "openings",
  calls: [],
  state: () => ({ open: new Set<string>() }),
  handlers: {},
  onEnter: ({ player, state }) => void (state.open = openFor(player)),
  onStanding: announce,
  onDay: ({ player }) => announce(player),
});
export default openings;

function announce(player: Player): void {
  const state = player.of(openings);
  const before = state.open;
  state.open = openFor(player);
  for (const code of state.open) if (!before.has(code)) for (const tell of listeners.get(code)!) tell(player);
}
