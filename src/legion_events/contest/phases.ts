/** The timetable of a season. */
import { getWeek, TimeDescStyle, timestampToTime } from "#core/time/time_texts";
import { SeasonState } from "../legion_battle_data";
import type { LegionBattleStateTime } from "./schema";

const { SignUp, Group, Fight, Group2, Fight2 } = SeasonState;

type Window = readonly [start: number, end: number];

export const isFightState = (state?: SeasonState): boolean => state === Fight || state === Fight2;

export function windowOf(times: LegionBattleStateTime, state: SeasonState): Window | undefined {
  const windows: Partial<Record<SeasonState, Window>> = {
    [SignUp]: [times.signStart, times.signEnd],
    [Group]: [times.groupStart, times.groupEnd],
    [Fight]: [times.fightingStart, times.fightingEnd],
    [Group2]: [times.group2Start, times.group2End],
    [Fight2]: [times.fighting2Start, times.fighting2End],
  };
  return windows[state];
}

/** 1 while legions fight, 0 while they prepare, -1 outside the season. A shared instant belongs to the earlier phase. */
export function phaseKindAt(times: LegionBattleStateTime, now: number): number {
  const running = [SignUp, Group, Fight, Group2, Fight2].find((state) => {
    const [start, end] = windowOf(times, state)!;
    return start <= now && now <= end;
  });
  return running ? Number(isFightState(running)) : -1;
}

/** When the server will have something new to say; never, after the season. */
export function nextBoundary(times: LegionBattleStateTime, now: number): number | undefined {
  const { signStart, groupStart, fightingStart, fightingEnd, group2Start, group2End, fighting2Start, fighting2End } = times;
  return [signStart, groupStart, fightingStart, fightingEnd, group2Start, group2End, fighting2Start, fighting2End]
    .sort((a, b) => a - b)
    .find((moment) => moment >= now);
}

/** "周三02:00至周四00:00", in the device's zone; one weekday is named once. */
export function windowText([start, end]: Window): string {
  const weekday = (moment: number): string => getWeek(new Date(moment * 1000).getDay())!;
  const time = (moment: number): string => timestampToTime(moment, TimeDescStyle.STYLE_0)!;
  return `${weekday(start)}${time(start)}至${weekday(end) === weekday(start) ? "" : weekday(end)}${time(end)}`;
}
