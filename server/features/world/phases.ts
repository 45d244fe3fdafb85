import { feature } from "#server/feature";
import { EVENT_NAMES, EVENTS, type EventName, PHASE_TITLES, type PhaseOf } from "#server/world/events";

const phasesOf = (event: EventName) => Object.keys(EVENTS[event].phases) as PhaseOf<EventName>[];
const rows = EVENT_NAMES.flatMap((event) =>
  phasesOf(event).map((phase) => [`${EVENTS[event].title}：${PHASE_TITLES[phase]}`, `${event} ${phase}`]),
);

/** The console's row for each phase of each event. */
export default feature({
  name: "phases",
  calls: [],
  // The long list stands last.
  order: 1000,
  handlers: {},
  commands: {
    phase: {
      list: Object.fromEntries(rows),
      run({ server }, eventName, phaseName) {
        const event = EVENT_NAMES.find((name) => name === eventName);
        if (!event) return `the events are ${EVENT_NAMES.join(", ")}`;
        const phase = phasesOf(event).find((name) => name === phaseName);
        return phase ? server.setPhase(event, phase) : `its phases are ${phasesOf(event).join(", ")}`;
      },
    },
  },
});
