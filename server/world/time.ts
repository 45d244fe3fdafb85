/** The server counts in seconds. */
export const MINUTE = 60;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
export const WEEK = 7 * DAY;

/** The game's days begin at midnight in UTC+8. */
const ZONE = 8 * HOUR;

/** The number of the day in which a time lies. */
export const dayOf = (time: number): number => Math.floor((time + ZONE) / DAY);
/** The midnight with which a day begins. */
export const startOfDay = (day: number): number => day * DAY - ZONE;
/** The number of a day's week; weeks begin on Monday. */
export const weekOf = (day: number): number => Math.floor((day + 3) / 7);
/** 1 is Monday, 7 Sunday. */
export const weekdayOf = (day: number): number => ((day + 3) % 7) + 1;
