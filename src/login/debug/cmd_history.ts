import { parseObject } from "#core/data/json";
import { clock } from "#engine/time/time";
import { host } from "#host/host";

/** A command with the text that describes it. */
export interface Cmd {
  name: string;
  cmd: string;
}

/** One that was run on this device. */
export interface CmdRecord extends Cmd {
  /** Milliseconds. */
  time: string;
  index: number;
}

const COUNT_KEY = "cmd.history_num";
const recordKey = (index: number): string => `cmd.history_${index}`;

/** One more than the highest index in use. */
export const recordCount = (): number => Number.parseInt(host().storage.get(COUNT_KEY) ?? "0", 10) || 0;

/** The commands run on this device, newest first. */
export function readRecords(): CmdRecord[] {
  const records: CmdRecord[] = [];
  for (let index = 0; index < recordCount(); index++) {
    const stored = parseObject<[string, string, string]>(host().storage.get(recordKey(index)));
    if (!Array.isArray(stored)) continue;
    const [name, cmd, time] = stored;
    records.push({ name, cmd, time, index });
  }
  return records.sort((a, b) => Number(b.time) - Number(a.time));
}

/** Keeps a command; one that is known only gets the new time, and a new name if it has a real one. */
export function saveRecord(name: string, cmd: string): void {
  const known = readRecords().find((record) => record.cmd === cmd);
  const index = known?.index ?? recordCount() + 1;
  const record = [known && name === cmd ? known.name : name, cmd, String(clock.now()), String(index)];
  host().storage.set(recordKey(index), JSON.stringify(record));
  if (!known) host().storage.set(COUNT_KEY, String(index + 1));
}
