/** A command that the debug console runs in the client, as "/adverts fail". */
export interface ConsoleCommand {
  /** Its rows in the console, each with the argument that it stands for. */
  list: Record<string, string>;
  run(argument: string): void;
}

/** By name; what can be steered adds its own. */
export const consoleCommands = new Map<string, ConsoleCommand>();
