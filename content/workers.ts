/** Runs what keeps a processor busy for long in processes of its own, while this one prepares the pictures. */
import { type ChildProcess, fork } from "node:child_process";
import { fileURLToPath } from "node:url";
import type { Task, Tasks } from "./tasks";

interface Job {
  task: Task;
  values: unknown[];
  done: (data: Uint8Array) => void;
  failed: (error: Error) => void;
}

const MOST = 3;
const waiting: Job[] = [];
const idle: ChildProcess[] = [];
let started = 0;

/** `await inWorker("sound", recipe)`: the values travel as copies. */
export async function inWorker<T extends Task>(task: T, ...values: Parameters<Tasks[T]>): Promise<Buffer> {
  const data = await new Promise<Uint8Array>((done, failed) => {
    waiting.push({ task, values, done, failed });
    const worker = idle.pop() ?? (started < MOST ? start() : undefined);
    if (worker) work(worker);
  });
  return Buffer.from(data.buffer, data.byteOffset, data.byteLength);
}

function start(): ChildProcess {
  started++;
  return fork(fileURLToPath(new URL("./tasks.ts", import.meta.url)), { serialization: "advanced" });
}

/** Hands out the next job. An idle worker doesn't keep the build from ending, and ends with it. */
function work(worker: ChildProcess): void {
  const job = waiting.shift();
  if (!job) {
    worker.unref();
    worker.channel?.unref();
    return void idle.push(worker);
  }
  worker.ref();
  worker.channel?.ref();
  const onMessage = ({ data, problem }: { data?: Uint8Array; problem?: string }): void => {
    worker.off("exit", onExit);
    if (data) job.done(data);
    else job.failed(new Error(problem));
    work(worker);
  };
  const onExit = (): void => {
    worker.off("message", onMessage);
    started--;
    job.failed(new Error(`The process for a ${job.task} has ended`));
    if (waiting.length) work(start());
  };
  worker.once("message", onMessage);
  worker.once("exit", onExit);
  worker.send({ task: job.task, values: job.values });
}
