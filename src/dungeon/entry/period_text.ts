import { TimeUtils } from "#core/time/time_utils";

function moment(seconds: number): string {
  const date = new Date(seconds * 1000);
  return `${date.getMonth() + 1}/${date.getDate()} ${TimeUtils.toDateString3(seconds)}`;
}

/** When an event runs, in the device's time zone. */
export const periodText = (start: number, end: number): string => `活动时间： ${moment(start)} ~ ${moment(end)}`;

const MOST_SERVERS = 3;

/** The first of the servers that take part in an event. */
export const firstServers = (names: readonly string[]): string =>
  names.slice(0, MOST_SERVERS).join(", ") + (names.length > MOST_SERVERS ? "..." : "");

export const serversText = (names: readonly string[]): string => `参与区服：${firstServers(names)}`;
